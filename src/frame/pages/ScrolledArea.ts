import { createContext, type RefObject } from 'react';
import type { ScrollView } from 'react-native';

/** In which the modules of a page lie, for those that bring one into view. */
export const ScrolledArea = createContext<RefObject<ScrollView | null> | undefined>(undefined);
