import { deburr } from 'es-toolkit';

const plain = (name: string) => deburr(name).trim().toLowerCase();

/** Whether two names are the same: people write theirs with and without accents. */
export const isSameName = (one = '', other = '') => plain(one) === plain(other);
