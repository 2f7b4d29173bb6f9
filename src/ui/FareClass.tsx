import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfHeight, percentOfWidth } from '@/core/theme/screen';
import { PressableArea } from './buttons/PressableArea';
import { Gradient } from './pictures/Gradient';
import { Icon } from './pictures/Icon';
import { AppText } from './text/AppText';
import { fittingSize } from './text/fittingSize';

export const MIN_TICKET_CLASS_HEIGHT = percentOfHeight(15);

const PADDING = percentOfWidth(1);
const ROOM_FOR_INFO = 20;
const ROOM = MIN_TICKET_CLASS_HEIGHT - PADDING - ROOM_FOR_INFO;

/** The size in which no word of a name has to be broken. */
const sizeOf = (name: string) =>
  Math.min(...name.split(' ').map((word) => fittingSize(word.toUpperCase(), ROOM, Dimensions.textNormal)));

interface Props {
  title: string;
  /** What a press shows, for who hears the same title on the fare itself. */
  label?: string;
  colors: readonly ColorValue[];
  /** Absent where there is nothing to show. */
  handleViewFareRule?: () => void;
  /** Whether a mark invites to press it. */
  showInfoIcon: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The ribbon at the side of a fare card, with the fare's name written upwards. */
export function FareClass({ title, label = title, colors, handleViewFareRule, showInfoIcon, style }: Props) {
  const ribbon = (
    <Gradient colors={colors} style={styles.ground}>
      <View style={[styles.turned, showInfoIcon && styles.besideInfo]}>
        <AppText numberOfLines={2} style={[styles.title, { fontSize: sizeOf(title) }]}>
          {title}
        </AppText>
      </View>
      {showInfoIcon && <Icon name="info" size={18} color="black" style={styles.info} />}
    </Gradient>
  );
  if (!handleViewFareRule) return <View style={[styles.ribbon, style]}>{ribbon}</View>;
  return (
    <PressableArea
      accessibilityLabel={label}
      android_ripple={null}
      onPress={handleViewFareRule}
      style={[styles.ribbon, style]}
    >
      {ribbon}
    </PressableArea>
  );
}

const styles = StyleSheet.create({
  ribbon: { width: percentOfWidth(13.5), minHeight: MIN_TICKET_CLASS_HEIGHT },
  ground: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  turned: {
    width: MIN_TICKET_CLASS_HEIGHT,
    paddingHorizontal: PADDING,
    transform: [{ rotate: '-90deg' }],
  },
  // What is right in the text stands at the top of the ribbon.
  besideInfo: { paddingRight: ROOM_FOR_INFO },
  title: {
    textAlign: 'center',
    textTransform: 'uppercase',
    color: Colors.whiteColor,
    fontFamily: Fonts.KoHo_Bold,
  },
  info: { position: 'absolute', top: 2, right: 2, borderRadius: 9, backgroundColor: 'white' },
});
