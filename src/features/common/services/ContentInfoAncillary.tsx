/*
 * Draws a block with an icon and title on top, then a framed part for each way of a trip. It works
 * from its `item` prop alone, with no store and no state. The choices arrive as finished texts and
 * are printed behind translated labels, so an empty one leaves its label standing alone.
 */
import { StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfHeight } from '@/core/theme/screen';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';

interface Props {
  /**
   * The two codes of a way, joined, are its React key, so the same pair may not come twice in the
   * same order. HAN to SGN and back gives HANSGN and SGNHAN, which differ.
   */
  item: {
    icon: string;
    title: string;
    /** The ways, each with its airports' codes and what is chosen between them. */
    trip: readonly { from: string; come: string; luggage: string; seat: string; dish: string }[];
  };
}

/** Bag, seat and meal of each way in one block. */
export const ContentInfoAncillary = ({ item: { icon, title, trip } }: Props) => (
  <View>
    <View style={styles.header}>
      <Icon name={icon} size={Dimensions.iconSmall} color={Colors.primaryColor} />
      <AppText style={styles.title}>{title}</AppText>
    </View>
    {trip.map(({ from, come, luggage, seat, dish }) => (
      <View key={from + come} style={styles.trip}>
        <View style={styles.route}>
          <AppText style={styles.airport}>{from}</AppText>
          <Icon name="planes_right_black" size={Dimensions.iconSmall} color={Colors.black} />
          <AppText style={styles.airport}>{come}</AppText>
        </View>
        <AppText>{`${translate('signed_luggage')}: ${luggage}`}</AppText>
        <AppText>{`${translate('seat')}: ${seat}`}</AppText>
        <AppText>{`${translate('eat')}: ${dish}`}</AppText>
      </View>
    ))}
  </View>
);

/**
 * Shared by the header's fill and the frames below it. `styles` reads it while the module loads,
 * so it has to be declared first.
 */
const BAND = '#f1f1f1';

/**
 * A way has no top border because the header or the way above closes it; otherwise two lines of
 * 1.5 would meet as one of 3.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: percentOfHeight(5),
    paddingHorizontal: Dimensions.paddingDefault,
    backgroundColor: BAND,
  },
  title: { fontFamily: Fonts.JambonoVN_Medium },
  trip: { padding: Dimensions.paddingDefault, borderWidth: 1.5, borderTopWidth: 0, borderColor: BAND },
  route: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  airport: { fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textSmall, color: Colors.black },
});
