import { type AncillaryOption, ancillaryOption } from '@/core/records/services';
import { onLookUp, onRequest, tellAskerAnd } from '../effects';
import { callForRecords, getPatiently, path } from '../http';
import { trackLatest, whileWanted } from '../latest';
import type { RootState } from '../rootState';
import {
  fetchMultiCityBookingAncillaries,
  fetchMultiCityBookingAncillariesFailed,
  fetchMultiCityBookingAncillariesMMB,
  fetchMultiCityBookingAncillariesOk,
  get_ancillary_fail,
  get_ancillary_ok,
  getAncillary,
  getAncillaryMMB,
} from './actions';
import { groupAncillaries } from './ancillaryGroups';
import { flightsOfFare } from './ownFlights';
import type { MultiCityLegAncillaries, TripKey } from './types';

interface OfferKeys {
  bookingKey: string;
  /** The reservation, where services are wanted for a journey that is already booked. */
  reservationKey?: string;
}

const optionsOf = ({ bookingKey, reservationKey }: OfferKeys) =>
  getPatiently('/mobile/ancillaryOptions', { bookingKey, reservationKey });

type Offer = Parameters<typeof groupAncillaries>[1] & { defaultBaggage?: boolean };

/** The extras of an offer by category, with the fare's free luggage for everybody, where that is wanted from the start. */
const groupsOf = (options: AncillaryOption[], offer: Offer, { booking }: RootState) =>
  groupAncillaries(options, { ...offer, luggageFor: offer.defaultBaggage ? booking.passengers : undefined });

const toAnswer = (options: AncillaryOption[], keyTrip: TripKey, offer: Offer, state: RootState) =>
  get_ancillary_ok({
    ancillary: { [keyTrip]: groupsOf(options, offer, state) },
    journeyIndex: offer.journeyIndex,
    defaultBaggage: offer.defaultBaggage,
  });

/** Only the extras of the fare that was taken last are offered, whichever answer comes first. */
const beginOffer = trackLatest();

// Extras of the fare before go with its offers: whoever steps back meanwhile keeps them.
const loadOffer = onLookUp(
  getAncillary,
  ({ payload: { key: bookingKey, keyTrip, ...offer } }, { getState }) =>
    whileWanted(beginOffer(keyTrip), async () => {
      const flights = flightsOfFare(getState(), bookingKey);
      const options = await callForRecords({
        sls: optionsOf({ bookingKey }),
        api: getPatiently(path`/api/ancillary/getAncillary/${bookingKey}`),
        read: ancillaryOption,
      });
      const journeyIndex = keyTrip === 'departureFlight' ? 1 : 2;
      return toAnswer(options, keyTrip, { ...offer, bookingKey, journeyIndex, flights }, getState());
    }),
  (error, question) =>
    question.payload.isQuiet ? get_ancillary_fail(error) : tellAskerAnd(get_ancillary_fail)(error, question),
);

const loadReservationOffer = onRequest(
  getAncillaryMMB,
  async ({ payload }, { getState }) => {
    const { bookingKey, reservationKey, keyTrip } = payload;
    const flights = flightsOfFare(getState(), bookingKey);
    const options = await callForRecords({
      sls: optionsOf(payload),
      // The older API reads an address of this form, without a question mark.
      api: getPatiently(path`/api/ancillary/getAncillary/${bookingKey}&reservationKey=${reservationKey}`),
      read: ancillaryOption,
    });
    return toAnswer(options, keyTrip, { ...payload, flights }, getState());
  },
  tellAskerAnd(get_ancillary_fail),
);

/** Loads the extras of all legs; if one fails, all do. */
async function loadLegs<Leg extends OfferKeys>(
  legs: readonly Leg[],
  state: RootState,
  toRecord: (
    options: AncillaryOption[],
    leg: Leg & Pick<Offer, 'flights'>,
    journeyIndex: number,
  ) => MultiCityLegAncillaries,
) {
  const ways = legs.map((leg) => ({ ...leg, flights: flightsOfFare(state, leg.bookingKey) }));
  const offers = await Promise.all(
    legs.map((leg) => callForRecords({ sls: optionsOf(leg), read: ancillaryOption })),
  );
  return fetchMultiCityBookingAncillariesOk(
    ways.map((leg, position) => toRecord(offers[position] ?? [], leg, position + 1)),
  );
}

const loadMultiCityOffers = onLookUp(
  fetchMultiCityBookingAncillaries,
  ({ payload: legs }, { getState }) =>
    loadLegs(legs, getState(), (options, leg, journeyIndex) => ({
      ancillaries: groupsOf(options, { ...leg, journeyIndex }, getState()),
      journeyIndex,
      defaultBaggage: leg.defaultBaggage,
    })),
  tellAskerAnd(fetchMultiCityBookingAncillariesFailed),
);

const loadMultiCityReservationOffers = onRequest(
  fetchMultiCityBookingAncillariesMMB,
  ({ payload: journeys }, { getState }) =>
    loadLegs(journeys, getState(), (options, leg) => ({
      ancillaries: groupAncillaries(options, leg),
      journeyIndex: leg.journeyIndex,
    })),
  tellAskerAnd(fetchMultiCityBookingAncillariesFailed),
);

export const ancillaryEffects = [
  loadOffer,
  loadReservationOffer,
  loadMultiCityOffers,
  loadMultiCityReservationOffers,
];
