/*
 * Puts one rule for check-in at a time into the shared `App` settings and asks for a booking of a
 * given agency. Managing the booking is asked about as well, to show that the rule of one flow
 * doesn't reach the other.
 */
import { afterEach, expect, test } from 'vitest';
import { App } from '../airline/app';
import { isReservationMmbAllowed, isReservationOciAllowed } from './agencies';
import type { Reservation } from './reservation';

const initial = App.featureControlledAgencies;
// The settings outlive a test, so each one puts back what stood there on loading.
afterEach(() => {
  App.featureControlledAgencies = initial;
});

const bookedBy = (iataNumber?: string) =>
  ({ bookingInformation: { agency: iataNumber ? { iataNumber } : undefined } }) as Reservation;
const list = (...numbers: string[]) => ({
  enabled: true,
  agencies: numbers.map((iataNumber) => ({ iataNumber })),
});

// A whitelist that is enabled but empty refuses agency 1, whereas a blacklist lets through whoever
// it doesn't name.
test.each([
  { what: 'a blacklisted agency', rule: { blacklist: list('1') }, agency: '1', allowed: false },
  { what: 'another agency', rule: { blacklist: list('1') }, agency: '2', allowed: true },
  { what: 'an empty whitelist', rule: { whitelist: list() }, agency: '1', allowed: false },
  { what: 'a whitelisted agency', rule: { whitelist: list('1') }, agency: '1', allowed: true },
  { what: 'no agency on a whitelist', rule: { whitelist: list('1') }, agency: undefined, allowed: false },
])('check-in with $what: $allowed', ({ rule, agency, allowed }) => {
  App.featureControlledAgencies = { enabled: true, oci: { enabled: true, ...rule } };
  expect(isReservationOciAllowed(bookedBy(agency))).toBe(allowed);
  // No `mmb` rule is set, and a flow without a rule is open.
  expect(isReservationMmbAllowed(bookedBy(agency))).toBe(true);
});
