const RIGHT_TO_LEFT = new Set(['ar', 'ckb', 'dv', 'fa', 'he', 'ps', 'sd', 'ug', 'ur', 'yi']);

const languageOf = (code: string) => code.toLowerCase().split('-')[0] ?? '';

/** The listed code that suits the device best: its own languages in order, each exactly or in another region. */
export function bestMatch(deviceLanguages: readonly string[], listed: readonly string[]): string | undefined {
  for (const device of deviceLanguages) {
    const match =
      listed.find((code) => code.toLowerCase() === device.toLowerCase()) ??
      listed.find((code) => languageOf(code) === languageOf(device));
    if (match) return match;
  }
  return undefined;
}

export const isRightToLeft = (code: string | undefined) => RIGHT_TO_LEFT.has(languageOf(code ?? ''));
