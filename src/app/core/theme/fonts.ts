// The families themselves: `src/platform/fonts/` and, for browsers, `public/index.html`.
const TEXT_REGULAR = 'BeVietnamPro_400Regular';
const TEXT_MEDIUM = 'BeVietnamPro_500Medium';
const TEXT_SEMI_BOLD = 'BeVietnamPro_600SemiBold';
const TEXT_BOLD = 'BeVietnamPro_700Bold';
const HEADLINE = 'Lexend_500Medium';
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
