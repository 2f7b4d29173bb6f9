import { uniqBy } from 'es-toolkit';
import { backendClients } from '@/app/core/clients';
import type { PaymentMethodRecord } from '../booking/types';
import { onRequest, tellAnd } from '../effects';
import { callForList, type Enveloped, listOf, query } from '../http';
import { trackLatest, whileWanted } from '../latest';
import {
  fetchMultiCityBookingPaymentMethods,
  fetchMultiCityBookingPaymentMethodsFailed,
  fetchMultiCityBookingPaymentMethodsOk,
  fetchPayment,
  paymentMethod_fail,
  paymentMethod_ok,
} from './actions';

const beginMethods = trackLatest();

/** The methods offered for the chosen fares; those of fares that were chosen before are none of them. */
export const loadPaymentMethods = onRequest(
  fetchPayment,
  ({ payload: { bookingKeyDeparture, bookingKeyArrival = '' } }) =>
    whileWanted(beginMethods(), async () => {
      const paymentMethods = await callForList({
        sls: (client) =>
          client.get<Enveloped<PaymentMethodRecord[]>>(
            `/mobile/paymentMethods${query({
              departureBookingKey: bookingKeyDeparture,
              returnBookingKey: bookingKeyArrival,
            })}`,
          ),
        api: (client) =>
          client.get<Enveloped<PaymentMethodRecord[]>>(
            `/api/paymentMethod${query({ bookingKeyDeparture, bookingKeyArrival })}`,
          ),
      });
      return paymentMethod_ok({ paymentMethods });
    }),
  tellAnd(paymentMethod_fail),
);

/** A multi-city trip may be paid with whatever any of its fares can be paid with. */
export const loadMultiCityPaymentMethods = onRequest(
  fetchMultiCityBookingPaymentMethods,
  ({ payload: bookingKeys }) =>
    whileWanted(beginMethods(), async () => {
      const answers = await Promise.all(
        bookingKeys.map((departureBookingKey) =>
          backendClients.sls.get<Enveloped<PaymentMethodRecord[]>>(
            `/mobile/paymentMethods${query({ departureBookingKey })}`,
          ),
        ),
      );
      const methods = answers.flatMap(({ data }) => listOf(data.data));
      return fetchMultiCityBookingPaymentMethodsOk(uniqBy(methods, ({ key }) => key));
    }),
  tellAnd(fetchMultiCityBookingPaymentMethodsFailed),
);
