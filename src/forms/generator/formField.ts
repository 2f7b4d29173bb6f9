import { isEqual } from 'es-toolkit';
import type { ComponentType, ReactNode, RefObject } from 'react';
import { type FieldValues, type UseFormReturn, useController } from 'react-hook-form';
import type { StyleProp, TextStyle, View, ViewStyle } from 'react-native';
import { InputType } from '@/core/constants/inputType';
import type { FormDefinition, FormFieldDefinition } from '@/core/records/form';
import type { CityPairRouteTypeIdentifier } from '@/core/records/reference';
import type { ServiceRequest } from '@/core/records/serviceRequests';
import { format, hasOtherLetters, trimUnicode } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { percentOfWidth } from '@/core/theme/screen';
import type { ValidityLook } from '@/ui/fields/fieldStyles';
import { type FormField, isPlain, isRequired } from '../definition';
import type { FormConditions } from '../validation/advancedValidation';
import { textHints } from './textHints';

/** An adult whom an infant can travel with. */
export interface AdultChoice {
  label: string;
  /** The adult's `keyFollow`: the position among the passengers, 0 for the first. */
  value: number;
}

interface FormStyles {
  inputStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  placeholderStyle?: StyleProp<TextStyle>;
  labelStyle?: StyleProp<TextStyle>;
  formContainerStyle?: StyleProp<ViewStyle>;
}

export type FormOperations = Pick<
  UseFormReturn<FieldValues>,
  'control' | 'getValues' | 'setValue' | 'setFocus'
>;

export interface FormInputsProps extends FormOperations {
  /** Without one there is nothing to fill in. */
  formDefinition: FormDefinition | undefined;
  /** After a first try to submit, empty fields show what they miss. */
  submitCount: number;
  /** false shows the values only. */
  isEditing?: boolean;
  /** Left out where a form isn't one of several passengers' forms. */
  isPrimaryPax?: boolean;
  /** "YYYY-MM-DD": ages may count from this day. */
  departureDate?: string | null;
  /** What the rules of some fields depend on. */
  customProcessorData?: FormConditions;
  onValueChanged?: (key: string, value: unknown) => void;
  /** Enter in the last field. */
  onSubmit?: () => void;
  /** The adults whom an infant can fly with; `getAdultList` brings them up to date. */
  adultList?: readonly AdultChoice[];
  getAdultList?: () => void;
  checkInfantFollowAdult?: (adult: number) => void;
  serviceRequests?: readonly ServiceRequest[];
  /** Inputs in place of the usual ones, by kind. */
  inputOf?: (kind: string) => ComponentType<FieldProps>;
  /** Route type of the booked city pair. */
  routeTypeIdentifier?: CityPairRouteTypeIdentifier | null;
  styles?: FormStyles;
  containerComponentStyle?: StyleProp<ViewStyle>;
}

/** What the fields of one drawn form share. */
export interface DrawnForm extends FormInputsProps {
  /** The text field that the return key leads to. */
  nextFieldKey: (key: string) => string | undefined;
  /** After it there is nothing more to fill in. */
  isLastField: (key: string) => boolean;
  showToolTip: (key: string, toolTip: FormFieldDefinition['toolTip'], anchor: RefObject<View | null>) => void;
  hideToolTip: (key: string) => void;
  /** Draws a form inside this one. */
  drawInputs: (props: FormInputsProps) => ReactNode;
}

export interface FieldProps extends FormField {
  form: DrawnForm;
}

/** Inputs that draw their label themselves. */
export const isSelfLabelled = ({ inputType }: FormFieldDefinition) =>
  inputType === InputType.Text || inputType === InputType.TextValidationApi;

/** One line or frame for both the label and the input beside or below it. */
export const isMarkedWhole = (field: FormFieldDefinition) =>
  !isSelfLabelled(field) &&
  (field.validationBorderStyle === 'box'
    ? !!field.label
    : field.validationBorderStyle === 'line' && field.labelPosition === 'left');

function lookOf(field: FormFieldDefinition): ValidityLook | undefined {
  if (!field.validationBorderStyle || isMarkedWhole(field)) return undefined;
  return field.validationBorderStyle === 'box' ? 'validBorder' : 'line';
}

export const isBlank = (value: unknown) =>
  value === undefined ||
  value === null ||
  value === false ||
  value === '' ||
  value === -1 ||
  isEqual(value, []);

/** An input with a frame, which lies on the frame around it: the red one of an invalid field covers that. */
const framed: ViewStyle = {
  width: 'auto',
  margin: -1,
  paddingHorizontal: percentOfWidth(3),
  borderRadius: Dimensions.borderRadius,
};

/** Whether a text has signs that no ticket carries, as in "A/L". */
const hasOtherSigns = (text: string) => /[^a-z ,.'-]/i.test(trimUnicode(text));

function whatIsWrong(name: string, field: FormFieldDefinition, value: unknown): string {
  const { maxLength, errorMessage } = field;
  const { missing, invalid, autoComplete } = textHints(name);
  const isNoName = missing && !/\p{L}/u.test(String(value));
  if (isBlank(value) || isNoName) return translate(missing ?? 'input_required');
  if (maxLength && String(value).length > maxLength) return format(translate('label_too_long'), maxLength);
  const isForeign = autoComplete?.endsWith('-name') ? hasOtherSigns : hasOtherLetters;
  if (isPlain({ name, field }) && isForeign(String(value))) return translate('label_latin_letters');
  return translate(errorMessage || invalid || 'label_check_entry');
}

/** Binds a field to its value in the form, and says how it shows its state. */
export function useFormField({ name, field, form }: FieldProps) {
  const {
    field: { value, onChange, onBlur, ref },
    fieldState,
  } = useController({ name, control: form.control });
  const wasSubmitted = form.submitCount > 0;

  return {
    value,
    ref,
    onBlur,
    required: isRequired(field, form.isPrimaryPax),
    inputStyle: [field.validationBorderStyle === 'box' && framed, form.styles?.inputStyle],
    // What is still empty isn't wrong before the traveller tries to go on.
    error: fieldState.error &&
      (wasSubmitted || !isBlank(value)) && { message: whatIsWrong(name, field, value) },
    /** Fields also report what they were given; that is no change. */
    write(next: unknown) {
      if (!isEqual(next ?? '', value ?? '')) {
        onChange(next ?? null);
        // Until a field was left, the library keeps its first verdict, and nobody leaves a list or a date.
        if (fieldState.error) onBlur();
      }
      form.onValueChanged?.(name, next);
    },
    shared: {
      placeholder: translate(field.placeholder) || undefined,
      label: translate(field.label) || undefined,
      forceValid: wasSubmitted,
      emptyAble: !field.required || !wasSubmitted,
      typeInput: lookOf(field),
    },
  };
}

export type BoundField = ReturnType<typeof useFormField>;
