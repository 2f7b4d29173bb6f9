/** The last part of an address's path, by which providers tell what has happened, and its query. */
export function readAddress(address: string): { page?: string; parameters?: URLSearchParams } {
  try {
    const { pathname, searchParams } = new URL(address);
    return { page: pathname.split('/').filter(Boolean).at(-1), parameters: searchParams };
  } catch {
    return {};
  }
}
