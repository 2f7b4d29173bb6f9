import text400 from '@expo-google-fonts/be-vietnam-pro/400Regular/BeVietnamPro_400Regular.ttf';
import text500 from '@expo-google-fonts/be-vietnam-pro/500Medium/BeVietnamPro_500Medium.ttf';
import text600 from '@expo-google-fonts/be-vietnam-pro/600SemiBold/BeVietnamPro_600SemiBold.ttf';
import text700 from '@expo-google-fonts/be-vietnam-pro/700Bold/BeVietnamPro_700Bold.ttf';
import headline500 from '@expo-google-fonts/lexend/500Medium/Lexend_500Medium.ttf';
import headline900 from '@expo-google-fonts/lexend/900Black/Lexend_900Black.ttf';
import icons from '@/assets/fonts/icomoon.ttf';

const TEXT_REGULAR = 'BeVietnamPro_400Regular';
const TEXT_MEDIUM = 'BeVietnamPro_500Medium';
const TEXT_SEMI_BOLD = 'BeVietnamPro_600SemiBold';
const TEXT_BOLD = 'BeVietnamPro_700Bold';
const HEADLINE = 'Lexend_500Medium';
const HEADLINE_BLACK = 'Lexend_900Black';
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
  JambonoVN_Black: HEADLINE_BLACK,
  PromotionText_Medium: HEADLINE,
  PromotionText_SemiBold: HEADLINE,
  PromotionText_Bold: HEADLINE_BLACK,
  icons: ICONS,
};

/** File of each font family, to be loaded before the first text is drawn. */
export const fontFiles = {
  [TEXT_REGULAR]: text400,
  [TEXT_MEDIUM]: text500,
  [TEXT_SEMI_BOLD]: text600,
  [TEXT_BOLD]: text700,
  [HEADLINE]: headline500,
  [HEADLINE_BLACK]: headline900,
  [ICONS]: icons,
};
