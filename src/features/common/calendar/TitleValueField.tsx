/*
 * Draws a pressable field from its props alone and keeps no state of its own; whether `value`
 * holds any text decides both the size of the title and whether a second line is drawn.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { AppText } from '@/ui/text/AppText';

interface Props {
  title: string;
  /**
   * An empty string counts as nothing chosen, just like a missing value.
   */
  value?: string;
  onPress?: () => void;
  disabled?: boolean;
  /**
   * Applied after the field's own style, so it can override the growth or the height.
   */
  styleBase?: StyleProp<ViewStyle>;
  /**
   * Limits the value only; the title keeps to one line.
   */
  numberOfLines?: number;
}

/** A field that shows what has been chosen, below the name of the choice; until then the name stands alone. */
export function TitleValueField({ title, value, onPress, disabled, styleBase, numberOfLines = 1 }: Props) {
  return (
    <PressableArea onPress={onPress} disabled={disabled} style={[styles.field, styleBase]}>
      <AppText numberOfLines={1} style={value ? styles.smallTitle : styles.title}>
        {title.trim()}
      </AppText>
      {!!value && (
        <AppText
          adjustsFontSizeToFit
          minimumFontScale={0.65}
          numberOfLines={numberOfLines}
          style={styles.value}
        >
          {value}
        </AppText>
      )}
    </PressableArea>
  );
}

/**
 * The minimum height holds with or without a value.
 */
const styles = StyleSheet.create({
  field: { flexGrow: 1, flexShrink: 1, justifyContent: 'center', minHeight: 44 },
  title: { color: Colors.gray, fontSize: Dimensions.textNormal },
  smallTitle: { color: Colors.gray, fontSize: Dimensions.textSmall },
  value: { fontFamily: Fonts.KoHo_SemiBold, fontSize: Dimensions.textNormal },
});
