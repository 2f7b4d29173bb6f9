import { describe, expect, test } from 'vitest';
import { TYPE_CALL } from '@/core/constants/enums';
import { SETTING } from '@/core/settings';
import { setPassengers } from '@/state/booking/actions';
import type { PassengerFormData } from '@/state/booking/types';
import type { ReservationView } from '@/state/myBooking/types';
import { updateTotal } from '@/state/payment/actions';
import type { RootState } from '@/state/rootState';
import { createAppStore } from '@/state/store';
import { readOutcome } from '../flow/outcome';
import { encodeForm, fillForm } from './formPost';
import { readReturn, toPaypalOrder } from './paypalOrder';

describe('the form for a bank', () => {
  const passenger = {
    reservationProfile: { firstName: 'Lan & Mai', address: { location: { country: { code: 'VNM' } } } },
    documents: [{ number: 'C12', issuedIn: 4 }],
  };
  const countryAs = (destFormat: string, code = 'reservationProfile.address.location.country.code') => ({
    specialFields: { country: { src: code, dest: 'country', destFormat } },
  });
  const form = { reference_number: '7', country: '??', middle_name: 'from the form' };

  test.each([
    [
      'goes as it came when the bank wants nothing more',
      undefined,
      'reference_number=7&country=%3F%3F&middle_name=from%20the%20form',
    ],
    [
      'has what is known of the passenger, and nothing in the place of what isn’t',
      {
        commonFields: { name: 'reservationProfile.firstName', middle_name: 'reservationProfile.middleName' },
        ...countryAs('alpha2'),
      },
      'reference_number=7&country=VN&name=Lan%20%26%20Mai',
    ],
    [
      'names the country as the bank does',
      countryAs('alpha3'),
      'reference_number=7&country=VNM&middle_name=from%20the%20form',
    ],
    [
      'has what stands in a list, and countries by their number',
      { commonFields: { passport: 'documents[0].number' }, ...countryAs('alpha3', 'documents[0].issuedIn') },
      'reference_number=7&country=AFG&middle_name=from%20the%20form&passport=C12',
    ],
    [
      'keeps what it had when the country isn’t known',
      countryAs('alpha2', 'reservationProfile.firstName'),
      'reference_number=7&country=%3F%3F&middle_name=from%20the%20form',
    ],
  ])('%s', (_, rule, expected) => {
    expect(encodeForm(fillForm(form, passenger, rule))).toBe(expected);
  });
});

describe('PayPal', () => {
  const back = `${SETTING.returnUrl}/paypal-payment-result`;

  test.each([
    [`${back}?token=EC-1&PayerID=2`, { token: 'EC-1' }],
    [back, undefined],
    [`${SETTING.returnUrl}/paypal-payment-cancel`, 'cancelled'],
    [`https://elsewhere.example/paypal-payment-result?token=EC-1`, undefined],
    [`https://elsewhere.example/?next=${back}?token=EC-1`, undefined],
  ])('sends back to %s', (address, expected) => {
    expect(readReturn(address)).toEqual(expected);
  });

  test('learns who pays how much, and of every flight of the reservation, not of a booking begun before', () => {
    const { dispatch, getState } = createAppStore({ effects: [] });
    dispatch(setPassengers([{ name: 'Somebody', surName: 'Else' } as PassengerFormData]));
    dispatch(updateTotal({ total: 120.5 }));
    const leg = (from: string, to: string, scheduledTime: string, stopOverTime?: string) => ({
      flightNumber: '112',
      airlineCode: { code: 'MQ' },
      departure: { airport: { code: from }, scheduledTime },
      arrival: { airport: { code: to } },
      stopOverTime,
    });
    const details = [{ cabinClass: { code: 'Y' }, fareClass: { code: 'L' } }];
    const reservation = {
      bookingInformation: { currency: { code: 'USD' } },
      passengers: [{ name: 'Lan', surName: 'Tran', birthday: '01/03/1990', nationality: { code: 'VNM' } }],
      journeys: [
        {
          flights: [
            leg('DAD', 'HAN', '2032-05-10 09:05:00'),
            leg('HAN', 'SGN', '2032-05-10 12:00:00', '1 h'),
          ],
          passengerJourneyDetails: details,
        },
        { flights: [leg('SGN', 'DAD', '2032-05-12 23:55:00')], passengerJourneyDetails: details },
      ],
    } as unknown as ReservationView;
    const state: RootState = { ...getState(), myBooking: { ...getState().myBooking, reservation } };

    const order = toPaypalOrder(state, TYPE_CALL.MY_BOOKING);
    expect(order.totalAmount).toBe(120.5);
    const [trip] = order.supplementaryData.airline;
    expect(trip?.passenger).toEqual({
      name: { full_name: 'Lan Tran' },
      date_of_birth: '1990-03-01',
      country_code: 'VN',
    });
    expect(
      trip?.flight_leg_details.map((one) => [
        one.departure_airport,
        one.departure_date,
        one.departure_time,
        one.stopover_code,
      ]),
    ).toEqual([
      ['DAD', '2032-05-10', '09:05', 'X'],
      ['HAN', '2032-05-10', '12:00', 'O'],
      ['SGN', '2032-05-12', '23:55', 'X'],
    ]);
  });
});

test('a page that comes back in the whole tab says what it would say in its frame', () => {
  const said = [
    '?resp_code=00&status_payment=success&lang=en',
    '?status_payment=pending',
    '/confirm-and-pay?paymentStatus=success',
    '/confirm-and-pay?paymentStatus=failed',
    '?status_payment=fail',
    '/confirm-and-pay?paymentCancelledByUser=true',
    '?status_payment=cancel',
    '/confirm-and-pay?paymentStatus=expired',
    '/confirm-and-pay',
  ];
  expect(said.map((address) => readOutcome(SETTING.returnUrl + address))).toEqual([
    'promised',
    'promised',
    'promised',
    'declined',
    'declined',
    'cancelled',
    'cancelled',
    undefined,
    undefined,
  ]);
});
