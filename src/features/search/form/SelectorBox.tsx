import type { ReactNode } from 'react';
import { type ColorValue, StyleSheet, View } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { percentOfWidth } from '@/core/theme/screen';
import { FORM_ICON_AREA } from '@/features/common/searchFields/BookingFormCard';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Card } from '@/ui/Card';
import { Icon } from '@/ui/pictures/Icon';

interface Props {
  /** The glyph at the start of the row. */
  icon: string;
  /** What is chosen here, for people who don't see the glyph. */
  name?: string;
  onPress: () => void;
  disabled?: boolean;
  textColor: ColorValue;
  borderColor: ColorValue;
  children: ReactNode;
}

/** A row of the search form that shows a choice and opens the list behind it. */
export function SelectorBox({ icon, name, onPress, disabled, textColor, borderColor, children }: Props) {
  return (
    <Card style={[styles.box, { borderColor }]}>
      <PressableArea accessibilityLabel={name} onPress={onPress} disabled={disabled} style={styles.row}>
        <View style={styles.icon}>
          <Icon name={icon} size={percentOfWidth(5.5)} color={Colors.primaryColor} />
        </View>
        <View style={styles.choice}>{children}</View>
        <Icon name="down_coll" size={percentOfWidth(3)} color={textColor} />
      </PressableArea>
    </Card>
  );
}

const styles = StyleSheet.create({
  box: { flexGrow: 1, borderWidth: StyleSheet.hairlineWidth },
  row: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    paddingEnd: Dimensions.paddingDefault,
  },
  icon: { alignItems: 'center', width: FORM_ICON_AREA },
  choice: { flex: 1 },
});
