import { deburr } from 'es-toolkit';

const plain = (name: string) => deburr(name).trim().toLowerCase();

/** People write their names with and without accents. */
export const isSameName = (one = '', other = '') => plain(one) === plain(other);
