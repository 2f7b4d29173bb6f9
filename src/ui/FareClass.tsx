import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfHeight, percentOfWidth } from '@/core/theme/screen';
import { PressableArea } from './buttons/PressableArea';
import { Gradient } from './pictures/Gradient';
import { Icon } from './pictures/Icon';
import { AppText } from './text/AppText';

export const MIN_TICKET_CLASS_HEIGHT = percentOfHeight(15);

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
        <AppText numberOfLines={2} style={styles.title}>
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
    paddingHorizontal: percentOfWidth(1),
    transform: [{ rotate: '-90deg' }],
  },
  // What is right in the text stands at the top of the ribbon.
  besideInfo: { paddingRight: 20 },
  title: {
    textAlign: 'center',
    textTransform: 'uppercase',
    color: Colors.whiteColor,
    fontFamily: Fonts.KoHo_Bold,
    fontSize: Dimensions.textNormal,
  },
  info: { position: 'absolute', top: 2, right: 2, borderRadius: 9, backgroundColor: 'white' },
});
