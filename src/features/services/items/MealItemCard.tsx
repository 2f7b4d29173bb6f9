import { StyleSheet, View } from 'react-native';
import type { AncillaryOption } from '@/core/records/services';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { elevationShadowStyle } from '@/core/theme/shadows';
import { getAncillaryName } from '@/state/service/choiceTexts';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { CheckCircle } from '@/ui/fields/CheckCircle';
import { NumberPicker } from '@/ui/fields/NumberPicker';
import { Icon } from '@/ui/pictures/Icon';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { AppText } from '@/ui/text/AppText';
import { priceOfCharge } from './itemTexts';

interface Props {
  dish: AncillaryOption;
  /** The flight that serves it, where others of the way have a menu, too. */
  place?: string;
  amount: number;
  /** The fewest that can be had: these are bought already. */
  least: number;
  most: number;
  onChange: (amount: number) => void;
  /** Shows the dish's description; absent where it has none. */
  onShowDetail?: () => void;
  format: (amount: number) => string;
}

/** A dish with its picture; a press orders it, a counter follows. */
export function MealItemCard({ dish, place, amount, least, most, onChange, onShowDetail, format }: Props) {
  const name = getAncillaryName(dish);
  const label = [name, place].filter(Boolean).join(', ');
  const uri = dish.ancillaryItem.ancillaryPost?.ancillaryPostDetail?.[0]?.ancillaryPostDetailImage;
  const isGone = most === 0;
  const prices = isGone
    ? translate('sold_out')
    : dish.ancillaryCharges.map((charge) => format(priceOfCharge(charge))).join(', ');
  return (
    <View style={styles.card}>
      <PressableArea
        accessibilityRole="checkbox"
        accessibilityLabel={`${label}, ${prices}`}
        aria-checked={amount > 0}
        disabled={amount > 0 || isGone}
        onPress={() => onChange(1)}
        style={[styles.dish, !uri && styles.withoutPicture]}
      >
        <NetworkImage source={{ uri }} style={styles.picture} />
        <View style={styles.badge}>
          {amount > 0 && (
            <CheckCircle isChecked size={BADGE_SIZE} backgroundColor={Colors.tickCompletedGradient} />
          )}
          {amount === 0 && !isGone && (
            <Icon name="plus" size={14} color={Colors.secondaryColor} style={styles.add} />
          )}
        </View>
        <AppText style={styles.name}>{name}</AppText>
        {place && <AppText style={styles.place}>{place}</AppText>}
        <AppText style={styles.price}>{prices}</AppText>
      </PressableArea>
      <View style={styles.actions}>
        {onShowDetail && (
          <PressableArea
            accessibilityLabel={`${translate('detail')}: ${label}`}
            onPress={onShowDetail}
            style={styles.detail}
          >
            <AppText style={styles.detailText}>{translate('detail')}</AppText>
          </PressableArea>
        )}
        {amount > 0 && (
          <NumberPicker
            label={label}
            value={amount}
            minValue={least}
            maxValue={most}
            onChange={onChange}
            style={styles.picker}
          />
        )}
      </View>
    </View>
  );
}

const BADGE_SIZE = 28;

const styles = StyleSheet.create({
  card: {
    flex: 1,
    borderRadius: Dimensions.borderRadius,
    backgroundColor: Colors.whiteColor,
    ...elevationShadowStyle(2),
  },
  dish: { flexGrow: 1, paddingBottom: 4 },
  // A card without a picture has its badge beside the name.
  withoutPicture: { paddingRight: BADGE_SIZE },
  picture: {
    width: '100%',
    aspectRatio: 4 / 3,
    overflow: 'hidden',
    borderTopLeftRadius: Dimensions.borderRadius,
    borderTopRightRadius: Dimensions.borderRadius,
  },
  badge: { position: 'absolute', top: 6, right: 6 },
  add: {
    width: BADGE_SIZE,
    height: BADGE_SIZE,
    borderRadius: BADGE_SIZE / 2,
    backgroundColor: Colors.whiteColor,
  },
  name: { marginTop: 6, marginHorizontal: 8, fontFamily: Fonts.KoHo_SemiBold },
  place: { marginHorizontal: 8, fontSize: Dimensions.textSmall },
  price: {
    marginHorizontal: 8,
    fontFamily: Fonts.JambonoVN_Medium,
    color: Colors.secondaryColor,
  },
  actions: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    // This is as high as the counter that follows a press.
    minHeight: 46,
    paddingLeft: 8,
  },
  picker: { marginRight: 4, borderWidth: 1, borderColor: '#939598', borderRadius: 18 },
  detail: { justifyContent: 'center', minHeight: 44 },
  detailText: { fontSize: Dimensions.textSmall, color: Colors.gray },
});
