import { delay } from 'es-toolkit';
import { App } from '@/core/airline/app';
import { PassengerCategory } from '@/core/constants/enums';
import { createFullName } from '@/core/text';
import { textOr } from '@/core/texts/translation';
import type { InvalidPassengerReport } from '@/features/common/invalidPassenger';
import type { AdultChoice } from '@/forms/generator/formField';
import type { PassengerFormData } from '@/state/booking/types';

export interface InfantLink {
  /** The position of the infant's form. */
  index: number;
  followAdult: number;
}

/** What a passenger's form does for the list that it stands in. */
export interface PassengerFormHandle {
  /** Checks the form and calls one of the two. */
  submitForm: (
    onValid: (values: PassengerFormData) => void,
    onInvalid: (report: InvalidPassengerReport) => void,
  ) => Promise<void>;
  /** Only adults with a name can be told apart, so only they are offered. */
  getAdultPassenger: () => AdultChoice | undefined;
  getInfantFollowAdult: () => InfantLink | undefined;
  reassignFollowAdultToInfant: (adult: number) => void;
  focusField: (field: string) => void;
  /** What the form holds, valid or not. */
  getCurrentFormValues: () => PassengerFormData;
}

const hasName = ({ name, surName }: PassengerFormData) => Boolean(name && surName);

const fullName = ({ name, middleName, surName }: PassengerFormData) =>
  createFullName(name, middleName, surName);

/** A passenger's name, or the position from 1 while there is none. */
export const nameOrPosition = (values: PassengerFormData, index: number) =>
  hasName(values) ? fullName(values) : String(index + 1);

export function adultChoice(values: PassengerFormData): AdultChoice | undefined {
  if (values.category !== PassengerCategory.Adult || !hasName(values)) return undefined;
  const title = App.titles.find(({ value }) => value === values.title);
  const name = [title && textOr(title.label, title.value), fullName(values)].join(' ').trim();
  return { label: name, value: values.keyFollow };
}

export interface SubmittedForms {
  valid: PassengerFormData[];
  invalid: InvalidPassengerReport[];
}

const LOOK_AGAIN_MS = 100;
const PATIENCE_MS = 5000;

/** Checks all forms, and waits for those that are still loading: nobody may be left behind. Nothing when that takes too long. */
export async function submitAll(
  forms: () => readonly PassengerFormHandle[],
  count: number,
  waited = 0,
): Promise<SubmittedForms | undefined> {
  const outcome = await submitForms(forms());
  if (outcome.valid.length + outcome.invalid.length >= count) return outcome;
  if (waited >= PATIENCE_MS) return undefined;
  await delay(LOOK_AGAIN_MS);
  return submitAll(forms, count, waited + LOOK_AGAIN_MS);
}

/** Checks one form after the other, so that the first passenger at fault is the first one named. */
async function submitForms(forms: readonly PassengerFormHandle[]): Promise<SubmittedForms> {
  const { valid, invalid }: SubmittedForms = { valid: [], invalid: [] };
  for (const form of forms) {
    await form.submitForm(
      (values) => valid.push(values),
      (report) => invalid.push(report),
    );
  }
  return { valid, invalid };
}
