/*
 * Takes the picture with a statically imported library, so `prepare` has nothing to fetch.
 */
import { captureRef } from 'react-native-view-shot';
import type { ViewPicture } from './types';

export const viewPicture: ViewPicture = {
  prepare: () => undefined,
  take: (view) => captureRef(view, { format: 'jpg', quality: 0.6, result: 'data-uri' }),
};
