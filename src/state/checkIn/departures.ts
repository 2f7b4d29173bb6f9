import type { BoardingPassTicket } from '@/app/core/records/boardingPasses';
import { readEach } from '@/app/core/records/reading';

interface Code {
  code?: string;
}

/** A traveller at the gate is worse off without a pass than with one that lacks something: no part is demanded. */
interface DeparturePassenger {
  key: string;
  /** Text of the bar code. The airline sends none for somebody whose papers are looked at first. */
  BCBP?: string;
  profile?: { firstName?: string; middleName?: string; lastName?: string };
  reservation?: {
    number?: string;
    locator?: string;
    reservationSummary?: { passenger?: { key?: string } };
  };
  passengerJourneyDetail?: {
    key?: string;
    travelStatus?: { checkedIn?: boolean };
    boardingSequenceNumber?: string | number;
    cabinClass?: { description?: string };
    fareType?: { description?: string };
    seatSelection?: { seatMapCell?: { rowIdentifier: string | number; seatIdentifier: string } };
    passengerServiceRequests?: { serviceRequest?: Code }[];
    ancillaryPurchases?: { ancillaryItem?: { serviceRequest?: Code } }[];
    reservationJourney?: { key?: string };
    advancePassengerInformationRequired?: boolean;
  };
}

/** One flight with those of its passengers who were asked for. */
export interface BoardingPassDeparture {
  key: string;
  segmentIndex?: number;
  flightStatus?: { airlineCode?: Code; flightNumber?: string };
  flightStatusLeg?: {
    /** Airport wall time, "YYYY-MM-DD HH:mm:ss". */
    departure?: { localEstimatedTime?: string; airport?: Code };
    arrival?: { airport?: Code };
    gateNumber?: string;
  };
  passengers?: DeparturePassenger[];
}

/** The serverless API keeps what it adds to the reservation system's records apart. */
export interface ServerDeparture extends Omit<BoardingPassDeparture, 'passengers'> {
  extraData?: { segmentIndex?: number };
  passengers?: (DeparturePassenger & { extraData?: { BCBP?: string } })[];
}

export const toDeparture = ({
  extraData,
  passengers = [],
  ...departure
}: ServerDeparture): BoardingPassDeparture => ({
  ...departure,
  ...extraData,
  passengers: passengers.map(({ extraData: added, ...passenger }) => ({ ...passenger, ...added })),
});

const NONE = '-';

const codesOf = (requests: readonly ({ serviceRequest?: Code } | undefined)[] = []) =>
  requests.flatMap((request) => request?.serviceRequest?.code ?? []);

function toRow(departure: BoardingPassDeparture, passenger: DeparturePassenger): BoardingPassTicket {
  const { flightStatus, flightStatusLeg: leg } = departure;
  const { profile, reservation, passengerJourneyDetail: detail } = passenger;
  const seat = detail?.seatSelection?.seatMapCell;
  return {
    flightCode: `${flightStatus?.airlineCode?.code ?? ''}${flightStatus?.flightNumber ?? ''}`,
    dateTime: leg?.departure?.localEstimatedTime ?? '',
    gate: leg?.gateNumber || NONE,
    from: leg?.departure?.airport?.code ?? '',
    to: leg?.arrival?.airport?.code ?? '',
    seat: seat ? `${seat.rowIdentifier}-${seat.seatIdentifier}` : NONE,
    SEQ: detail?.boardingSequenceNumber || NONE,
    key: reservation?.reservationSummary?.passenger?.key ?? passenger.key,
    class: detail?.cabinClass?.description,
    name: [profile?.firstName, profile?.middleName, profile?.lastName].filter(Boolean).join(' '),
    BCBP: passenger.BCBP ?? '',
    reservation_number: reservation?.number,
    reservationLocator: reservation?.locator ?? '',
    checked: false,
    ssrCodes: codesOf(detail?.ancillaryPurchases?.map(({ ancillaryItem }) => ancillaryItem)),
    paxRequests: codesOf(detail?.passengerServiceRequests),
    fareTypeDescription: detail?.fareType?.description,
    passengerKey: passenger.key,
    journeyKey: detail?.reservationJourney?.key ?? '',
    passengerJourneyDetailKey: detail?.key ?? '',
    departureKey: departure.key,
    segmentIndex: departure.segmentIndex,
  };
}

/** Where nothing says whether somebody is checked in, the code for the gate does. */
const isCheckedIn = ({ passengerJourneyDetail, BCBP }: DeparturePassenger) =>
  passengerJourneyDetail?.travelStatus?.checkedIn ?? Boolean(BCBP);

/** A boarding pass for everybody who is checked in, flight by flight. */
export const mapBoardingPassRows = (departures: readonly BoardingPassDeparture[]): BoardingPassTicket[] =>
  departures.flatMap((departure) =>
    readEach((departure.passengers ?? []).filter(isCheckedIn), (passenger) => toRow(departure, passenger)),
  );
