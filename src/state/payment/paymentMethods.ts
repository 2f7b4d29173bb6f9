/*
 * Loads the payment methods for a trip into the store, either with one question for a departure
 * and return fare or with one question for each leg of a multi-city trip. Both loaders draw from
 * the same tracker, so a newer question of either sort makes the answer to an older one unwanted.
 */
import { uniqBy } from 'es-toolkit';
import { backendClients } from '@/core/backends/clients';
import { paymentMethod } from '@/core/records/payments';
import { contentOf, readRecords } from '@/core/records/reading';
import { onRequest, tellAskerAnd } from '../effects';
import { callForRecords, query } from '../http';
import { trackLatest, whileWanted } from '../latest';
import {
  fetchMultiCityBookingPaymentMethods,
  fetchMultiCityBookingPaymentMethodsFailed,
  fetchMultiCityBookingPaymentMethodsOk,
  fetchPayment,
  paymentMethod_fail,
  paymentMethod_ok,
} from './actions';

/**
 * Shared on purpose: with a tracker each, a late answer for a multi-city trip could replace the
 * methods of a simple trip chosen after it.
 */
const beginMethods = trackLatest();

/** The methods offered for the chosen fares; those of fares that were chosen before are none of them. */
export const loadPaymentMethods = onRequest(
  fetchPayment,
  ({ payload: { bookingKeyDeparture, bookingKeyArrival = '' } }) =>
    whileWanted(beginMethods(), async () => {
      const paymentMethods = await callForRecords({
        sls: `/mobile/paymentMethods${query({
          departureBookingKey: bookingKeyDeparture,
          returnBookingKey: bookingKeyArrival,
        })}`,
        api: `/api/paymentMethod${query({ bookingKeyDeparture, bookingKeyArrival })}`,
        read: paymentMethod,
      });
      return paymentMethod_ok({ paymentMethods });
    }),
  tellAskerAnd(paymentMethod_fail),
);

/** A multi-city trip may be paid with whatever any of its fares can be paid with. */
export const loadMultiCityPaymentMethods = onRequest(
  fetchMultiCityBookingPaymentMethods,
  ({ payload: bookingKeys }) =>
    whileWanted(beginMethods(), async () => {
      // Promise.all rejects as soon as one leg is refused, so a partial list is never offered.
      const answers = await Promise.all(
        bookingKeys.map((departureBookingKey) =>
          backendClients.sls.get(`/mobile/paymentMethods${query({ departureBookingKey })}`),
        ),
      );
      const methods = answers.flatMap((answer) => readRecords(contentOf(answer), paymentMethod));
      // Legs that offer card and later, then later and wallet, give card, later and wallet: the
      // first of equal entries stays.
      return fetchMultiCityBookingPaymentMethodsOk(
        uniqBy(methods, ({ identifier, description }) => [identifier, description].join()),
      );
    }),
  tellAskerAnd(fetchMultiCityBookingPaymentMethodsFailed),
);
