import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getParam } from '@/core/facade';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { bottomInset, isZoomedIn, percentOfWidth } from '@/core/theme/screen';
import { elevationShadowStyle } from '@/core/theme/shadows';
import { ServiceIcon } from '@/features/common/services/ServiceIcon';
import { Button } from '@/ui/buttons/Button';
import { staysInSight } from '@/ui/inSight';
import { AppText } from '@/ui/text/AppText';
import { useSaidChange } from '@/ui/useSaidChange';

export interface FooterTabProps {
  /** The service's picture: packaged, or an address. */
  imgLogo?: number | string;
  titleFooter: string;
  /** Who chooses now, and for which flight. Only screen readers say it here: both stand above. */
  turn?: string;
  /** What screen readers say in place of the title once something is chosen. */
  chosen?: string;
  /** The price, formatted; absent while nothing costs anything. */
  price?: string;
  /** The button's words; "Confirm" when absent. */
  titleBtn?: string;
  buttonDisabled?: boolean;
  onPressConfirm: () => void;
}

const REST_MS = 500;

/**
 * Keeps the button at rest for a moment after a press: it already asks the next traveller, and the second press of a double
 * press isn't their answer.
 */
function useRest() {
  const [isResting, setIsResting] = useState(false);
  useEffect(() => {
    if (!isResting) return undefined;
    const timer = setTimeout(() => setIsResting(false), REST_MS);
    return () => clearTimeout(timer);
  }, [isResting]);
  return { isResting, rest: () => setIsResting(true) };
}

/** The bar below a service: what is chosen, its price, and the button that confirms it. */
export function FooterTab(props: FooterTabProps) {
  const { imgLogo, titleFooter, turn, chosen, price, titleBtn, buttonDisabled, onPressConfirm } = props;
  const { isResting, rest } = useRest();
  useSaidChange([turn && `${turn}:`, chosen ?? titleFooter.trim(), price].filter(Boolean).join(' '));
  const showsLogo = getParam('should_show_ancillary_selection_icon') === 'true';
  return (
    <View style={styles.bar}>
      {showsLogo && !isZoomedIn && imgLogo !== undefined && (
        <View style={styles.logo}>
          <ServiceIcon uri={imgLogo} size={percentOfWidth(8)} />
        </View>
      )}
      <View style={styles.choice}>
        <AppText numberOfLines={3} style={price ? styles.title : styles.titleAlone}>
          {titleFooter.trim()}
        </AppText>
        {price && <AppText style={styles.price}>{price}</AppText>}
      </View>
      <View style={isResting && styles.resting}>
        <Button
          title={titleBtn || translate('confirm')}
          disabled={buttonDisabled}
          onPress={() => {
            rest();
            onPressConfirm();
          }}
          styleContainer={styles.button}
        />
      </View>
    </View>
  );
}

const { floatingFooter } = Colors;

const styles = StyleSheet.create({
  bar: {
    flexDirection: isZoomedIn ? 'column' : 'row',
    alignItems: 'center',
    gap: isZoomedIn ? 0 : 10,
    paddingTop: 10,
    paddingHorizontal: Dimensions.paddingDefault,
    paddingBottom: bottomInset + 4,
    borderTopLeftRadius: Dimensions.borderRadius,
    borderTopRightRadius: Dimensions.borderRadius,
    backgroundColor: floatingFooter.backgroundColor,
    ...elevationShadowStyle(5),
    ...staysInSight,
  },
  logo: { padding: 6, borderRadius: 7, backgroundColor: Colors.whiteColor },
  choice: { flex: isZoomedIn ? undefined : 1 },
  resting: { pointerEvents: 'none' },
  title: { fontSize: Dimensions.textNormal, color: floatingFooter.textColor },
  // "Không, cảm ơn" stays on one line on a small phone.
  button: {
    width: 'auto',
    minWidth: percentOfWidth(37),
    maxWidth: percentOfWidth(isZoomedIn ? 90 : 50),
    paddingHorizontal: 12,
  },
  titleAlone: { fontFamily: Fonts.KoHo_Bold, color: floatingFooter.textColor },
  price: {
    fontFamily: Fonts.JambonoVN_Medium,
    fontSize: Dimensions.textMedium,
    color: floatingFooter.amountColor,
  },
});
