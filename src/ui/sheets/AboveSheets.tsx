import type { AboveSheetsProps } from './AboveSheets.types';

/** Where a dialog stands that any code may ask for, also while a sheet is open. Only iOS needs help with it. */
export const AboveSheets = ({ children }: AboveSheetsProps) => children;
