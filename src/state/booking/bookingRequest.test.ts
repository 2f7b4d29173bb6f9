import { beforeEach, describe, expect, test } from 'vitest';
import { backendClients } from '@/app/core/clients';
import { dayjs } from '@/app/core/dates';
import { getParams } from '../main/actions';
import { checkIsPaymentEditFlight, toDataEditFlight } from '../myBooking/changeFlightRequest';
import type { JourneyView, ReservationView } from '../myBooking/types';
import { getProcessingFee, pay_to_fly } from '../payment/actions';
import { createCriteriaInternational } from '../payment/cardCriteria';
import { getAncillary, getInsurance, getSeat } from '../service/actions';
import type { InsuranceQuote, SeatCell, SeatChoice } from '../service/types';
import { connectTestBackend } from '../testBackend';
import { setPassengers } from './actions';
import { getDataInsurance, toOrsina } from './bookingRequest';
import { initDataPassengers } from './passengerForms';
import type { PassengerFormData, PaymentTransaction, SelectedFlight } from './types';

const backend = await connectTestBackend();

const born = (years: number) => dayjs().subtract(years, 'year').subtract(1, 'month').format('DD/MM/YYYY');
const birthdays: Record<string, string> = { adult: born(40), child: born(7), infant: born(0) };

const travellers = (pax: Record<string, number>): PassengerFormData[] =>
  initDataPassengers(pax).map((form, position) => ({
    ...form,
    name: `Lan ${'ABCDEFG'[position]}`,
    surName: 'Trần',
    email: 'lan@marenne.example',
    birthday: birthdays[form.key] ?? null,
  }));

const requestFor = (passengers: PassengerFormData[], flights: SelectedFlight[] = []) =>
  toOrsina({ passengers, departureFlight: flights[0], arrivalFlight: flights[1] }).Data.orsinaData;

async function findFlight(cityPair: string, days: number): Promise<SelectedFlight> {
  const departure = dayjs().add(days, 'day').format('YYYY-MM-DD');
  const { data } = await backendClients.velaApi.get('/RESTv1/travelOptions', {
    params: { cityPair, departure, currency: 'USD' },
  });
  const fareOption = data[0].fareOptions.find(
    ({ fareType }: SelectedFlight['fareOption']) => fareType.identifier === 'Plus',
  );
  return { key: fareOption.bookingKey, flight: data[0], fareOption };
}

beforeEach(async () => {
  backend.store.dispatch(getParams());
  await backend.until(({ main }) => expect(main.params).not.toEqual([]));
});

describe('infants', () => {
  const nameOf = ({ reservationProfile }: { reservationProfile: Record<string, unknown> }) =>
    reservationProfile.firstName;

  test.each([
    { what: 'travel with the adult that they name', follow: [1, 0], laps: [['Lan E'], ['Lan D']] },
    { what: 'find an adult when they name nobody', follow: [-1, 0], laps: [['Lan E'], ['Lan D']] },
    { what: 'never share an adult', follow: [1, 1], laps: [['Lan E'], ['Lan D']] },
    { what: 'are never dropped', follow: [7, 8, 9], laps: [['Lan D', 'Lan F'], ['Lan E']] },
  ])('$what', ({ follow, laps }) => {
    const forms = travellers({ adult: 2, child: 1, infant: follow.length });
    const infants = forms
      .slice(3)
      .map((form, position) => ({ ...form, followAdult: follow[position] ?? -1 }));
    const { passengers } = requestFor([...forms.slice(0, 3), ...infants]);
    expect(passengers.map((passenger) => passenger.infants?.map(nameOf))).toEqual([...laps, undefined]);
    const indexes = passengers.flatMap(({ index, infants = [] }) => [
      index,
      ...infants.map((one) => one.index),
    ]);
    expect(indexes.toSorted()).toEqual(forms.map((_, position) => position + 1));
  });
});

test('a form field that only this airline has reaches the request, and documents are written for it', () => {
  const [form] = travellers({ adult: 1 }) as [PassengerFormData];
  const document = {
    travelDocumentType: { key: 'P', value: 'Passport' },
    number: 'C1',
    expiryDate: '05/03/2031',
  };
  const passenger = { ...form, favouriteDrink: 'Trà sen', documents: [document as never], passport: 'C1' };
  expect(requestFor([passenger]).passengers[0]).toMatchObject({
    reservationProfile: { favouriteDrink: 'Trà sen', passport: { number: 'C1' }, loyaltyProgram: null },
    advancePassengerInformation: {
      documents: [
        {
          documentType: { code: 'P', name: 'Passport' },
          documentInformation: { number: 'C1', expiryDate: '2031-03-05', birthDate: '1970-01-01' },
        },
      ],
    },
  });
});

