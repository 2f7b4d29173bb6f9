/*
 * Holds the parts of the onboarding card: a header with logo and club name, promo pictures with
 * text, a plain text card, and the buttons that lead on. The two promo parts draw the posts they
 * are given, while header and buttons rely on settings, translations and navigation. All of them
 * share one margin, so their edges line up when stacked.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { Image, StyleSheet, View } from 'react-native';
import logo from '@/assets/images/logo_airline.png';
import { getParam } from '@/core/facade';
import { type AnyNavigation, NavigationService } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfHeight, percentOfWidth } from '@/core/theme/screen';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { Button } from '@/ui/buttons/Button';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { AppText } from '@/ui/text/AppText';
import { HtmlText } from '@/ui/text/HtmlText';
import { Link } from '@/ui/text/Link';
import { useTitleFocus } from '@/ui/useTitleFocus';

/**
 * The width that the HTML in both promo parts is laid out for.
 */
const TEXT_WIDTH = percentOfWidth(80);
/** The margin of all that the card holds. */
const MARGIN = 16;
/**
 * The added 00 is a zero alpha, so the shade runs from the full colour to the same colour fully
 * transparent. This works only while primaryColorDark is a hex colour of six digits.
 */
const SHADE = [Colors.primaryColorDark, `${Colors.primaryColorDark}00`] as const;
const LOGO_HEIGHT = percentOfHeight(3);
/**
 * Width to height of the room for the logo: a height of 24 gives a width of 96.
 */
const LOGO_RATIO = 4;

export function OnboardingHeader() {
  const { heading } = useTitleFocus();
  // A logo from the layout settings goes before the bundled one. A missing or empty value falls
  // back to the bundled picture.
  const ownLogo = getParam('layout_config')?.header_logo;
  return (
    <View style={styles.header}>
      {ownLogo ? (
        <NetworkImage source={{ uri: ownLogo }} resizeMode="contain" style={styles.logo} />
      ) : (
        <Image source={logo} resizeMode="contain" style={styles.logo} />
      )}
      <AppText {...heading} accessibilityRole="header" style={styles.club}>
        {translate('loyalty_name')}
      </AppText>
    </View>
  );
}

/**
 * Draws one block for each post, and nothing for an empty list. The shade ends halfway down, at
 * 0.5, so the text at the top has the dark part behind it and the lower half stays clear.
 */
export const OnboardingPromoImage = ({ data }: Pick<ModuleProps, 'data'>) =>
  data.map(({ articleId, article: { articleLanguages } }) => (
    // Text on a picture needs a dark shade.
    <LinearGradient key={articleId} colors={SHADE} locations={[0, 0.5]} style={styles.promo}>
      <HtmlText
        html={articleLanguages[0]?.articleLanguageContent ?? ''}
        contentWidth={TEXT_WIDTH}
        baseStyle={{ color: Colors.whiteColor }}
      />
      <NetworkImage
        source={{ uri: articleLanguages[0]?.articleLanguageImage }}
        resizeMode="contain"
        style={styles.picture}
      />
    </LinearGradient>
  ));

/**
 * Takes just the first post, unlike the promo pictures, and draws nothing when there is none.
 */
export const OnboardingPromoCard = ({ data: [post] }: Pick<ModuleProps, 'data'>) =>
  post ? (
    <View style={styles.card}>
      <HtmlText
        html={post.article.articleLanguages[0]?.articleLanguageContent ?? ''}
        contentWidth={TEXT_WIDTH}
      />
    </View>
  ) : null;

/**
 * Three ways out of the greeting. Registering opens a screen, logging in resets to home with the
 * login modal, and closing goes to the dashboard with hideLoginPopup set, so that someone who
 * declined isn't asked to log in right away.
 */
export function OnboardingAction({ navigation }: { navigation?: AnyNavigation }) {
  return (
    <View style={styles.actions}>
      <Button
        title={translate('create_account')}
        onPress={() => NavigationService.open('Register', undefined, navigation)}
      />
      <Button
        title={translate('login')}
        onPress={() => NavigationService.resetToHomeAndShowLoginModal()}
        styleContainer={{ backgroundColor: Colors.whiteColor }}
      />
      <Link
        text={translate('close')}
        onPress={() => NavigationService.navigate('DashBoard', { hideLoginPopup: true }, navigation)}
        style={styles.close}
        textStyle={styles.closeText}
      />
    </View>
  );
}

/**
 * The promo picture gets its height from its width: 324 wide makes 180 high. The close link is
 * plain text, so its minimum height of 44 gives the finger enough room.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: Dimensions.heightHeader,
    paddingHorizontal: MARGIN,
  },
  // The room for the logo is as wide as the picture in it, so that this begins at the margin.
  logo: { width: LOGO_HEIGHT * LOGO_RATIO, height: LOGO_HEIGHT },
  club: { color: Colors.whiteColor, fontFamily: Fonts.KoHo_SemiBold, fontSize: Dimensions.textMedium },
  promo: { paddingHorizontal: MARGIN, paddingVertical: Dimensions.paddingDefault },
  picture: { width: '100%', aspectRatio: 1.8 },
  card: {
    marginHorizontal: MARGIN,
    padding: MARGIN,
    borderRadius: 18,
    backgroundColor: Colors.whiteColor,
  },
  actions: { gap: 12, marginHorizontal: MARGIN, paddingBottom: MARGIN },
  close: { alignSelf: 'center', justifyContent: 'center', minHeight: 44 },
  closeText: { color: Colors.whiteColor },
});
