/*
 * Lays out one row of a form as a card: an icon area of fixed width, a left part drawn by the
 * caller, and then either a right part or an icon at the end. Heights and widths are shares of the
 * screen's width, and two of them are exported for other layouts. On a zoomed-in screen the row
 * wraps, and the right part drops below the left one without its divider.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { isZoomedIn, percentOfWidth } from '@/core/theme/screen';
import { Card } from '@/ui/Card';
import { Icon, type IconSpec } from '@/ui/pictures/Icon';

interface Props {
  /**
   * Spread after the default size and color, so what the caller sets here wins.
   */
  iconStart: IconSpec;
  renderContentSheetLeft: () => ReactNode;
  /** Draws what stands behind a divider, on about a third of the row. */
  renderContentSheetRight?: () => ReactNode;
  /** An icon at the end of the row, only without a right part. */
  iconEnd?: IconSpec;
  style?: StyleProp<ViewStyle>;
}

/** One row of a search form. */
export function BookingFormCard({
  iconStart,
  renderContentSheetLeft,
  renderContentSheetRight,
  iconEnd,
  style,
}: Props) {
  return (
    <Card style={[styles.card, style]}>
      <View style={styles.icon}>
        <Icon size={ICON_SIZE} color={Colors.primaryColor} {...iconStart} />
      </View>
      <View style={styles.left}>{renderContentSheetLeft()}</View>
      {renderContentSheetRight ? (
        <>
          {!isZoomedIn && <View style={styles.divider} />}
          <View style={[styles.right, isZoomedIn && styles.below]}>{renderContentSheetRight()}</View>
        </>
      ) : (
        iconEnd && <Icon size={percentOfWidth(3)} color={Colors.gray} {...iconEnd} style={styles.end} />
      )}
    </Card>
  );
}

/**
 * These stand above the styles because StyleSheet.create reads them while the module loads. The
 * row height serves as a minimum, so taller content stretches the row.
 */
export const FORM_ROW_HEIGHT = percentOfWidth(16.5);
export const FORM_ICON_AREA = percentOfWidth(13);
const ICON_SIZE = percentOfWidth(5.5);

/**
 * The left part gets 1.75 of 2.75 shares, about 64% of what the icon leaves. A basis of 100%
 * pushes the right part onto the next line, where its padding equals the icon area and lines it up
 * with the left part.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    flexWrap: isZoomedIn ? 'wrap' : 'nowrap',
    alignItems: 'center',
    minHeight: FORM_ROW_HEIGHT,
  },
  icon: { alignItems: 'center', width: FORM_ICON_AREA },
  left: { flex: 1.75, justifyContent: 'center', minHeight: FORM_ROW_HEIGHT },
  divider: { width: 1, height: 0.56 * FORM_ROW_HEIGHT, backgroundColor: Colors.separator },
  right: {
    flex: 1,
    justifyContent: 'center',
    minHeight: FORM_ROW_HEIGHT,
    paddingStart: Dimensions.paddingDefault,
    paddingEnd: Dimensions.paddingTiny,
  },
  below: { flexBasis: '100%', paddingStart: FORM_ICON_AREA },
  end: { marginEnd: Dimensions.paddingDefault },
});
