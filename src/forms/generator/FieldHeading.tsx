/*
 * Draws a field's translated label with an optional second line, and makes the style for headings
 * above several fields. FieldFrame puts the heading with a single input; AdvanceInformationField
 * combines it with headingStyle.
 */
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import type { FormFieldDefinition, LabelStyle } from '@/core/records/form';
import { translate } from '@/core/texts/translation';
import { Fonts } from '@/core/theme/fonts';
import { textOfWidth } from '@/core/theme/screen';
import { FieldLabel } from '@/ui/fields/FieldLabel';
import { fieldStyles } from '@/ui/fields/fieldStyles';
import { AppText } from '@/ui/text/AppText';

interface Props {
  field: FormFieldDefinition;
  required?: boolean;
  style?: StyleProp<TextStyle>;
}

/** A field's label with a small line below it. */
export function FieldHeading({ field, required, style }: Props) {
  // Without a label the second line is left out as well.
  if (!field.label) return null;
  return (
    <>
      <FieldLabel
        text={translate(field.label)}
        required={required}
        isBeside={field.labelPosition === 'left'}
        style={style}
      />
      {!!field.subContent && <AppText style={styles.subContent}>{translate(field.subContent)}</AppText>}
    </>
  );
}

/**
 * The base for headingStyle: 'big' makes it 1.3 times as large, and other sizes, or none, leave
 * it. Paddings there go through Number: '8' gives 8, while a missing or unreadable one gives NaN
 * and so 0.
 */
const TEXT_SIZE = textOfWidth(3.5);

/** The look of a heading above several fields. */
export const headingStyle = ({ bold, size, paddingTop, paddingBottom }: LabelStyle): StyleProp<TextStyle> => [
  fieldStyles.value,
  {
    paddingTop: Number(paddingTop) || 0,
    paddingBottom: Number(paddingBottom) || 0,
    fontSize: size === 'big' ? TEXT_SIZE * 1.3 : TEXT_SIZE,
  },
  bold && styles.bold,
];

const styles = StyleSheet.create({
  subContent: { fontSize: textOfWidth(3) },
  bold: { fontFamily: Fonts.KoHo_Bold },
});
