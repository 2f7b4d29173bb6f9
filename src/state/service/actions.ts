import { createAction } from '@reduxjs/toolkit';
import type { ServiceRequest } from '@/core/records/serviceRequests';
import type { InsuranceQuote } from '@/core/records/services';
import type { BookingRequest } from '../booking/types';
import type { EmptyRecord } from '../emptyRecord';
import type { ChangeFlightRequest } from '../myBooking/types';
import type {
  AncillaryGroups,
  ChosenAncillaries,
  ConfirmedTurns,
  MultiCityLegAncillaries,
  NewFlightOffer,
  SeatChoice,
  SeatMapsByFlight,
  SeatsByTrip,
  TripKey,
} from './types';

type TripTab = keyof SeatsByTrip;

// Seats
export interface SeatMapRequest {
  /** Booking key of the fare. */
  key: string;
  keyFlight: TripTab;
  fareType?: string;
  /** Seats that the passengers already hold; they stay available to them. */
  seatChooseForce?: SeatChoice[];
}

export const getSeat = createAction<SeatMapRequest>('GET_SEAT');
export const getSeatMMB = createAction<{
  bookingKey: string;
  reservationKey: string;
  keyFlight: TripTab;
  fareType?: string;
  seatChooseForce?: SeatChoice[];
}>('GET_SEAT_MMB');
export const getSeatCheckin = createAction<{
  keyFlight: TripTab;
  bookingKey: string;
  reservationNumber: string;
  reservationLocator: string;
  journeyKey: string;
  passengerLastName: string;
  passengerKey?: string;
}>('GET_SEAT_CHECKIN');
export const get_seat_ok = createAction<{
  seats: Partial<Record<TripTab, SeatMapsByFlight>>;
}>('GET_SEAT_OK');
/** Says that the seat maps of one way couldn't be loaded; those of the other stay. */
export const get_seat_fail = createAction<TripTab>('GET_SEAT_FAIL');
export const setSeatsChoose = createAction<{ seatsChoose: SeatsByTrip }>('SET_SEATS_CHOOSE');
export const clearSeat = createAction('CLEAR_SEAT');

// Luggage, meals and the like
export const getAncillary = createAction<{
  /** Booking key of the fare. */
  key: string;
  keyTrip: TripKey;
  /** Whether the fare's free luggage is to be chosen for everybody. */
  defaultBaggage?: boolean;
  fareClass?: string;
  /** Whether whoever asks says by themselves what couldn't be had. */
  isQuiet?: boolean;
}>('GET_ANCILLARY');
export const getAncillaryMMB = createAction<{
  bookingKey: string;
  reservationKey: string;
  keyTrip: TripKey;
  journeyIndex: number;
  defaultBaggage?: boolean;
  fareClass?: string;
}>('GET_ANCILLARY_MMB');
export const get_ancillary_ok = createAction<{
  ancillary: Partial<Record<TripKey, AncillaryGroups>>;
  journeyIndex: number;
  defaultBaggage?: boolean;
}>('GET_ANCILLARY_OK');
export const get_ancillary_fail = createAction<unknown>('GET_ANCILLARY_FAIL');
export const setAncillary = createAction<{ chooseAncillary: ChosenAncillaries }>('SET_ANCILLARY');
export const resetChooseAncillary = createAction('RESET_CHOOSE_ANCILLARY');

/** What can be had on the flight to which a booked journey is to be moved. */
export const setNewFlightOffer = createAction<NewFlightOffer>('SET_NEW_FLIGHT_OFFER');

// Insurance
export interface ReservationInsuranceRequest {
  reservationNumber: string;
  reservationLocator: string;
  Data: { orsinaData: EmptyRecord };
  fallNotClear: boolean;
}

export const getInsurance = createAction<BookingRequest | ReservationInsuranceRequest>(
  'GET_INSURANCE_SERVICE',
);
export const getInsuranceEditFlight = createAction<ChangeFlightRequest>('GET_INSURANCE_EDIT_FLIGHT');
export const setInsurance = createAction<{ data: InsuranceQuote | EmptyRecord; insuranceOptIn: boolean }>(
  'SET_INSURANCE_SERVICE',
);
export const get_insurance_fail = createAction<unknown>('GET_INSURANCE_FAIL');
export const chooseInsurance = createAction<{ data: InsuranceQuote | EmptyRecord }>(
  'CHOOSE_INSURANCE_SERVICE',
);

// Special service requests
export const getServiceRequests = createAction('GET_SERVICE_REQUESTS');
export const getServiceRequestsOk = createAction<ServiceRequest[]>('GET_SERVICE_REQUESTS_OK');
export const getServiceRequestsFail = createAction<unknown>('GET_SERVICE_REQUESTS_FAIL');

// Multi-city
export const fetchMultiCityBookingAncillaries = createAction<
  { bookingKey: string; fareClass?: string; defaultBaggage?: boolean; keyTrip: string }[]
>('FETCH_MULTI_CITY_BOOKING_ANCILLARIES');
export const fetchMultiCityBookingAncillariesMMB = createAction<
  { bookingKey: string; reservationKey: string; journeyIndex: number; keyTrip: string }[]
>('FETCH_MULTI_CITY_BOOKING_ANCILLARIES_MMB');
/** Brings the extras of each leg, for a new booking or for one that is managed. */
export const fetchMultiCityBookingAncillariesOk = createAction<MultiCityLegAncillaries[]>(
  'FETCH_MULTI_CITY_BOOKING_ANCILLARIES_OK',
);
export const fetchMultiCityBookingAncillariesFailed = createAction<unknown>(
  'FETCH_MULTI_CITY_BOOKING_ANCILLARIES_FAILED',
);
export const setMultiCityBookingSelectedAncillaries = createAction<ChosenAncillaries>(
  'SET_MULTI_CITY_BOOKING_SELECTED_ANCILLARIES',
);
export const setMultiCityBookingPassengerChosenAncillary = createAction<ConfirmedTurns>(
  'SET_MULTI_CITY_BOOKING_PASSENGER_CHOSEN_ANCILLARY',
);
export const fetchMultiCityBookingSeatSelections = createAction<
  (Omit<SeatMapRequest, 'keyFlight'> & { keyFlight: string })[]
>('FETCH_MULTI_CITY_BOOKING_SEAT_SELECTIONS');
export const fetchMultiCityBookingSeatSelectionsOk = createAction<(SeatMapsByFlight | undefined)[]>(
  'FETCH_MULTI_CITY_BOOKING_SEAT_SELECTIONS_OK',
);
export const fetchMultiCityBookingSeatSelectionsFailed = createAction<unknown>(
  'FETCH_MULTI_CITY_BOOKING_SEAT_SELECTIONS_FAILED',
);
export const setMultiCityBookingSelectedSeats = createAction<SeatChoice[]>(
  'SET_MULTI_CITY_BOOKING_SELECTED_SEATS',
);
