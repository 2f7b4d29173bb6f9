/*
 * Draws a pill-shaped chip that is filled while active. It holds no state of its own: the parent
 * passes `isActive` and changes it in answer to `onPress`.
 */
import { StyleSheet } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';

interface Props {
  /**
   * Without a name, or with an empty one, the chip shows its title alone.
   */
  icon?: string;
  title: string;
  /** Absent for a chip that opens something. */
  isActive?: boolean;
  /** Whether only one chip of its group can be active. */
  isSingle?: boolean;
  onPress: () => void;
}

/** Narrows a list down. */
export function FilterChip({ icon, title, isActive, isSingle, onPress }: Props) {
  // Icon and title share this colour, so both stay readable when the ground changes with
  // `isActive`.
  const color = isActive ? Colors.whiteColor : Colors.black;
  // Spread below unless `isActive` is undefined. A chip with `false` is therefore still announced
  // as an unchecked choice, while one without a value keeps the area's own role.
  const choice = { accessibilityRole: isSingle ? 'radio' : 'checkbox', 'aria-checked': isActive } as const;
  return (
    <PressableArea
      {...(isActive !== undefined && choice)}
      accessibilityLabel={title}
      onPress={onPress}
      style={[styles.chip, isActive && styles.active]}
    >
      {!!icon && <Icon name={icon} size={Dimensions.iconSmall} color={color} />}
      <AppText style={{ color }}>{title}</AppText>
    </PressableArea>
  );
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: Dimensions.paddingDefault,
    borderWidth: 1,
    borderColor: Colors.borderColor,
    borderRadius: 22,
  },
  active: { borderColor: Colors.secondaryColor, backgroundColor: Colors.secondaryColor },
});
