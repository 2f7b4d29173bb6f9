/*
 * Draws one form line in two states, decided by whether `value` is filled. Without a value the
 * title stands alone in grey with the star of a required field; with one, the title becomes small
 * print above the value. The button for clearing is a sibling of the pressable area, not its
 * child, so each has its own press handler.
 */
import { StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { ButtonIcon } from '@/ui/buttons/ButtonIcon';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { RequiredStar } from '@/ui/fields/FieldLabel';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';

interface Props {
  icon: string;
  title: string;
  /**
   * An empty string counts as nothing chosen: the star shows and the button for clearing doesn't.
   */
  value?: string;
  onPress: () => void;
  /**
   * Without this handler a chosen value can be changed but not cleared.
   */
  onClear?: () => void;
  /**
   * Dims the whole line and disables both the choice and the clearing.
   */
  disabled?: boolean;
}

/** A line of the form that opens a choice, and shows what was chosen. */
export function ChoiceRow({ icon, title, value, onPress, onClear, disabled }: Props) {
  // The spoken label joins title and value, as in 'Title: value'; the filter leaves out the colon
  // while there is no value.
  return (
    <View style={[styles.row, disabled && styles.disabled]}>
      <PressableArea
        accessibilityLabel={[title, value].filter(Boolean).join(': ')}
        disabled={disabled}
        onPress={onPress}
        style={styles.choice}
      >
        <Icon name={icon} size={Dimensions.iconNormal} color={Colors.primaryColor} />
        {value ? (
          <View style={styles.text}>
            <AppText isDetail>{title}</AppText>
            <AppText numberOfLines={1} isStrong>
              {value}
            </AppText>
          </View>
        ) : (
          <AppText style={[styles.text, styles.title]}>
            {title}
            <RequiredStar />
          </AppText>
        )}
      </PressableArea>
      {!!value && onClear && (
        <ButtonIcon
          accessibilityLabel={`${translate('label_clear_text')}: ${title}`}
          icon={{ name: 'close_round', size: Dimensions.iconSmall, color: Colors.gray }}
          disabled={disabled}
          onPress={onClear}
          style={styles.clear}
        />
      )}
    </View>
  );
}

/**
 * The button for clearing is as high as the least height of the choice, 56, so both fill the line.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    borderBottomWidth: 1,
    borderColor: Colors.separator,
  },
  disabled: { opacity: 0.5, backgroundColor: '#cccccc2f' },
  choice: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Dimensions.paddingDefault,
    minHeight: 56,
  },
  text: { flex: 1 },
  title: { color: Colors.gray },
  clear: { width: 44, height: 56 },
});
