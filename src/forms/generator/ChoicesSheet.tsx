/*
 * Draws a field that shows its chosen labels and opens a sheet with checkable rows. It keeps no
 * selection of its own: isChosen answers for each key, onPress reports a tap, and a check mark
 * changes when the caller renders again with a new answer. FieldTrigger is the closed look, which
 * ChoicesSheet hands to the sheet as its base together with the function that opens it.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { CheckCircle } from '@/ui/fields/CheckCircle';
import { fieldStyles, validityBorder } from '@/ui/fields/fieldStyles';
import { Icon } from '@/ui/pictures/Icon';
import { BootSheet } from '@/ui/sheets/BootSheet';
import { AppText } from '@/ui/text/AppText';
import type { BoundField } from './formField';

/**
 * The key must be unique across all groups, not just within one: isChosen and onPress learn
 * nothing else, so a key found in two groups would be checked in both and its label listed twice.
 */
interface Choice {
  key: string;
  label: string;
}

/**
 * The title is also the group's React key, with '' for a missing one, so titles should differ and
 * one group at most can go without.
 */
interface ChoiceGroup {
  title?: string;
  choices: readonly Choice[];
}

/**
 * isChosen runs for every choice at each render, and again for the rows of the open sheet, so it
 * should be quick. onPress gets the same call for checking and unchecking; the caller decides
 * which it is.
 */
interface Props {
  bound: BoundField;
  icon?: string;
  groups: readonly ChoiceGroup[];
  isChosen: (key: string) => boolean;
  onPress: (key: string) => void;
}

/** Shows what is chosen and opens the list of all that can be. */
export function ChoicesSheet({ bound, icon, groups, isChosen, onPress }: Props) {
  // The chosen labels stand in the order of the groups, not of the taps: with the groups [a, b]
  // and [c], choosing c and then a shows a, c.
  const { placeholder, label } = bound.shared;
  const chosen = groups.flatMap(({ choices }) => choices.filter(({ key }) => isChosen(key)));

  // Each tap is reported at once, so nothing waits for the confirm button. The note that nothing
  // is offered also appears when there are no groups, since `every` is true for an empty list.
  return (
    <BootSheet
      coverScreen
      title={label || placeholder}
      titleBtn={translate('confirm')}
      renderBase={(open) => (
        <FieldTrigger bound={bound} icon={icon} texts={chosen.map((choice) => choice.label)} onPress={open} />
      )}
      renderContent={() => (
        <ScrollView style={styles.list}>
          {groups.every(({ choices }) => !choices.length) && (
            <AppText style={styles.row}>{translate('label_nothing_offered')}</AppText>
          )}
          {groups.map(({ title, choices }) => (
            <View key={title ?? ''}>
              {!!title && (
                <AppText accessibilityRole="header" style={styles.title}>
                  {title}
                </AppText>
              )}
              {choices.map((choice) => (
                <PressableArea
                  key={choice.key}
                  accessibilityRole="checkbox"
                  accessibilityLabel={choice.label}
                  aria-checked={isChosen(choice.key)}
                  onPress={() => onPress(choice.key)}
                  style={styles.row}
                >
                  <CheckCircle isChecked={isChosen(choice.key)} />
                  <AppText style={styles.text}>{choice.label}</AppText>
                </PressableArea>
              ))}
            </View>
          ))}
        </ScrollView>
      )}
    />
  );
}

/**
 * The texts serve as React keys and should differ from each other. They are read out after the
 * field's name: 'Meals' with 'Vegan' and 'Halal' becomes 'Meals: Vegan, Halal', and 'Meals' alone
 * while nothing is chosen.
 */
interface TriggerProps {
  /**
   * Its error colours the border, and its ref lands on the pressable area, which stands in for a
   * text input here.
   */
  bound: BoundField;
  icon?: string;
  /** What is chosen, one below the other. */
  texts: readonly string[];
  /** Two of them share a line. */
  isShort?: boolean;
  onPress: () => void;
}

/** The look of a field whose choices open in a sheet. */
export const FieldTrigger = ({ bound, icon, texts, isShort, onPress }: TriggerProps) => (
  <PressableArea
    ref={bound.ref}
    accessibilityLabel={[bound.shared.placeholder || bound.shared.label, texts.join(', ')]
      .filter(Boolean)
      .join(': ')}
    onPress={onPress}
    style={[styles.trigger, validityBorder(bound.shared.typeInput, !bound.error), bound.inputStyle]}
  >
    {icon && <Icon name={icon} size={Dimensions.iconNormal} color={Colors.primaryColor} />}
    <View style={styles.text}>
      {texts.length === 0 && (
        <AppText style={fieldStyles.placeholder}>
          {bound.shared.placeholder}
          {bound.required && <AppText style={fieldStyles.required}> *</AppText>}
        </AppText>
      )}
      {texts.map((text) => (
        <AppText key={text} style={fieldStyles.value}>
          {text}
        </AppText>
      ))}
    </View>
    {!isShort && <Icon name="arrow_drop_down" size={20} color={Colors.gray} />}
  </PressableArea>
);

/**
 * Heights are minimums, so that several chosen texts or an enlarged font make the field grow.
 * `text` takes the width left over, which keeps the arrow at the edge.
 */
const styles = StyleSheet.create({
  trigger: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingVertical: 4,
  },
  text: { flex: 1 },
  list: { width: '100%' },
  title: {
    paddingHorizontal: Dimensions.paddingDefault,
    paddingTop: Dimensions.paddingMedium,
    paddingBottom: 8,
    fontFamily: Fonts.KoHo_Bold,
    fontSize: Dimensions.textMedium,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Dimensions.paddingDefault,
    minHeight: 56,
    paddingHorizontal: Dimensions.paddingDefault,
    borderBottomWidth: 1,
    borderBottomColor: Colors.separator,
    backgroundColor: Colors.whiteColor,
  },
});
