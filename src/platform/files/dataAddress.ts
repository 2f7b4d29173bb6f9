export interface DataPicture {
  extension: 'png' | 'jpg';
  base64: string;
}

/** Splits the "data:" address of a picture; nothing for any other address. */
export function readDataAddress(address: string): DataPicture | undefined {
  const [, kind, base64] = /^data:([^,]*);base64,(.+)$/s.exec(address) ?? [];
  if (kind === undefined || base64 === undefined) return undefined;
  return { extension: kind.includes('png') ? 'png' : 'jpg', base64 };
}
