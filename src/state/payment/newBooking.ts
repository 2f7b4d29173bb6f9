/*
 * Turns the pay_to_fly action into one request that creates a reservation. The shared paying flow
 * stores the payment first, calls send once, and reports either the booking or the failure. The
 * kind of payment picks the backend, and whichever answers, its reply passes through
 * answeredBooking and viewOf, so the flow receives the same sort of view.
 */
import { backendClients } from '@/core/backends/clients';
import { TYPE_CALL } from '@/core/constants/enums';
import { readNewReservation } from '@/core/records/readReservation';
import { pay_to_fly } from './actions';
import { answeredBooking } from './answered';
import { viewOf } from './bookingView';
import { emailItinerary, emailItineraryRestv1 } from './emailItinerary';
import { rulesOf } from './kinds';
import { paying } from './pay';

/**
 * Books, and takes the money of a card, a voucher or PayPal with the same request. What is paid on a page comes after it.
 * The older backend has no such request.
 */
export const payNewBooking = paying(pay_to_fly, {
  purpose: 'trip',
  transactionsOf: ({ Data: { orsinaData } }) => orsinaData.paymentTransactions,
  kindOf: ({ Data: { orsinaData } }) => orsinaData.typePayment,
  send: async ({ Data: { orsinaData }, SendMail: isWanted, extraHeadersData: headers }, state) => {
    const { passengers, typePayment, bookingInformation } = orsinaData;
    const { language } = bookingInformation.contactInformation;
    const withItinerary = (itinerary: object) => ({
      ...orsinaData,
      velaMetadata: { emailItinerary: itinerary },
    });
    // A kind without rules gives undefined here and so takes the serverless request below.
    if (rulesOf(typePayment)?.requestTo === 'Orsina') {
      const body = withItinerary(emailItineraryRestv1({ language: language?.code, passengers, isWanted }));
      const sent = backendClients.velaApi.post('/RESTv1/reservations', body);
      return viewOf(await answeredBooking(sent, readNewReservation), state);
    }
    const body = withItinerary(emailItinerary({ language: state.system.language, passengers, isWanted }));
    const sent = backendClients.sls.post('/mobile/reservations', body, { headers });
    return viewOf(await answeredBooking(sent), state);
  },
  // The flow is defined even when the request names none, which lets a failure message lead back
  // to the seats or flights.
  flowOf: ({ typeCall = TYPE_CALL.BOOKING }) => typeCall,
});
