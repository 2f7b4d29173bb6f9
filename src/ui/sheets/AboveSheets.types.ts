import type { ReactNode } from 'react';

export interface AboveSheetsProps {
  /** Whether the dialog inside is open. */
  isOpen: boolean;
  children: ReactNode;
}
