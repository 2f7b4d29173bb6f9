import type { AxiosInstance, AxiosResponse } from 'axios';
import { App } from '@/app/core/constants/app';
import { parseDay } from '@/app/core/dates';
import type { AncillaryPurchase, Reservation, ReservationPassenger } from '@/app/core/records/reservation';
import type { TravelDocument } from '@/app/core/records/travellers';

import { call, type Enveloped } from '../http';
import { type ServerAncillary, toAncillary } from '../service/ancillaryPosts';
import { isReservationMmbAllowed, isReservationOciAllowed } from './allowance';

export interface ServerTravelDocument {
  documentType: { code: string; name: string };
  documentInformation: Partial<Omit<TravelDocument, 'travelDocumentType' | 'key' | 'timestamp'>>;
  key?: string;
  timestamp?: string;
}

type TravelInformation<Document> =
  (Record<string, unknown> & { key?: string; documents?: Document[] }) | null;

interface ServerPassenger extends Omit<ReservationPassenger, 'advancePassengerInformation'> {
  advancePassengerInformation?: TravelInformation<ServerTravelDocument>;
}

/** What the platform adds to the reservation system's record, the app lifts to its top. */
type LiftedField = 'hasRestrictedBookingStatus' | 'cancellationToken';
type ListField = 'charges' | 'seatSelections' | 'paymentTransactions' | 'passengerLegDetails';
type AddedField = 'isMmbAllowed' | 'isOciAllowed';

interface RestReservation
  extends Omit<Reservation, LiftedField | ListField | AddedField | 'ancillaryPurchases'>,
    Partial<Pick<Reservation, ListField>> {
  ancillaryPurchases?: ServerAncillary<AncillaryPurchase>[];
  extraData?: Pick<Reservation, LiftedField>;
}

export interface ServerReservation extends Omit<RestReservation, 'passengers'> {
  passengers: ServerPassenger[];
}

const toFormDate = (text: string | null | undefined) => parseDay(text)?.format(App.defaultDateFormat) ?? null;

const transformServerlessTravelDocumentsData = (
  documents: readonly ServerTravelDocument[],
): TravelDocument[] =>
  documents.map(({ documentType, documentInformation, ...stored }) => {
    const { birthDate, expiryDate, ...information } = documentInformation;
    return {
      travelDocumentType: { key: documentType.code, value: documentType.name },
      nationCountry: null,
      number: '',
      issuingCountry: null,
      issuingCity: '',
      birthDate: toFormDate(birthDate),
      expiryDate: toFormDate(expiryDate),
      ...information,
      ...stored,
    };
  });

function toPassenger({ advancePassengerInformation, ...passenger }: ServerPassenger): ReservationPassenger {
  if (!advancePassengerInformation) return { ...passenger, advancePassengerInformation };
  const { documents, ...information } = advancePassengerInformation;
  return {
    ...passenger,
    advancePassengerInformation: {
      ...information,
      documents: documents && transformServerlessTravelDocumentsData(documents),
    },
  };
}

/** A list with nothing in it may be missing. */
const listsOf = (reservation: Partial<Pick<Reservation, ListField>>): Pick<Reservation, ListField> => ({
  charges: reservation.charges ?? [],
  seatSelections: reservation.seatSelections ?? [],
  paymentTransactions: reservation.paymentTransactions ?? [],
  passengerLegDetails: reservation.passengerLegDetails ?? [],
});

/** As the reservation system itself answers. */
export function transformServerlessRestv1ReservationsData(reservation: RestReservation): Reservation {
  const { extraData } = reservation;
  return {
    ...reservation,
    ...listsOf(reservation),
    ancillaryPurchases: (reservation.ancillaryPurchases ?? []).map(toAncillary),
    hasRestrictedBookingStatus: extraData?.hasRestrictedBookingStatus,
    cancellationToken: extraData?.cancellationToken,
    isMmbAllowed: isReservationMmbAllowed(reservation),
    isOciAllowed: isReservationOciAllowed(reservation),
  };
}

/** As the serverless API answers. A seat selection that is still open was never completed. */
export const transformServerlessReservationsData = (reservation: ServerReservation): Reservation =>
  transformServerlessRestv1ReservationsData({
    ...reservation,
    passengers: reservation.passengers.map(toPassenger),
    seatSelections: reservation.seatSelections?.filter(({ reservationStatus }) => !reservationStatus?.open),
  });

/** The older API has the two names of a booking the other way round. */
export const transformLegacyReservationsData = (reservation: Reservation): Reservation => ({
  ...reservation,
  ...listsOf(reservation),
  ancillaryPurchases: reservation.ancillaryPurchases ?? [],
  locator: reservation.number,
  number: reservation.locator,
});

type Send<T> = (client: AxiosInstance) => Promise<AxiosResponse<Enveloped<T>>>;

/** A request that either backend answers with a reservation. */
export const callForReservation = ({ sls, api }: { sls: Send<ServerReservation>; api: Send<Reservation> }) =>
  call({
    sls,
    adapt: transformServerlessReservationsData,
    api: async (client) => {
      const response = await api(client);
      return { ...response, data: { data: transformLegacyReservationsData(response.data.data) } };
    },
  });
