import type { ReactNode } from 'react';

export interface AboveSheetsProps {
  /** Whether the dialog inside is open. */
  isOpen: boolean;
  children: ReactNode;
}

/** Where a dialog stands that any code may ask for, also while a sheet is open. Only iOS needs help with it. */
export const AboveSheets = ({ children }: AboveSheetsProps) => children;
