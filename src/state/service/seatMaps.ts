/*
 * Answers requests for seat maps with success or failure actions for the reducer. Each loader
 * fetches the records, has them read as seat map answers and lets `buildSeatMaps` arrange them in
 * rows, by flight. The requests for a single direction are counted by the reducer, so each must
 * end in one success or failure, or the loading flag stays set. The multi-city request has its own
 * flag and handles its legs together.
 */
import { seatMapAnswer } from '@/core/records/services';
import { onRequest, tellAskerAnd } from '../effects';
import { callForRecords, fetchOptions, getPatiently, path } from '../http';
import { trackLatest, whileWanted } from '../latest';
import {
  fetchMultiCityBookingSeatSelections,
  fetchMultiCityBookingSeatSelectionsFailed,
  fetchMultiCityBookingSeatSelectionsOk,
  get_seat_fail,
  get_seat_ok,
  getSeat,
  getSeatCheckin,
  getSeatMMB,
  type SeatMapRequest,
} from './actions';
import { buildSeatMaps } from './seatGrid';

const seatsOfFare = (bookingKey: string) => getPatiently('/mobile/seatSelectionOptions', { bookingKey });

/**
 * Lets only the latest question count: the seats of a fare that was only looked at must not take the place of those of the
 * chosen one.
 */
const beginSeatMap = trackLatest();

/**
 * Needs nothing but the direction, so three loaders can share it. The reducer then drops the map
 * of that direction only.
 */
const failedFor = (_: unknown, { payload }: { payload: Pick<SeatMapRequest, 'keyFlight'> }) =>
  get_seat_fail(payload.keyFlight);

const loadSeatMap = onRequest(
  getSeat,
  async ({ payload }) => {
    const { key, keyFlight, seatChooseForce } = payload;
    // Questions are tracked by direction, so one about the return flight doesn't outdate one about
    // the departure.
    const seatMaps = await whileWanted(beginSeatMap(keyFlight), async () => {
      const answer = await callForRecords({
        sls: seatsOfFare(key),
        api: getPatiently(path`/api/reserve/getSeatAtBooking/${key}`),
        read: seatMapAnswer,
      });
      return buildSeatMaps(answer, seatChooseForce);
    });
    // An outdated question still answers, with no maps: merging an empty record changes nothing,
    // but the count of awaited maps goes down. With two questions for the departure it falls from
    // 2 to 1, then to 0.
    return get_seat_ok({ seats: seatMaps ? { [keyFlight]: seatMaps } : {} });
  },
  failedFor,
);

const loadReservationSeatMap = onRequest(
  getSeatMMB,
  async ({ payload: { bookingKey, reservationKey, keyFlight, seatChooseForce } }) => {
    const answer = await callForRecords({
      sls: seatsOfFare(bookingKey),
      api: getPatiently('/api/reserve/getSeatAtBookingEdit', {
        travelBookingKey: bookingKey,
        reservationKey,
      }),
      read: seatMapAnswer,
    });
    return get_seat_ok({ seats: { [keyFlight]: buildSeatMaps(answer, seatChooseForce) } });
  },
  failedFor,
);

const loadCheckInSeatMap = onRequest(
  getSeatCheckin,
  async ({ payload }) => {
    const { keyFlight, bookingKey, reservationLocator, passengerLastName } = payload;
    const answer = await callForRecords({
      sls: getPatiently('/mobile/oci/seatSelectionOptions', {
        bookingKey,
        reservationLocator,
        passengerLastName,
      }),
      api: (client) => client.post('/api/checkin/seatCheckin/', payload, fetchOptions),
      read: seatMapAnswer,
    });
    // No held seats are passed here, so availability stays as the answer tells it.
    return get_seat_ok({ seats: { [keyFlight]: buildSeatMaps(answer) } });
  },
  failedFor,
);

/** Loads the seat maps of all legs. One that has no map keeps nobody from the seats of the others. */
const loadMultiCitySeatMaps = onRequest(
  fetchMultiCityBookingSeatSelections,
  async ({ payload: legs }) => {
    const answers = await Promise.allSettled(
      legs.map(async ({ key, seatChooseForce }) =>
        buildSeatMaps(await callForRecords({ sls: seatsOfFare(key), read: seatMapAnswer }), seatChooseForce),
      ),
    );
    const [first] = answers;
    // Only when every leg failed does the whole request fail, with the first leg's reason. Without
    // any legs there is no first answer, and the result is an empty success.
    if (first?.status === 'rejected' && answers.every(({ status }) => status === 'rejected')) {
      throw first.reason;
    }
    // A failed leg leaves `undefined` in its place. If the second of three fails, the third keeps
    // position 2; leaving the gap out would give its map to the second leg.
    return fetchMultiCityBookingSeatSelectionsOk(
      answers.map((answer) => (answer.status === 'fulfilled' ? answer.value : undefined)),
    );
  },
  tellAskerAnd(fetchMultiCityBookingSeatSelectionsFailed),
);

export const seatMapEffects = [
  loadSeatMap,
  loadReservationSeatMap,
  loadCheckInSeatMap,
  loadMultiCitySeatMaps,
];
