/*
 * Builds the yup schema of a preference form from its definition. preferenceRules walks the fields
 * of the sections, ruleOf picks a rule by input type, and objectRule turns the tree they are
 * gathered in into nested object schemas. The hook keeps the result until the definition changes;
 * without a definition the schema has no rules.
 */
import { useMemo } from 'react';
import { get, set } from 'react-hook-form';
import { type AnySchema, bool, mixed, type ObjectSchema } from 'yup';
import { InputType } from '@/core/constants/inputType';
import type { FormFieldDefinition } from '@/core/records/form';
import type { PreferenceFormInputsDefinition } from '@/core/records/preferenceForm';
import { isBlank } from '../generator/formField';
import { objectRule, type RuleTree, textRule } from '../validation/formConfig';
import { type AirportPairField, formSections } from './formSections';

/** Both airports, each with its code. */
function pairRule({ required, departureInputKey, arrivalInputKey }: AirportPairField) {
  // Without both keys there are no paths to look under, so the pair gets no rule.
  if (!departureInputKey || !arrivalInputKey) return undefined;
  // With the keys 'from' and 'to' this looks at 'from.code' and 'to.code'. get gives undefined
  // where a step is missing, so a null pair doesn't throw.
  const isChosen = (pair: unknown) =>
    [departureInputKey, arrivalInputKey].every((end) => !isBlank(get(pair, `${end}.code`)));
  return mixed()
    .nullable()
    .test('pair', 'input_required', (pair) => !required || isChosen(pair));
}

const choiceRule = ({ required }: FormFieldDefinition) =>
  mixed()
    .nullable()
    .test('choice', 'input_required', (choice) => !required || !isBlank(choice));

function ruleOf(field: FormFieldDefinition): AnySchema | undefined {
  const { inputType, required = false, validationRegex: regex } = field;
  switch (inputType) {
    case InputType.Text:
    case 'timePicker':
    case InputType.Title:
    case InputType.Gender:
    case InputType.DateOfBirth: {
      const rule = textRule(field, { required, regex });
      return field.keyboardType === 'email-address' ? rule.email() : rule;
    }
    case 'cityPairPicker':
      return pairRule(field);
    case 'seatZoneSelector':
    case 'ancillariesSelector':
    case 'serviceRequestsPicker':
    case InputType.Country:
    case InputType.Province:
      return choiceRule(field);
    case 'checkbox':
      return required ? bool().required() : bool().nullable();
    default:
      // preferenceRules leaves such a field out of the tree, and its value goes unjudged.
      return undefined;
  }
}

export function preferenceRules(definition: PreferenceFormInputsDefinition): ObjectSchema<object> {
  const rules: RuleTree = {};
  for (const row of formSections(definition).flatMap(({ rows }) => rows)) {
    for (const [name, field] of Object.entries(row)) {
      const rule = ruleOf(field);
      // set reads dots in the name as levels: 'contact.phone' becomes { contact: { phone: rule }
      // }, which matches the nesting of the values.
      if (rule) set(rules, name, rule);
    }
  }
  return objectRule(rules);
}

/** The rules of a preference profile's form, after its definition. */
export const useGenerateFormValidationSchema = ({
  formInputDefinition,
}: {
  formInputDefinition: PreferenceFormInputsDefinition | undefined;
}) => useMemo(() => preferenceRules(formInputDefinition ?? {}), [formInputDefinition]);
