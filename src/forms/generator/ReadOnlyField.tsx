/*
 * Decides whether a form field shows as text instead of an input, and draws that text as a titled
 * row. Both steps read the same table, contents, keyed by input type: isShownReadOnly asks whether
 * a type is listed there, and ReadOnlyField uses its function to turn the watched value into text.
 * A further kind of read-only field therefore needs an entry in that table.
 */
import { get, useWatch } from 'react-hook-form';
import { StyleSheet } from 'react-native';
import { App } from '@/core/airline/app';
import { mapCountry } from '@/core/constants/countries';
import { InputType } from '@/core/constants/inputType';
import { parseDate, toDay, writtenDay } from '@/core/dates';
import { getTranslateProvince } from '@/core/texts/provinceNames';
import { textOr, translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Fonts } from '@/core/theme/fonts';
import { percentOfHeight } from '@/core/theme/screen';
import { InfoRow } from '@/ui/InfoRow';
import type { FieldProps } from './formField';

/**
 * The country code matters to provinces alone; the other entries ignore it.
 */
type Content = (value: unknown, countryCode: string | undefined) => unknown;

const plain: Content = (value) => value;

/** A choice as its list calls it. */
const chosenFrom =
  (choices: () => readonly { value: string; label: string }[]): Content =>
  (value) => {
    const chosen = choices().find((choice) => choice.value === value);
    // A value that the list doesn't hold is shown as it is stored.
    return (chosen && textOr(chosen.label, chosen.value)) || value;
  };

const written: Content = (value) => {
  // A missing value becomes an empty text for the parser, and what can't be parsed is returned
  // unchanged.
  const date = parseDate(String(value ?? ''), App.defaultDateFormat);
  return date ? writtenDay(toDay(date)) : value;
};

/** How these kinds of fields show their value when nobody edits it. The others always show their input. */
const contents: Record<string, Content | undefined> = {
  [InputType.Text]: plain,
  [InputType.TextValidationApi]: plain,
  [InputType.Title]: chosenFrom(() => App.titles),
  [InputType.Gender]: chosenFrom(() => App.genders),
  [InputType.DateOfBirth]: written,
  [InputType.Phone]: plain,
  // With no country chosen, get gives undefined, which ReadOnlyField turns into an empty text.
  [InputType.NationCountry]: (country) => get(country, 'code'),
  [InputType.Country]: (country) =>
    translate(mapCountry[String(get(country, 'code'))]) || get(country, 'name'),
  [InputType.Province]: (province, countryCode) =>
    getTranslateProvince(get(province, 'code'), countryCode) || get(province, 'name'),
};

/**
 * Only an explicit false stops editing for the whole form; with isEditing left out, a field is
 * still read-only if it is disabledInEditMode.
 */
export const isShownReadOnly = ({ field, form }: FieldProps) =>
  (form.isEditing === false || Boolean(field.disabledInEditMode)) &&
  Object.hasOwn(contents, field.inputType ?? '');

export function ReadOnlyField({ name, field, form }: FieldProps) {
  const value: unknown = useWatch({ control: form.control, name });
  const countryCode = useWatch({ control: form.control, name: `${field.countryDataKey}.code` });
  const content = contents[field.inputType ?? '']?.(value, countryCode);
  return (
    <InfoRow
      title={`${translate(field.label || field.placeholder)}:`}
      content={String(content ?? '')}
      numberOfLinesTitle={1}
      styleContainer={styles.row}
      textTitleStyle={styles.title}
      textContentStyle={styles.content}
    />
  );
}

const styles = StyleSheet.create({
  row: { paddingVertical: percentOfHeight(1) },
  title: { maxWidth: '40%', marginRight: '2%', color: Colors.gray },
  content: { flex: 1, color: Colors.txtMainColor, fontFamily: Fonts.KoHo_SemiBold },
});
