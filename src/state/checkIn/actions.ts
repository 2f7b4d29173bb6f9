import { createAction } from '@reduxjs/toolkit';
import type { BoardingPassTicket, CheckInMessage, WalletPass } from '@/core/records/boardingPasses';
import type {
  AdvancePassengerInfoUpdate,
  BoardingPassRequest,
  BoardingPassSearch,
  CheckInChoice,
  CheckInEntries,
  CheckInLookup,
  CheckInRequest,
  CheckInReservation,
  CheckInState,
} from './types';

// Finding the reservation and checking in
export const check_in_reservation = createAction<CheckInLookup>('CHECK_IN_RESERVATION');
export const check_in_reservation_success = createAction<CheckInReservation>('CHECK_IN_RESERVATION_SUCCESS');
export const check_in_reservation_fail = createAction<unknown>('CHECK_IN_RESERVATION_FAIL');
/** Reads the reservation again without leaving the step: its services may have been paid, or somebody checked in. */
export const refreshCheckInReservation = createAction('REFRESH_CHECK_IN_RESERVATION');
export const refreshCheckInReservationSuccess = createAction<CheckInReservation>(
  'REFRESH_CHECK_IN_RESERVATION_SUCCESS',
);
export const refreshCheckInReservationFail = createAction<unknown>('REFRESH_CHECK_IN_RESERVATION_FAIL');
export const clear_reservation = createAction('CLEAR_RESERVATION');
/** Who is ticked for a journey, and which seats are picked. */
export const chooseForCheckIn = createAction<{ journeyKey: string } & Partial<CheckInChoice>>(
  'CHOOSE_FOR_CHECK_IN',
);
export const keepTravelDocuments = createAction<CheckInEntries['documents']>('KEEP_TRAVEL_DOCUMENTS');
export const set_checkin_confirmation_data = createAction<
  Pick<CheckInState, 'passengers' | 'journey' | 'seatsChoose'>
>('SET_CHECKIN_CONFIRMATION_DATA');
/** With the keys of all passengers who have answered correctly, also of those who had before. */
export const set_health_check_question_answered_pax_id = createAction<string[]>(
  'SET_HEALTH_CHECK_QUESTION_ANSWERED_PAX_ID',
);
export const update_checkin_passenger_advance_info = createAction<AdvancePassengerInfoUpdate>(
  'UPDATE_CHECKIN_PASSENGER_ADVANCE_INFO',
);
export const update_checkin_passenger_advance_info_success = createAction<unknown>(
  'UPDATE_CHECKIN_PASSENGER_ADVANCE_INFO_SUCCESS',
);
export const update_checkin_passenger_advance_info_fail = createAction<unknown>(
  'UPDATE_CHECKIN_PASSENGER_ADVANCE_INFO_FAIL',
);
/** Everything wished for at check-in has been paid: the check-in follows by itself. */
export const checkInPaid = createAction('CHECK_IN_PAID');
export const check_in = createAction<CheckInRequest>('CHECK_IN');
export const check_in_success = createAction<BoardingPassTicket[]>('CHECK_IN_SUCCESS');
/**
 * With the backend's messages about single passengers. Any other failure has been shown already, except that the booking has to
 * be paid first (`isUnpaid`): then the page offers that.
 */
export const check_in_fail = createAction(
  'CHECK_IN_FAIL',
  (payload?: CheckInMessage[], isUnpaid = false) => ({
    payload,
    meta: { isUnpaid },
  }),
);
export const checkin_dcs = createAction<{ ReservationCode: string; JourneyKey: string }>('CHECK_IN_DCS');

// Boarding passes
export const get_boarding_pass = createAction('GET_BOARDING_PASS');
export const get_boarding_pass_success = createAction<BoardingPassTicket[]>('GET_BOARDING_PASS_SUCCESS');
export const get_boarding_pass_fail = createAction<CheckInMessage[] | undefined>('GET_BOARDING_PASS_FAIL');
export const searchBoardingPasses = createAction<BoardingPassSearch>('SEARCH_BOARDING_PASSES');
export const searchBoardingPassesSuccess = createAction<BoardingPassTicket[]>(
  'SEARCH_BOARDING_PASSES_SUCCESS',
);
export const searchBoardingPassesFail = createAction(
  'SEARCH_BOARDING_PASSES_FAIL',
  (payload: CheckInMessage[] | undefined, isOutOfReach: boolean) => ({ payload, meta: { isOutOfReach } }),
);

export const add_boarding_pass_to_wallet = createAction<BoardingPassRequest>('ADD_BOARDING_PASS_TO_WALLET');
export const add_boarding_pass_to_wallet_success = createAction<WalletPass>(
  'ADD_BOARDING_PASS_TO_WALLET_SUCCESS',
);
export const add_boarding_pass_to_wallet_failed = createAction<unknown>('ADD_BOARDING_PASS_TO_WALLET_FAILED');

export const sendMailTicket = createAction<{
  ReceiverEmail: string;
  PassengerKey: string;
  departureKey: string;
  passengerJourneyDetailKey: string;
}>('SEND_MAIL_TICKET');
export const send_email_pdf_files = createAction<BoardingPassRequest>('SEND_EMAIL_PDF_FILES');
export const send_email_pdf_files_success = createAction('SEND_EMAIL_PDF_FILES_SUCCESS');
export const send_email_pdf_files_failed = createAction<unknown>('SEND_EMAIL_PDF_FILES_FAILED');
export const download_pdf_files = createAction<BoardingPassRequest>('DOWNLOAD_PDF_FILES');
/** With the PDF files as Base64 texts. */
export const download_pdf_files_success = createAction<string[]>('DOWNLOAD_PDF_FILES_SUCCESS');
export const download_pdf_files_failed = createAction<unknown>('DOWNLOAD_PDF_FILES_FAILED');
