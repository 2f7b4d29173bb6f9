import {
  anyFlag,
  anyRecord,
  anyText,
  givenKey,
  keyIfAny,
  partial,
  record,
  type Shape,
  wallTime,
} from '../shapes';
import type { BoardingPassTicket } from './boardingPasses';
import { flightNumber } from './flights';
import { journeyOf, ownerOf } from './ownKeys';
import { readRecords, recordsOf, telling } from './reading';

const coded = partial({ code: anyText });
const keyed = partial({ key: givenKey });
const requested = partial({ serviceRequest: coded });

/** Reads a record together with `extraData`, in which the serverless API keeps what it adds to the reservation system's records. */
const withAdditions =
  <Read>(read: Shape<Read>): Shape<Read> =>
  (received) => {
    const { extraData, ...said } = anyRecord<Record<string, unknown>>(received) ?? {};
    return read({ ...said, ...anyRecord(extraData) });
  };

/**
 * Somebody on a flight. Hardly a member is demanded: a traveller at the gate is worse off without a pass than with one that lacks
 * something.
 */
const onBoard = withAdditions(
  telling(
    record(
      { key: keyIfAny },
      {
        BCBP: givenKey,
        profile: partial({ firstName: anyText, middleName: anyText, lastName: anyText }),
        reservation: partial({
          locator: anyText,
          reservationSummary: partial({ passenger: keyed }),
        }),
        passengerJourneyDetail: partial({
          key: givenKey,
          travelStatus: partial({ checkedIn: anyFlag }),
          boardingSequenceNumber: anyText,
          seatSelection: record({
            seatMapCell: record({ rowIdentifier: anyText, seatIdentifier: anyText }),
          }),
          passengerServiceRequests: recordsOf(requested),
          reservationJourney: keyed,
          advancePassengerInformationRequired: anyFlag,
        }),
      },
    ),
    ({ key, BCBP, profile }) => key || BCBP || profile,
  ),
);

const departure = withAdditions(
  telling(
    record(
      { key: keyIfAny, passengers: recordsOf(onBoard) },
      {
        flightStatus: partial({ airlineCode: coded, flightNumber }),
        flightStatusLeg: partial({
          departure: partial({ localEstimatedTime: wallTime, localScheduledTime: wallTime, airport: coded }),
          arrival: partial({ airport: coded }),
          flightLeg: partial({ departure: partial({ localScheduledTime: wallTime }) }),
          gateNumber: anyText,
        }),
      },
    ),
    ({ key, passengers }) => key || passengers.length,
  ),
);

type Departure = NonNullable<ReturnType<typeof departure>>;
type OnBoard = Departure['passengers'][number];

const NONE = '-';

function toPass(flight: Departure, passenger: OnBoard, askedFor: string): BoardingPassTicket {
  const { flightStatus, flightStatusLeg: leg } = flight;
  const { profile = {}, reservation, passengerJourneyDetail: detail } = passenger;
  const seat = detail?.seatSelection?.seatMapCell;
  const flightCode = `${flightStatus?.airlineCode?.code ?? ''}${flightStatus?.flightNumber ?? ''}`;
  // A flight without an estimate leaves as planned.
  const planned = leg?.departure?.localScheduledTime ?? leg?.flightLeg?.departure?.localScheduledTime;
  const dateTime = leg?.departure?.localEstimatedTime ?? planned ?? '';
  const from = leg?.departure?.airport?.code ?? '';
  const locator = reservation?.locator || askedFor;
  const sentAs = reservation?.reservationSummary?.passenger?.key ?? passenger.key;
  return {
    flightCode,
    dateTime,
    day: (planned ?? dateTime).slice(0, 10),
    gate: leg?.gateNumber || NONE,
    from,
    to: leg?.arrival?.airport?.code ?? '',
    seat: seat ? `${seat.rowIdentifier}-${seat.seatIdentifier}` : NONE,
    SEQ: detail?.boardingSequenceNumber || NONE,
    key: ownerOf(locator, profile, sentAs),
    askedFor: sentAs,
    name: [profile.firstName, profile.middleName, profile.lastName].filter(Boolean).join(' '),
    BCBP: passenger.BCBP ?? '',
    reservationLocator: locator,
    paxRequests: (detail?.passengerServiceRequests ?? []).flatMap(
      ({ serviceRequest }) => serviceRequest?.code ?? [],
    ),
    passengerKey: passenger.key,
    journeyKey: journeyOf(locator, { flightCode, time: dateTime, from }, detail?.reservationJourney?.key),
    passengerJourneyDetailKey: detail?.key ?? '',
    // An empty key would mean that there is no pass yet.
    departureKey: flight.key || `${flightCode} ${dateTime}`,
  };
}

/** Somebody on one flight, with the pass that they have, or will have. */
export interface Boarding {
  pass: BoardingPassTicket;
  /** Absent where nothing says so. */
  isCheckedIn?: boolean;
  /** Whether they have to give travel documents before they can check in. */
  lacksDocuments: boolean;
}

/** Everybody on the flights that an answer lists. `locator` is that of the booking it was asked for. */
export const readDepartures = (answer: unknown, locator = ''): Boarding[] =>
  readRecords(answer, departure).flatMap((flight) =>
    flight.passengers.map((passenger) => ({
      pass: toPass(flight, passenger, locator),
      isCheckedIn: passenger.passengerJourneyDetail?.travelStatus?.checkedIn,
      lacksDocuments: passenger.passengerJourneyDetail?.advancePassengerInformationRequired ?? false,
    })),
  );

/** The passes of whoever is checked in. Where nothing says whether they are, the code for the gate does. */
export const readPasses = (answer: unknown, locator?: string): BoardingPassTicket[] =>
  readDepartures(answer, locator).flatMap(({ pass, isCheckedIn = pass.BCBP !== '' }) =>
    isCheckedIn ? [pass] : [],
  );
