import { backendClients } from '@/app/core/clients';
import { TYPE_CALL } from '@/app/core/constants/enums';
import { readNewReservation } from '@/app/core/records/readReservation';
import type { Reservation } from '@/app/core/records/reservation';
import { pay_to_fly } from './actions';
import { answeredBooking } from './answered';
import { emailItinerary, emailItineraryRestv1 } from './emailItinerary';
import { rulesOf } from './kinds';
import { paying } from './pay';
import { viewOf } from './reservationPayments';
import type { PaymentRequest } from './types';

/** Books, and charges a card or a voucher with the same request. What is paid on a bank's page comes after it. */
async function bookAtPlatform(request: PaymentRequest, language: string): Promise<Reservation> {
  const { Data, SendMail, extraHeadersData } = request;
  const { orsinaData } = Data;
  const itinerary = emailItinerary({
    language,
    passengers: orsinaData.passengers,
    isWanted: SendMail,
  });
  const body = { ...orsinaData, velaMetadata: { emailItinerary: itinerary } };
  const options = { headers: extraHeadersData };
  return answeredBooking(backendClients.sls.post('/mobile/reservations', body, options));
}

/**
 * Books, and takes the money that its customer has agreed to at PayPal. For what is paid on a gateway's page the answer has
 * a number.
 */
async function bookAtReservationSystem({
  Data: { orsinaData },
  SendMail,
}: PaymentRequest): Promise<Reservation> {
  const { language } = orsinaData.bookingInformation.contactInformation;
  const itinerary = emailItineraryRestv1({
    language: language?.code,
    passengers: orsinaData.passengers,
    isWanted: SendMail,
  });
  const body = { ...orsinaData, velaMetadata: { emailItinerary: itinerary } };
  const sent = backendClients.velaApi.post('/RESTv1/reservations', body);
  return answeredBooking(sent, readNewReservation);
}

/** There is no older form of it. */
export const payNewBooking = paying(pay_to_fly, {
  purpose: 'trip',
  transactionsOf: ({ Data: { orsinaData } }) => orsinaData.paymentTransactions,
  kindOf: ({ Data: { orsinaData } }) => orsinaData.typePayment,
  send: async (request, state) => {
    const { typePayment } = request.Data.orsinaData;
    const reservation = await (rulesOf(typePayment)?.requestTo === 'Orsina'
      ? bookAtReservationSystem(request)
      : bookAtPlatform(request, state.system.language));
    return {
      data: viewOf(reservation, state),
      typePayment,
      isBooking: true,
    };
  },
  flowOf: ({ typeCall = TYPE_CALL.BOOKING }) => typeCall,
});
