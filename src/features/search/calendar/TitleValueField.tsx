/*
 * Draws a pressable field whose title becomes smaller and paler once there is a value to show
 * beneath it.
 */
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { Dimensions } from '@/app/core/theme/dimensions';
import { Fonts } from '@/app/core/theme/fonts';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { AppText } from '@/ui/text/AppText';

export interface TitleValueFieldProps {
  title: string;
  /**
   * An empty string counts as no value.
   */
  value?: string;
  onPress?: () => void;
  disabled?: boolean;
  /**
   * The three styles come after the field's own and so win over them.
   */
  styleBase?: StyleProp<ViewStyle>;
  valueStyle?: StyleProp<TextStyle>;
  titleStyle?: StyleProp<TextStyle>;
  /**
   * Counts for the value only; the title keeps to one line. A value that is too long first
   * shrinks, down to 65% of its size, before it is cut off.
   */
  numberOfLines?: number;
}

/** What has been chosen below the name of the choice; until then the name stands large and alone. */
export function TitleValueField({
  title,
  value,
  onPress,
  disabled,
  styleBase,
  valueStyle,
  titleStyle,
  numberOfLines = 1,
}: TitleValueFieldProps) {
  return (
    <PressableArea onPress={onPress} disabled={disabled} style={[styles.field, styleBase]}>
      <AppText numberOfLines={1} style={[value ? styles.smallTitle : styles.title, titleStyle]}>
        {title.trim()}
      </AppText>
      {!!value && (
        <AppText
          adjustsFontSizeToFit
          minimumFontScale={0.65}
          numberOfLines={numberOfLines}
          style={[styles.value, valueStyle]}
        >
          {value}
        </AppText>
      )}
    </PressableArea>
  );
}

/**
 * Fields side by side in a row grow and shrink to share its width, and none gets lower than 44
 * points, enough for a finger.
 */
const styles = StyleSheet.create({
  field: { flexGrow: 1, flexShrink: 1, justifyContent: 'center', minHeight: 44 },
  title: { fontSize: Dimensions.textMedium },
  smallTitle: { fontSize: Dimensions.textSmall, opacity: 0.8 },
  value: { fontFamily: Fonts.KoHo_SemiBold, fontSize: Dimensions.textMedium },
});
