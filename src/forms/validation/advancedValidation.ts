import type { RemoteParameters } from '@/core/airline/parameters';
import { AdvancedFormValidationProcessor } from '@/core/constants/enums';
import { getParam } from '@/core/facade';
import type { AdvancedValidationRule, FormFieldDefinition } from '@/core/records/form';
import type { SelectedFlight } from '@/state/booking/types';
import { isRequired } from '../definition';

/** What the rules of a passenger's form depend on. */
export interface FormConditions {
  isPrimaryPax?: boolean;
  /** The flights of the trip, in their order. */
  flights?: readonly Pick<SelectedFlight, 'flight'>[];
  /** "YYYY-MM-DD": the day from which ages may count. */
  departureDate?: string | null;
  /** Whether the flights are booked, and everybody's age has been judged: who has grown older since flies back all the same. */
  isBooked?: boolean;
  /** Whether a value comes from the traveller's account: what the app itself has filled in isn't judged. */
  isKnown?: (field: string, value: unknown) => boolean;
}

const aircraftModels = ({ flights = [] }: FormConditions) =>
  flights.flatMap(({ flight }) => flight.flights).flatMap(({ aircraftModel }) => aircraftModel?.name ?? []);

/** What holds in place of the field's own `required` and pattern; nothing when the rule says nothing. */
function mapAdvancedValidation(
  rule: AdvancedValidationRule | null | undefined,
  conditions: FormConditions | null | undefined,
) {
  if (!rule?.validation || !rule.lookupParameterKey || !conditions?.flights?.length) return undefined;
  if (rule.processor !== AdvancedFormValidationProcessor.AircraftModel) return undefined;
  const listed: unknown = getParam(rule.lookupParameterKey as keyof RemoteParameters);
  const flown = aircraftModels(conditions);
  if (!Array.isArray(listed) || flown.length === 0) return undefined;
  const { passed, notPassed } = rule.validation;
  return listed.some((name) => flown.includes(name)) ? passed : notPassed;
}

/** Whether a value must be given, and the pattern it must match, for this passenger on these flights. */
export function textRules(field: FormFieldDefinition, conditions: FormConditions = {}) {
  const advanced = mapAdvancedValidation(field.advancedValidation, conditions);
  if (advanced && Object.keys(advanced).length > 0) {
    return { ...advanced, required: Boolean(advanced.required) };
  }
  return { required: isRequired(field, conditions.isPrimaryPax), regex: field.validationRegex };
}
