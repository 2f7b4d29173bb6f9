/*
 * Bundles the font files with the app and registers them with expo-font under the keys of `files`.
 * A style's fontFamily has to repeat such a key to the letter, so renaming one here means renaming
 * it there. One file that fails rejects the whole load.
 */
import BeVietnamPro_400Regular from '@expo-google-fonts/be-vietnam-pro/400Regular/BeVietnamPro_400Regular.ttf';
import BeVietnamPro_500Medium from '@expo-google-fonts/be-vietnam-pro/500Medium/BeVietnamPro_500Medium.ttf';
import BeVietnamPro_600SemiBold from '@expo-google-fonts/be-vietnam-pro/600SemiBold/BeVietnamPro_600SemiBold.ttf';
import BeVietnamPro_700Bold from '@expo-google-fonts/be-vietnam-pro/700Bold/BeVietnamPro_700Bold.ttf';
import Lexend_500Medium from '@expo-google-fonts/lexend/500Medium/Lexend_500Medium.ttf';
import { loadAsync } from 'expo-font';
import icomoon from '@/assets/fonts/icomoon.ttf';
import type { FontFiles } from './types';

/** The fonts' files by the name of their family. */
const files = {
  BeVietnamPro_400Regular,
  BeVietnamPro_500Medium,
  BeVietnamPro_600SemiBold,
  BeVietnamPro_700Bold,
  Lexend_500Medium,
  icomoon,
};

export const fonts: FontFiles = { load: () => loadAsync(files) };
