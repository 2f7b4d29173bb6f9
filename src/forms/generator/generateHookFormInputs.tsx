/*
 * Draws a form from its definition. FormInputs picks the rows to show and joins the caller's props
 * with focus order and tooltip control in one form object, which it passes to a Field for each
 * cell. Field settles whether the cell is read-only, drawn by the screen's own input or drawn from
 * the table here. Inputs reach the tooltips and the next field through that form object alone.
 */
import { type ComponentType, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { InputType } from '@/core/constants/inputType';
import { percentOfHeight, percentOfWidth } from '@/core/theme/screen';
import { identity } from '@/platform/identity/identity';
import { activeRows } from '../definition';
import { AdvanceInformationField } from './AdvanceInformationField';
import { AirportField, FlyWithField, GenderField, TitleField, TravelDocumentTypeField } from './ChoiceFields';
import { DateField } from './DateField';
import { FieldHeading, headingStyle } from './FieldHeading';
import { FieldToolTips, type ToolTipHandle } from './FieldToolTips';
import type { DrawnForm, FieldProps, FormInputsProps } from './formField';
import { PhoneField } from './PhoneField';
import { CountryField, ProvinceField } from './PlaceFields';
import { isShownReadOnly, ReadOnlyField } from './ReadOnlyField';
import { ServiceRequestsField } from './ServiceRequestsField';
import { TextField } from './TextField';
import { TravelDocumentsField } from './TravelDocumentsField';

const HeadingField = ({ field, form }: FieldProps) => (
  <FieldHeading
    field={field}
    required={field.required}
    style={[headingStyle(field), form.styles?.labelStyle]}
  />
);

/** The input for each kind of field. A kind that only a newer version of the app knows stays empty. */
const inputs: Record<InputType, ComponentType<FieldProps>> = {
  [InputType.Text]: TextField,
  [InputType.TextValidationApi]: TextField,
  [InputType.Phone]: PhoneField,
  [InputType.Title]: TitleField,
  [InputType.Gender]: GenderField,
  [InputType.TravelDocumentType]: TravelDocumentTypeField,
  [InputType.DateOfBirth]: DateField,
  [InputType.Country]: CountryField,
  [InputType.NationCountry]: CountryField,
  [InputType.Province]: ProvinceField,
  [InputType.TravelDocuments]: TravelDocumentsField,
  [InputType.FlyWith]: FlyWithField,
  [InputType.Airport]: AirportField,
  [InputType.Label]: HeadingField,
  [InputType.ServiceRequest]: ServiceRequestsField,
  [InputType.Apis]: AdvanceInformationField,
};

/**
 * Decides which fields Enter can lead to. TextValidationApi is drawn by TextField too, but doesn't
 * count here, so it neither has a next field nor is one.
 */
const isTyped = (kind: string | undefined) => kind === InputType.Text || kind === InputType.Phone;

/** Draws a form after its definition. The screen owns the form's state and its submit. */
export const generateHookFormInputs = (props: FormInputsProps) => <FormInputs {...props} />;

function FormInputs(props: FormInputsProps) {
  const container = useRef<View>(null);
  const toolTips = useRef<ToolTipHandle>(null);
  // An empty row would still add a row gap, and its key would be an empty string.
  const rows = activeRows(props.formDefinition, props.isPrimaryPax).filter((row) => row.length > 0);
  // Headings take no entry, so one at the end doesn't stop the input before it from being the last
  // field.
  const fields = rows.flat().filter(({ field }) => field.inputType !== InputType.Label);
  const typed = fields.filter(({ field }) => isTyped(field.inputType)).map(({ name }) => name);
  const form: DrawnForm = {
    ...props,
    // The ref is read at the time of the call, because it is null until the tooltips are mounted.
    // Calls before that do nothing.
    showToolTip: (...field) => toolTips.current?.showToolTip(...field),
    hideToolTip: (name) => toolTips.current?.hideToolTip(name),
    // With typed fields a and b, a leads to b and b to undefined. The includes check matters:
    // indexOf gives -1 for a picker, and -1 + 1 would lead to the first field.
    nextFieldKey: (name) => (typed.includes(name) ? typed[typed.indexOf(name) + 1] : undefined),
    isLastField: (name) => fields.at(-1)?.name === name,
    drawInputs: generateHookFormInputs,
  };

  return (
    <View ref={container} style={[styles.form, props.styles?.formContainerStyle]}>
      {rows.map((row) => (
        <View key={row.map(({ name }) => name).join()} style={styles.row}>
          {row.map((cell) => (
            <View
              key={cell.name}
              style={[
                styles.cell,
                row.length > fieldsPerLine && styles.wholeLine,
                form.containerComponentStyle,
              ]}
            >
              <Field {...cell} form={form} />
            </View>
          ))}
        </View>
      ))}
      <FieldToolTips ref={toolTips} container={container} control={props.control} />
    </View>
  );
}

/** A third of a phone's width is too little for a name, so each gets a line of its own from the start. */
const fieldsPerLine = identity.isTablet ? 3 : 2;

function Field(props: FieldProps) {
  if (isShownReadOnly(props)) return <ReadOnlyField {...props} />;
  const kind = props.field.inputType ?? '';
  // The screen's own input goes first. The own-property check keeps a kind such as "constructor"
  // from finding something inherited; an unknown or absent kind gives false, and nothing is drawn.
  const Input = props.form.inputOf?.(kind) ?? (Object.hasOwn(inputs, kind) && inputs[kind as InputType]);
  return Input && <Input {...props} />;
}

/** The gap between rows, into which the name of a filled-in field reaches. */
const ROW_GAP = Math.max(8, percentOfHeight(1));

/**
 * Where two fields fit on a line, a row of two shares it through flex, while in a row of three
 * each cell gets wholeLine and wraps onto its own line.
 */
const styles = StyleSheet.create({
  form: { rowGap: ROW_GAP },
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: percentOfWidth(2), rowGap: ROW_GAP },
  cell: { flex: 1, minWidth: 0 },
  wholeLine: { minWidth: '100%' },
});
