/*
 * Holds the shell's one text, English first and Vietnamese second.
 */
import type { TextTable } from './text';

export const shell: TextTable = {
  home: ['Home', 'Trang chủ'],
};
