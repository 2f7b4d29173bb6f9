/*
 * Puts each set of offers for the way back into a round trip and into a multi-city trip, since the
 * two keep flights and offers in different places of the state, and expects the same answer from
 * both. The way out has its matching offers in every case, so the way back alone decides.
 */
import { expect, test } from 'vitest';
import { BookingType } from '@/core/trips';
import type { AncillaryGroups } from '@/state/service/types';
import { createAppStore } from '@/state/store';
import { holdsOffersOfFares } from './serviceOffers';

type State = Parameters<typeof holdsOffersOfFares>[0];

/**
 * Without a key the field is left out altogether, so `offersFor()` is an answer that belongs to no
 * fare, unlike `undefined`, where no answer has come.
 */
const offersFor = (...bookingKey: string[]): AncillaryGroups => ({
  categories: {},
  defaultChooseBaggage: [],
  ...(bookingKey.length && { bookingKey }),
});

test.each([
  ['still on their way', undefined, false],
  ['none at all', offersFor(), false],
  ['those of another fare', offersFor('other'), false],
  ['those of the chosen fare', offersFor('back'), true],
])('with offers for the way back that are %s', (_, arrivalFlight, canStay) => {
  const flight = (bookingKey: string) => ({ key: bookingKey, fareOption: { bookingKey } });
  const { booking, service } = createAppStore({ effects: [] }).getState();
  const trip = {
    booking: {
      ...booking,
      type: BookingType.RoundTrip,
      departureFlight: flight('out'),
      arrivalFlight: flight('back'),
    },
    service: { ...service, ancillary: { departureFlight: offersFor('out'), arrivalFlight } },
  } as unknown as State;
  // Offers still on their way add no entry here, so two flights then face a list of one.
  const multiCity = {
    booking: {
      ...booking,
      type: BookingType.MultiCity,
      multiCityBooking: { selectedFlights: [flight('out'), flight('back')] },
    },
    service: {
      ...service,
      multiCityBooking: {
        ...service.multiCityBooking,
        ancillaries: [offersFor('out'), arrivalFlight].flatMap((ancillaries) =>
          ancillaries ? [{ ancillaries }] : [],
        ),
      },
    },
  } as unknown as State;
  for (const state of [trip, multiCity]) {
    expect(holdsOffersOfFares(state)).toBe(canStay);
  }
});
