/*
 * Builds the bodies of check-in requests. The passengers and their seats first become one flat
 * list of rows, which the serverless variant then regroups into one record for each passenger.
 * Travel documents are converted separately, for the update of passenger information.
 */
import type { TravelDocument } from '@/core/records/travelDocuments';
import { transformServerlessTravelDocumentsRequestData } from '../booking/travelDocuments';
import type { SeatChoice } from '../service/types';
import type { AdvancePassengerInfoUpdate, CheckInRequest, CheckInReservation, CheckInRow } from './types';

/**
 * A passenger's own row is this one with just the key filled in; the key must be spread over it,
 * not under it.
 */
const NOTHING: CheckInRow = {
  passengerKey: '',
  selectionKey: '',
  flightNumber: '',
  airlineCode: '',
  departureAirport: '',
  arrivalAirport: '',
};

/** The rows for a chosen seat, one for each leg of its flight; only the first selects it. */
const seatRows = ({
  selectionKey,
  passenger,
  passengerKey,
  segmentInfo,
  segment,
}: SeatChoice): CheckInRow[] =>
  (segmentInfo?.legs ?? segment?.legs ?? []).map((leg, position) => ({
    passengerKey: passengerKey ?? passenger.key ?? '',
    selectionKey: position === 0 ? selectionKey : '',
    flightNumber: leg.flightNumber,
    airlineCode: leg.airlineCode,
    departureAirport: leg.departureAirport,
    arrivalAirport: leg.arrivalAirport,
  }));

/** Asks to check these passengers in for a journey, in the seats that they have chosen. */
export const mapDataCheckIn = (
  passengers: readonly { passengerKey: string }[],
  journey: { key: string },
  { number, locator }: Pick<CheckInReservation, 'number' | 'locator'>,
  seats: readonly SeatChoice[] = [],
): CheckInRequest => ({
  reservationNumber: number,
  reservationLocator: locator,
  journeyKey: journey.key,
  listSupportCheckin: [
    ...passengers.map(({ passengerKey }) => ({ ...NOTHING, passengerKey })),
    ...seats.flatMap(seatRows),
  ],
});

/** The serverless API wants one record for each passenger. */
export function transformServerlessCheckInRequestData({ listSupportCheckin, ...request }: CheckInRequest) {
  // A passenger has a row of their own and more for their seats, so the set brings each key down
  // to one; rows without a key are dropped.
  const keys = new Set(listSupportCheckin.map(({ passengerKey }) => passengerKey).filter(Boolean));
  const passengers = [...keys].map((key) => {
    // Rows that select nothing fall away. One seat on a flight of two legs makes three rows for
    // its passenger, of which only the first leg's is left.
    const seatSelections = listSupportCheckin.filter(
      ({ passengerKey, selectionKey }) => passengerKey === key && selectionKey,
    );
    // Spreading the length 0 adds nothing, so `seatSelections` is absent rather than empty.
    return { key, ...(seatSelections.length && { seatSelections }) };
  });
  return { ...request, passengers };
}

/**
 * Entries without documents are passed on unchanged.
 */
export const transformOciUpdateApisRequestData = (data: AdvancePassengerInfoUpdate['data']) =>
  data.map((entry) =>
    entry.documents
      ? {
          ...entry,
          documents: transformServerlessTravelDocumentsRequestData(entry.documents as TravelDocument[]),
        }
      : entry,
  );
