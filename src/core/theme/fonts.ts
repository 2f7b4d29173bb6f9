import { Platform } from 'react-native';

/** A font's name. Until a browser has its file, the browser's own letters stand in; a phone's app brings them all. */
const family = (name: string) => (Platform.OS === 'web' ? `${name}, sans-serif` : name);

// The fonts' files are in `src/platform/fonts/` and, for browsers, `public/index.html`.
const TEXT_REGULAR = family('BeVietnamPro_400Regular');
const TEXT_MEDIUM = family('BeVietnamPro_500Medium');
const TEXT_SEMI_BOLD = family('BeVietnamPro_600SemiBold');
const TEXT_BOLD = family('BeVietnamPro_700Bold');
const HEADLINE = family('Lexend_500Medium');
const ICONS = 'icomoon';

/**
 * Font family of each face. The KoHo keys draw Be Vietnam Pro: it has every Vietnamese letter and stays
 * readable at the small sizes of cards and labels. Rare faces share the file of their neighbour.
 */
export const Fonts = {
  KoHo_Light: TEXT_REGULAR,
  KoHo_Regular: TEXT_REGULAR,
  KoHo_Italic: TEXT_REGULAR,
  KoHo_Medium: TEXT_MEDIUM,
  KoHo_SemiBold: TEXT_SEMI_BOLD,
  KoHo_Bold: TEXT_BOLD,
  KoHo_BoldItalic: TEXT_BOLD,
  JambonoVN_Medium: HEADLINE,
  JambonoVN_Black: HEADLINE,
  PromotionText_Medium: HEADLINE,
  PromotionText_SemiBold: HEADLINE,
  PromotionText_Bold: HEADLINE,
  icons: ICONS,
};