test('a family books there and back, with the fare’s free bags, a seat and insurance, and pays what was quoted', async () => {
  const { store, until } = backend;
  const passengers = travellers({ adult: 1, child: 1, infant: 1 });
  const departureFlight = await findFlight('DAD-SGN', 30);
  const arrivalFlight = await findFlight('SGN-DAD', 40);
  store.dispatch(setPassengers(passengers));

  const offer = { defaultBaggage: true, fareClass: 'Plus' };
  store.dispatch(getAncillary({ ...offer, key: departureFlight.key, keyTrip: 'departureFlight' }));
  store.dispatch(getAncillary({ ...offer, key: arrivalFlight.key, keyTrip: 'arrivalFlight' }));
  store.dispatch(getInsurance(getDataInsurance({ passengers, departureFlight, arrivalFlight })));
  await until(({ service }) => {
    expect(service.chooseAncillary.Baggage).toHaveLength(4);
    expect(service.insurance).toHaveProperty('purchaseKey');
  });
  store.dispatch(getSeat({ key: departureFlight.key, keyFlight: 'departure' }));
  await until(({ service }) => expect(service.seats.departure).toBeDefined());

  const { seats, chooseAncillary, insurance } = store.getState().service;
  const cells = Object.values(seats.departure ?? {}).flatMap(([grid]) => grid?.seats.flat() ?? []);
  const seat = cells.find(
    (cell): cell is SeatCell =>
      typeof cell === 'object' && 'selectionKey' in cell && cell.selectionValidity.available,
  );
  const choice = { ...seat, passenger: { index: 1 }, journey: { index: 1 } } as unknown as SeatChoice;

  const criteria = createCriteriaInternational(
    {
      ...{ cardNumber: '4111111111111111', nameCard: 'Lan Tran', dayExpiry: '12/39', cvv: '987' },
      address: '',
      city: '',
      postalCode: '',
    },
    { phoneNumber: false, mobileNumber: false },
  );
  const request = (totalAmount: number) =>
    toOrsina({
      ...{ departureFlight, arrivalFlight, passengers, ancillaries: chooseAncillary },
      seats: { departure: [choice], return: [] },
      insurancePolicies: [{ purchaseKey: (insurance as InsuranceQuote).purchaseKey }],
      paymentType: 'international_debit_card',
      paymentTransactions: [
        {
          paymentMethod: { key: 'payment-method-vi', identifier: 'VI', description: 'Visa' },
          paymentMethodCriteria: criteria,
          currencyAmounts: [{ totalAmount, currency: { code: 'USD' }, exchangeRate: 1 }],
          allPassengers: true,
        } satisfies PaymentTransaction,
      ],
    });

  store.dispatch(getProcessingFee(request(0)));
  await until(({ payment }) => expect(payment.statusGetProcessingFee).toBe(200));
  store.dispatch(pay_to_fly(request(store.getState().payment.totalQuotation ?? 0)));
  await until(({ payment }) => expect(payment.payment).not.toBeNull());

  const made = store.getState().payment.payment?.data;
  expect(made?.journeys).toHaveLength(2);
  expect(made?.ancillaryPurchases.map(({ ancillaryItem }) => ancillaryItem.key)).toEqual(
    Array(4).fill('free-bag-20'),
  );
  expect(made?.seatSelections).toHaveLength(1);
  expect(made?.insurancePrice).toBeGreaterThan(0);
  expect(made?.remainingAmount).toBe(0);
});

test('a change of flight moves everybody to the new fare, and costs what the old one says', () => {
  const journey = { key: 'j2', index: 2, passengerJourneyDetails: [{ key: 'd1', bookingKey: 'old' }] };
  const chosen = { fareOption: { bookingKey: 'new' } } as SelectedFlight;
  const reservation = { key: 'r', locator: 'ABC123' } as ReservationView;
  expect(toDataEditFlight(journey as JourneyView, reservation, chosen)).toEqual({
    ...{ journeyKey: 'j2', reservationKey: 'r', reservationCode: 'ABC123', JourneyIndex: 2 },
    passengerJourneyDetails: [{ key: 'd1', bookingKey: 'new' }],
  });
  const mustPay = (tickedClass: string, isPayment: boolean) =>
    checkIsPaymentEditFlight({ tickedClass }, { isPayment }).isPaymentEditFlight;
  expect([mustPay('Eco', false), mustPay('Deluxe', false), mustPay('Deluxe', true)]).toEqual([
    true,
    false,
    true,
  ]);
});
