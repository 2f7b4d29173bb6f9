import { shell } from './shell';
import type { TextTable } from './text';

export const dictionary: TextTable = { ...shell };
