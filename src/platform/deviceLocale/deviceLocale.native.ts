import { getLocales } from 'expo-localization';
import { I18nManager } from 'react-native';
import { bestMatch, isRightToLeft } from './bestMatch';
import type { DeviceLocale } from './types';

export const deviceLocale: DeviceLocale = {
  layOutFor: (languageCodes) => {
    const deviceLanguages = getLocales().map(({ languageTag }) => languageTag);
    I18nManager.forceRTL(isRightToLeft(bestMatch(deviceLanguages, languageCodes)));
  },
  keepLayoutFor: () => undefined,
  // A phone reads with its own language's voice.
  speak: () => undefined,
};
