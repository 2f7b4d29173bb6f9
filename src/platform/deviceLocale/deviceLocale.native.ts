/*
 * Compares the phone's locales, in their order, with the app's languages and hands the direction
 * to React Native, which remembers it, so keepLayoutFor has nothing left to do.
 */
import { getLocales } from 'expo-localization';
import { I18nManager } from 'react-native';
import { bestMatch, isRightToLeft } from './bestMatch';
import type { DeviceLocale } from './types';

const bestOf = (languageCodes: string[]) =>
  bestMatch(
    getLocales().map(({ languageTag }) => languageTag),
    languageCodes,
  );

export const deviceLocale: DeviceLocale = {
  bestOf,
  layOutFor: (languageCodes) => I18nManager.forceRTL(isRightToLeft(bestOf(languageCodes))),
  keepLayoutFor: () => undefined,
  // A phone reads with its own language's voice.
  speak: () => undefined,
};
