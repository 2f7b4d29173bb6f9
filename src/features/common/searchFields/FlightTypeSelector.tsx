/*
 * Draws the kinds of trip as a single choice in one of four looks. The radio look is left to
 * RadioButtonFrom, while the other three share one row of pressable entries that differ only in
 * styles and theme colors. The component holds no selection itself: the caller passes the selected
 * value and must update it after onChoose for the mark to move.
 */
import { StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { textOfWidth } from '@/core/theme/screen';
import type { FlightType } from '@/core/trips';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { RadioButtonFrom } from '@/ui/fields/RadioButtonFrom';
import { AppText } from '@/ui/text/AppText';

interface Props {
  /** The kinds of trip, with translated labels. */
  typeFlights: readonly FlightType[];
  selectedType: FlightType['value'];
  /**
   * Receives the whole entry, not just its value. In the row looks it is also called when the
   * entry already selected is pressed.
   */
  onChoose: (type: FlightType) => void;
  variant?: 'text' | 'radio' | 'outlined' | 'underlined';
}

/** The choice between kinds of trip, in the look that the theme asks for. */
export function FlightTypeSelector({ typeFlights, selectedType, onChoose, variant = 'text' }: Props) {
  if (variant === 'radio') {
    // The radio colors have a shape of their own, without the active and inactive sets that the
    // other looks read, which is why this branch returns early.
    const { borderColor, checkedColor, textColor } = Colors.flightTypesRadio.radio;
    return (
      <RadioButtonFrom
        label={translate('kind_of_trip')}
        data={typeFlights}
        initSelect={typeFlights.findIndex(({ value }) => value === selectedType)}
        onPress={onChoose}
        borderColor={borderColor}
        borderColorActive={checkedColor}
        colorDot={checkedColor}
        styleLabel={{ color: textColor }}
      />
    );
  }

  // With radio handled above, the variant is one of the three remaining names and serves directly
  // as the key into the theme. A new look therefore needs an entry there with both an active and
  // an inactive set.
  const colors = Colors.flightTypesRadio[variant];
  return (
    <View
      accessibilityRole="radiogroup"
      accessibilityLabel={translate('kind_of_trip')}
      style={[styles.row, variant === 'outlined' && styles.frame]}
    >
      {typeFlights.map((type) => {
        const isSelected = type.value === selectedType;
        // The text color is taken out because it belongs on the label; the rest goes onto the
        // pressable area. It is applied last there, so a theme value overrides the entry's own
        // styles, including the underline's width of 3 or 1.
        const { textColor, ...look } = isSelected ? colors.active : colors.inactive;
        return (
          <PressableArea
            key={type.value}
            accessibilityRole="radio"
            aria-checked={isSelected}
            onPress={() => onChoose(type)}
            style={[
              styles.entry,
              variant !== 'text' && styles.cell,
              variant === 'underlined' && { borderBottomWidth: isSelected ? 3 : 1 },
              look,
            ]}
          >
            <AppText
              style={[styles.label, { color: textColor }, isSelected && { fontFamily: Fonts.KoHo_SemiBold }]}
            >
              {type.label}
            </AppText>
          </PressableArea>
        );
      })}
    </View>
  );
}

/**
 * The frame hides overflow so that the cells' backgrounds don't cover its rounded corners. Cells
 * share the row equally, whereas entries of the text look are only as wide as their label and
 * padding.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  frame: {
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Dimensions.borderRadius,
    overflow: 'hidden',
  },
  entry: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: Dimensions.paddingDefault,
  },
  cell: { flex: 1 },
  label: { fontSize: textOfWidth(4) },
});
