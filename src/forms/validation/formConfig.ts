import { set } from 'react-hook-form';
import { type AnySchema, array, isSchema, lazy, mixed, type ObjectSchema, object, string } from 'yup';
import { App } from '@/core/airline/app';
import { InputType } from '@/core/constants/inputType';
import { parseDate } from '@/core/dates';
import { createRegex } from '@/core/patterns';
import type { FormDefinition, FormFieldDefinition } from '@/core/records/form';
import type { TravelDocument } from '@/core/records/travelDocuments';
import { saysNothing } from '@/core/shapes';
import { isWithin } from '@/ui/fields/dateWheels';
import { activeRows } from '../definition';
import { dateLimits } from '../generator/dateLimits';
import { type FormConditions, textRules } from './advancedValidation';
import { checkOnline } from './onlineCheck';

type Values = Record<string, unknown>;

/** The rules by the paths of their values. */
export interface RuleTree {
  [key: string]: AnySchema | RuleTree;
}

const NO_ADULT = '-1';

export const objectRule = (rules: RuleTree): ObjectSchema<Values> =>
  object(
    Object.fromEntries(
      Object.entries(rules).map(([key, node]) => [
        key,
        isSchema(node) ? (node as AnySchema) : objectRule(node as RuleTree),
      ]),
    ),
  );

/** Anything may be chosen, but the empty text that a form starts with is no choice. */
const choiceRule = (required: boolean) =>
  required
    ? mixed()
        .transform((value) => (value === '' ? undefined : value))
        .required()
    : mixed().nullable();

export function textRule(
  field: FormFieldDefinition,
  { required, regex }: { required: boolean; regex?: string },
) {
  const pattern = regex ? createRegex(regex) : undefined;
  let rule = string().nullable();
  if (required) rule = rule.required();
  // A search always starts at the front; a match of a pattern with the global flag wouldn't.
  if (pattern) {
    rule = rule.test('pattern', 'REGEX_NOT_MATCHED', (value) => !value || value.search(pattern) >= 0);
  }
  const { minLength = 0, maxLength = 0 } = field;
  // A field that may be left out isn't too short when it is empty.
  if (minLength > 0) rule = rule.test('min', (value) => !value || value.length >= minLength);
  if (maxLength > 0) rule = rule.max(maxLength);
  return rule;
}

/** An age or a passport that does for one flight may not do for another. */
function fitsFlight(
  value: string | null | undefined,
  { calendarRestrictions }: FormFieldDefinition,
  conditions: FormConditions,
): boolean {
  const { departureDate, isBooked } = conditions;
  const isAge = Boolean(calendarRestrictions?.max);
  if (isBooked && isAge) return true;
  const date = parseDate(value, App.defaultDateFormat)?.toDate();
  return (
    !date || !departureDate || isWithin(date, dateLimits(calendarRestrictions, departureDate, conditions))
  );
}

/** Each document is checked by the fields of its type; one of an unknown type holds whatever it likes. */
const documentsRule = (
  { documentType }: FormFieldDefinition,
  { departureDate, flights, isBooked }: FormConditions,
) =>
  array().of(
    lazy((document: TravelDocument | undefined) => {
      const definition = documentType?.[document?.travelDocumentType?.value ?? ''];
      return definition
        ? generateFormConfig(definition, {}, { departureDate, flights, isBooked }).validationSchema
        : mixed().nullable();
    }),
  );

const onlineRule = (name: string, field: FormFieldDefinition, { isKnown }: FormConditions) =>
  string()
    .nullable()
    .test(
      'CheckTextValidationApi',
      'TextValidationApi invalid',
      // An account knows as little of an empty field as its traveller has entered there.
      (value, { parent }) =>
        (!saysNothing(value) && isKnown?.(name, value)) || checkOnline(name, field, value, parent),
    );

function ruleOf(name: string, field: FormFieldDefinition, conditions: FormConditions): AnySchema {
  const rules = textRules(field, conditions);
  switch (field.inputType) {
    case InputType.Country:
    case InputType.Province:
    case InputType.NationCountry:
    case InputType.TravelDocumentType:
      return choiceRule(rules.required);
    case InputType.ServiceRequest:
    case InputType.Apis:
      return rules.required ? mixed().required() : mixed().nullable();
    case InputType.TravelDocuments:
      return documentsRule(field, conditions);
    case InputType.DateOfBirth:
      return textRule(field, rules).test('range', (value) => fitsFlight(value, field, conditions));
    case InputType.TextValidationApi:
      return onlineRule(name, field, conditions);
    case InputType.FlyWith:
      return rules.required ? textRule(field, rules).notOneOf([NO_ADULT]) : textRule(field, rules);
    default:
      return textRule(field, rules);
  }
}

const emptyValue = ({ inputType }: FormFieldDefinition) =>
  inputType === InputType.TravelDocuments ? [] : '';

export interface FormConfig {
  initialValues: Values;
  validationSchema: ObjectSchema<Values>;
  enableReinitialize: true;
}

/** What the form library needs to know of a form: what it starts with, and what makes it valid. */
export function generateFormConfig(
  definition: FormDefinition = [],
  initialValues: Values = {},
  conditions: FormConditions = {},
): FormConfig {
  const builtValues: Values = {};
  const rules: RuleTree = {};
  const fields = activeRows(definition, conditions.isPrimaryPax).flat();
  for (const { name, field } of fields.filter(({ field }) => field.inputType !== InputType.Label)) {
    set(builtValues, name, field.defaultValue || emptyValue(field));
    set(rules, name, ruleOf(name, field, conditions));
  }
  return {
    initialValues: { ...builtValues, ...initialValues },
    validationSchema: objectRule(rules),
    enableReinitialize: true,
  };
}
