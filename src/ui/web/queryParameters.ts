/**
 * Every name and value of an address, as they are written there. Payment pages also put them behind the
 * "#", where the standard parser doesn't look.
 */
export function queryParameters(address: string): Record<string, string> {
  return Object.fromEntries(
    Array.from(address.matchAll(/[?&]([^=#]+)=([^&#]*)/g), ([, name = '', value = '']) => [name, value]),
  );
}
