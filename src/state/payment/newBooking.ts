import { backendClients } from '@/app/core/clients';
import { App } from '@/app/core/constants/app';
import { TYPE_CALL } from '@/app/core/constants/enums';
import { readNewReservation, readReservation } from '@/app/core/records/readReservation';
import type { Reservation } from '@/app/core/records/reservation';
import type { Enveloped } from '../http';
import { pay_to_fly } from './actions';
import { emailItinerary, emailItineraryRestv1 } from './emailItinerary';
import { paying } from './pay';
import { viewOf } from './reservationPayments';
import type { PaymentRequest } from './types';

/** Books and pays in one request. */
async function bookPaid(request: PaymentRequest, language: string): Promise<Reservation> {
  const { Data, SendMail, extraHeadersData } = request;
  const { orsinaData } = Data;
  const itinerary = emailItinerary({
    language,
    passengers: orsinaData.passengers,
    isWanted: SendMail,
  });
  const { data } = await backendClients.sls.post<Enveloped<unknown>>(
    '/mobile/reservations',
    { ...orsinaData, velaMetadata: { emailItinerary: itinerary } },
    { headers: extraHeadersData },
  );
  return readReservation(data.data);
}

/** Books only. The payment is made on a gateway's page, for which the answer has a number. */
async function bookUnpaid({ Data: { orsinaData }, SendMail }: PaymentRequest): Promise<Reservation> {
  const { language } = orsinaData.bookingInformation.contactInformation;
  const itinerary = emailItineraryRestv1({
    language: language?.code,
    passengers: orsinaData.passengers,
    isWanted: SendMail,
  });
  const { data } = await backendClients.velaApi.post('/RESTv1/reservations', {
    ...orsinaData,
    velaMetadata: { emailItinerary: itinerary },
  });
  return readNewReservation(data);
}

/** There is no older form of it. */
export const payNewBooking = paying(pay_to_fly, {
  purpose: 'trip',
  transactionsOf: ({ Data: { orsinaData } }) => orsinaData.paymentTransactions,
  kindOf: ({ Data: { orsinaData } }) => orsinaData.typePayment,
  send: async (request, state) => {
    const isPaidOutside = request.PaymentType === App.paymentType.payment_external_3rd_party;
    const reservation = await (isPaidOutside
      ? bookUnpaid(request)
      : bookPaid(request, state.system.language));
    return {
      data: viewOf(reservation, state),
      typePayment: request.Data.orsinaData.typePayment,
      isBooking: true,
    };
  },
  flowOf: ({ typeCall = TYPE_CALL.BOOKING }) => typeCall,
});
