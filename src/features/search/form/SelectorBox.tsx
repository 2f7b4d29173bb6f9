import type { ReactNode } from 'react';
import { type ColorValue, StyleSheet } from 'react-native';
import { Dimensions } from '@/app/core/theme/dimensions';
import { percentOfWidth } from '@/app/core/theme/screen';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Icon } from '@/ui/pictures/Icon';

interface Props {
  onPress: () => void;
  disabled?: boolean;
  textColor: ColorValue;
  borderColor: ColorValue;
  children: ReactNode;
}

/** A bordered box that shows a choice and opens the list behind it. */
export function SelectorBox({ onPress, disabled, textColor, borderColor, children }: Props) {
  return (
    <PressableArea onPress={onPress} disabled={disabled} style={[styles.box, { borderColor }]}>
      {children}
      <Icon name="down_coll" size={percentOfWidth(3)} color={textColor} />
    </PressableArea>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: Dimensions.paddingSmall,
    minHeight: 44,
    paddingHorizontal: Dimensions.paddingDefault,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: Dimensions.borderRadius,
  },
});
