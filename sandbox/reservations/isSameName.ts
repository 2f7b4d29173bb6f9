/** People write their names with and without accents. */
export function isSameName(one = '', other = ''): boolean {
  return plain(one) === plain(other);
}

function plain(name: string): string {
  const letters = name.normalize('NFD').replace(/\p{M}/gu, '').replace(/đ/gi, 'd');
  return letters.trim().toLowerCase();
}
