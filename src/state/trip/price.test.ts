/*
 * Checks prices on two levels. The first group calls calcTotalPrice directly with small fare
 * options. The second dispatches choices to a real store and reads `payment.totalPrice` right
 * after them, so it also covers the way from a choice to the stored total. The helpers build only
 * the fields that prices need and cast the rest.
 */
import type { CurrencyAmount } from '@/core/records/amounts';
import type { FareCharge, FareOption } from '@/core/records/flights';
import '../tripEffects';
import { describe, expect, test } from 'vitest';
import { BookingType } from '@/core/trips';
import {
  selectMultiCityBookingFlight,
  setArrivalFly,
  setBookingType,
  setDepartureFly,
  updatePax,
} from '../booking/actions';
import { calcTotalPrice } from '../booking/prices';
import type { SelectedFlight } from '../booking/types';
import {
  chooseInsurance,
  fetchMultiCityBookingAncillariesOk,
  get_ancillary_ok,
  setAncillary,
  setMultiCityBookingSelectedAncillaries,
  setMultiCityBookingSelectedSeats,
  setSeatsChoose,
} from '../service/actions';
import type { AncillaryChoice, AncillaryGroups, SeatChoice } from '../service/types';
import { createAppStore } from '../store';
import { storeOf } from './openTrips';

const amounts = (...totals: number[]) => totals.map((totalAmount) => ({ totalAmount }) as CurrencyAmount);

/**
 * By default a charge is for adults and children but not for infants. `changes` replaces whole
 * fields, so `nobody` leaves no flag for children either.
 */
const charge = (code: string, totals: number[], changes: Partial<FareCharge> = {}): FareCharge => ({
  chargeType: { code },
  passengerApplicability: { adult: true, child: true, infant: false },
  currencyAmounts: amounts(...totals),
  ...changes,
});

const fareOption = (...fareCharges: FareCharge[]) => ({ fareCharges }) as FareOption;
const flight = (key: string, price: number) =>
  ({ key, fareOption: { ...fareOption(charge('FA', [price])), bookingKey: key } }) as SelectedFlight;
/**
 * The booking key is the one that `flight` puts into its fare option, so offers and flights belong
 * together by the same word.
 */
const offersOf = (key: string): AncillaryGroups => ({
  categories: {},
  bookingKey: [key],
  defaultChooseBaggage: [],
});

const seat = (index: number, price: number) =>
  ({ journey: { index }, seatCharges: { currencyAmounts: amounts(price) } }) as SeatChoice;
const service = (index: number, price: number) =>
  ({ journey: { index }, ancillaryCharge: { currencyAmounts: amounts(price) } }) as AncillaryChoice;

describe('the fare for all travellers', () => {
  const listed = { applicablePassengerTypeCodes: [{ code: 'ADT' }, { code: 'CHD' }, { code: 'XXX' }] };
  const nobody = { passengerApplicability: { adult: false } };

  // The last argument of calcTotalPrice, 5, is added to each total. A fare of 10 counts for two
  // adults and one child, not for the infant: 3 × 10 + 5 = 35. The seat charge of 50 adds nothing,
  // which leaves 5. The listed types give 35 where the flags alone would give 5, and the 999 in a
  // second currency is ignored.
  test.each([
    { what: 'leaves out what services cost', charges: [charge('SA', [50])], total: 5 },
    { what: 'goes by the flags', charges: [charge('FA', [10])], total: 35 },
    { what: 'prefers listed types', charges: [charge('FA', [10], { ...listed, ...nobody })], total: 35 },
    { what: 'counts one currency', charges: [charge('FA', [10, 999])], total: 35 },
  ])('$what', ({ charges, total }) => {
    const pax = { adult: 2, child: 1, infant: 1 };
    expect(calcTotalPrice(pax, fareOption(...charges), {}, [], 5)).toBe(total);
  });
});

describe('the amount to pay', () => {
  function watchedStore() {
    const store = storeOf(createAppStore({ effects: [] }), 'Booking');
    store.dispatch(updatePax({ adult: 2 }));
    return { store, total: () => store.getState().payment.totalPrice };
  }

  test('follows each choice, to the cent', () => {
    const { store, total } = watchedStore();
    store.dispatch(setDepartureFly(flight('out', 100.1)));
    expect(total()).toBe(200.2);
    store.dispatch(setArrivalFly(flight('back', 50)));
    const ancillary = { departureFlight: offersOf('out'), arrivalFlight: offersOf('back') };
    store.dispatch(get_ancillary_ok({ ancillary, journeyIndex: 1 }));
    // The extra for journey 3 must not count, as this trip has only two journeys.
    store.dispatch(
      setAncillary({ chooseAncillary: { Meals: [service(1, 7.1), service(2, 5), service(3, 99)] } }),
    );
    store.dispatch(setSeatsChoose({ seatsChoose: { departure: [seat(1, 3.3)], return: [seat(2, 4)] } }));
    const chargeAmount = { totalAmount: 10 } as CurrencyAmount;
    store.dispatch(chooseInsurance({ data: { chargeAmount, purchaseKey: 'i' } }));
    // Fares for two are 200.2 and 100, extras 7.1 + 5, seats 3.3 + 4 and the insurance 10, which
    // makes 329.6.
    expect(total()).toBe(329.6);

    // Extras mostly come along to another flight; seats don't.
    store.dispatch(setDepartureFly(flight('dearer', 200.1)));
    // The fare out is now 400.2 and the seat for 3.3 on that way no longer counts: 400.2 + 100 +
    // 12.1 + 4 + 10 = 526.3.
    expect(total()).toBe(526.3);
    store.dispatch(setDepartureFly(flight('out', 100.1)));
    // With the first flight chosen again its seat counts again, without another choice of seats.
    expect(total()).toBe(329.6);
  });

  test('counts each leg and each seat of a multi-city trip once', () => {
    const { store, total } = watchedStore();
    store.dispatch(setBookingType({ type: BookingType.MultiCity }));
    store.dispatch(selectMultiCityBookingFlight({ flightIndex: 0, data: flight('a', 10) }));
    store.dispatch(selectMultiCityBookingFlight({ flightIndex: 1, data: flight('b', 20) }));
    store.dispatch(
      fetchMultiCityBookingAncillariesOk(
        ['a', 'b'].map((key, position) => ({
          ancillaries: offersOf(key),
          journeyIndex: position + 1,
        })),
      ),
    );
    // Legs are chosen by an index from 0, but their offers, extras and seats name journeys from 1.
    store.dispatch(setMultiCityBookingSelectedAncillaries({ Baggage: [service(1, 1), service(2, 2)] }));
    store.dispatch(setMultiCityBookingSelectedSeats([seat(1, 3), seat(2, 4)]));
    // Two adults pay 2 × 10 + 2 × 20 = 60, the extras add 3 and the seats 7. A seat or leg counted
    // twice would show here.
    expect(total()).toBe(70);
  });
});
