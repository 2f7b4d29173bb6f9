/*
 * Draws the frequent flyer's card with name and number in the look of the tier reached. The user
 * comes from the store and the tiers with their styles from the `loyalty_tiers` parameter; the two
 * are matched by the tier's description. Without a loyalty account or a matching tier nothing is
 * drawn. The colours of each text go to GradientText, and the rest of its style is applied as
 * ordinary text style.
 */
import { omit } from 'es-toolkit';
import { StyleSheet, View } from 'react-native';
import type { LoyaltyTier } from '@/core/airline/parameters';
import { getParam } from '@/core/facade';
import { NavigationService } from '@/core/navigation/navigation';
import type { LoyaltyAccount, UserProfile } from '@/core/records/account';
import { accountName } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfWidth } from '@/core/theme/screen';
import { elevationShadowStyle } from '@/core/theme/shadows';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { selectUser } from '@/state/auth/selectors';
import { useAppSelector } from '@/state/hooks';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { ScaledImage } from '@/ui/pictures/ScaledImage';
import { GradientText } from './GradientText';

/**
 * Mixes text style with `colors`, which is no text style; that is why `colors` is omitted before
 * the object is used as a style.
 */
const usualText = { marginLeft: 16, colors: ['#fff', '#000'] };

/** The tier that an account has reached. Editors write the names of the tiers with capitals as they like. */
const tierOf = (
  { loyaltyTier }: Partial<LoyaltyAccount>,
  tiers: readonly LoyaltyTier[],
): LoyaltyTier | undefined => {
  // Both sides are lowercased, so "GOLD" finds "Gold". Without a tier on the account `wanted` is
  // undefined, which equals no description, and no tier is found.
  const wanted = loyaltyTier?.description.toLowerCase();
  return tiers.find((tier) => tier.loyaltyTier.description.toLowerCase() === wanted);
};

/** The card of a frequent flyer, in the look of the tier. It leads to the account. */
export function ModuleLoyaltyCard({ navigation, route }: Pick<ModuleProps, 'navigation' | 'route'>) {
  const user: Partial<UserProfile> = useAppSelector(selectUser);
  const { loyaltyAccount } = user;
  const tier = loyaltyAccount && tierOf(loyaltyAccount, getParam('loyalty_tiers') ?? []);
  if (!tier) return null;

  // A default replaces the whole object and is not merged with it. A tier that brings its own
  // `text` without a margin gets none from `usualText`, and without `colors` its text is plain
  // white, the fallback in endsOf.
  const {
    card,
    text = { ...usualText, marginBottom: 4 },
    subtext = { ...usualText, marginBottom: 24 },
  } = tier.style ?? {};
  // `||` lets an empty colour fall back to white too. The same colour fills the card and the
  // picture's placeholder.
  const color = card?.backgroundColor || '#fff';
  const name = accountName(user);
  const holder = `${name}, ${loyaltyAccount.number}`;
  // On the account's own page there is nowhere to go.
  const isLink = route?.name !== 'myAccount';
  // Where the card leads nowhere it is disabled and announced as an image with the holder's name
  // and number. A card without a `route` counts as a link.
  return (
    <PressableArea
      disabled={!isLink}
      accessibilityRole={isLink ? 'button' : 'image'}
      accessibilityLabel={isLink ? `${translate('my_account')}: ${holder}` : holder}
      onPress={() => NavigationService.navigate('User', undefined, navigation)}
      style={[styles.card, { backgroundColor: color }]}
    >
      {card?.backgroundImageUrl ? (
        <ScaledImage
          source={{ uri: card.backgroundImageUrl }}
          width={width}
          placeholderColor={color}
          placeholderHeight={height}
        />
      ) : (
        <View style={styles.plain} />
      )}
      <View style={styles.texts}>
        <GradientText gradient={text} style={[styles.name, omit(text, ['colors'])]}>
          {name.toUpperCase()}
        </GradientText>
        <GradientText gradient={subtext} style={[styles.number, omit(subtext, ['colors'])]}>
          {loyaltyAccount.number}
        </GradientText>
      </View>
    </PressableArea>
  );
}

/**
 * Worked out once, when the module loads. The component above may use it although it is declared
 * later, because it reads it when rendering. A width of 300 gives a height of 180.
 */
const width = percentOfWidth(90);
/** How high the club's cards are, also without their picture, when that can't be had. */
const height = 0.6 * width;

/**
 * `minHeight` lets a taller picture stretch the card, and `overflow` trims the picture to the
 * rounded corners. The texts are placed absolutely, so they lie over the picture at the lower left
 * and add nothing to the height.
 */
const styles = StyleSheet.create({
  card: {
    alignSelf: 'center',
    width,
    minHeight: height,
    marginTop: 16,
    borderRadius: Dimensions.borderRadiusCard,
    overflow: 'hidden',
    ...elevationShadowStyle(5),
  },
  plain: { height: 230 },
  texts: { position: 'absolute', left: 0, bottom: 0, alignItems: 'flex-start' },
  name: { fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textHeader },
  number: { fontFamily: Fonts.KoHo_SemiBold, fontSize: Dimensions.textMedium, letterSpacing: 3 },
});
