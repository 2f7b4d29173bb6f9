import type { RefObject } from 'react';
import type { View } from 'react-native';

/** For the button that keeps a gateway's page as a picture. Travellers who have that may `leave` for home. */
export type UsePagePicture = (page: RefObject<View | null>, leave: () => void) => () => void;
