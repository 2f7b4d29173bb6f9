/*
 * Describes the two framed fields that look up a booking: its code, where " ab12c " passes despite
 * blanks and small letters, and a surname.
 */
import { InputType } from '@/core/constants/inputType';
import type { FormDefinition } from '@/core/records/form';
import { fieldMaker, inCapitals, nameText, patterns } from './fields';

const framed = fieldMaker('box');

/** What finds a reservation. */
export const reservationLookup: FormDefinition = [
  {
    codeReservation: framed(InputType.Text, 'code_reservation', {
      ...inCapitals,
      validationRegex: patterns.reservationCode,
    }),
  },
  { lastName: framed(InputType.Text, 'surname', nameText) },
];
