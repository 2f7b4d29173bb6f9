import type { AxiosInstance } from 'axios';
import { backendClients } from '@/app/core/clients';
import { readRecords } from '@/app/core/records/reading';
import { type AncillaryOption, ancillaryOption } from '@/app/core/records/services';
import { onRequest, tellAskerAnd } from '../effects';
import { callForRecords, type Enveloped, path, query } from '../http';
import { trackLatest, whileWanted } from '../latest';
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
import type { MultiCityLegAncillaries } from './types';

interface OfferKeys {
  bookingKey: string;
  /** Services for a journey that is already booked. */
  reservationKey?: string;
}

const optionsOf =
  ({ bookingKey, reservationKey }: OfferKeys) =>
  (client: AxiosInstance) =>
    client.get<Enveloped<unknown>>(`/mobile/ancillaryOptions${query({ bookingKey, reservationKey })}`);

/** Only the extras of the fare that was taken last are offered, whichever answer comes first. */
const beginOffer = trackLatest();

const loadOffer = onRequest(
  getAncillary,
  ({ payload: { key, keyTrip, defaultBaggage, fareClass } }, { getState }) =>
    whileWanted(beginOffer(keyTrip), async () => {
      const options = await callForRecords({
        sls: optionsOf({ bookingKey: key }),
        api: (client) => client.get(path`/api/ancillary/getAncillary/${key}`),
        read: ancillaryOption,
      });
      const journeyIndex = keyTrip === 'departureFlight' ? 1 : 2;
      const luggageFor = defaultBaggage ? getState().booking.passengers : undefined;
      const groups = groupAncillaries(options, { bookingKey: key, journeyIndex, fareClass, luggageFor });
      return get_ancillary_ok({
        ancillary: { [keyTrip]: groups },
        defaultChooseBaggage: groups.defaultChooseBaggage,
        journeyIndex,
        defaultBaggage,
      });
    }),
  tellAskerAnd(get_ancillary_fail),
);

const loadReservationOffer = onRequest(
  getAncillaryMMB,
  async ({ payload }, { getState }) => {
    const { bookingKey, reservationKey, keyTrip, journeyIndex, fareClass, defaultBaggage } = payload;
    const options = await callForRecords({
      sls: optionsOf(payload),
      // This is how the older API reads it: no question mark.
      api: (client) =>
        client.get(path`/api/ancillary/getAncillary/${bookingKey}&reservationKey=${reservationKey}`),
      read: ancillaryOption,
    });
    const luggageFor = defaultBaggage ? getState().booking.passengers : undefined;
    const groups = groupAncillaries(options, { bookingKey, journeyIndex, fareClass, luggageFor });
    return get_ancillary_ok({
      ancillary: { [keyTrip]: groups },
      defaultChooseBaggage: groups.defaultChooseBaggage,
      journeyIndex,
      defaultBaggage,
    });
  },
  tellAskerAnd(get_ancillary_fail),
);

/** All legs or none. */
async function loadLegs<Leg extends OfferKeys>(
  legs: readonly Leg[],
  toRecord: (options: AncillaryOption[], leg: Leg, journeyIndex: number) => MultiCityLegAncillaries,
) {
  const answers = await Promise.all(legs.map((leg) => optionsOf(leg)(backendClients.sls)));
  return fetchMultiCityBookingAncillariesOk(
    legs.map((leg, position) =>
      toRecord(readRecords(answers[position]?.data.data, ancillaryOption), leg, position + 1),
    ),
  );
}

const loadMultiCityOffers = onRequest(
  fetchMultiCityBookingAncillaries,
  ({ payload: legs }, { getState }) =>
    loadLegs(legs, (options, { bookingKey, fareClass, defaultBaggage }, journeyIndex) => {
      const luggageFor = defaultBaggage ? getState().booking.passengers : undefined;
      const ancillaries = groupAncillaries(options, { bookingKey, journeyIndex, fareClass, luggageFor });
      const { defaultChooseBaggage } = ancillaries;
      return { ancillaries, defaultChooseBaggage, journeyIndex, defaultBaggage };
    }),
  tellAskerAnd(fetchMultiCityBookingAncillariesFailed),
);

const loadMultiCityReservationOffers = onRequest(
  fetchMultiCityBookingAncillariesMMB,
  ({ payload: journeys }) =>
    loadLegs(journeys, (options, { bookingKey, journeyIndex }) => ({
      ancillaries: groupAncillaries(options, { bookingKey, journeyIndex }),
      defaultChooseBaggage: [],
      journeyIndex,
    })),
  tellAskerAnd(fetchMultiCityBookingAncillariesFailed),
);

export const ancillaryEffects = [
  loadOffer,
  loadReservationOffer,
  loadMultiCityOffers,
  loadMultiCityReservationOffers,
];
