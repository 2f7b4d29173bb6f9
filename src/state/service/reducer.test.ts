/*
 * Each case feeds a list of actions through the real reducer, starting from a fresh initial state,
 * and compares what is left with what is expected. No store or effect runs, so answers of the
 * server are written as the success and failure actions that would carry them. The fixtures are
 * cast from a few fields, chiefly the journey index, by which the reducer tells to which way or
 * leg a bag or seat belongs. The cases follow choices through changes of fare, insurance through
 * new quotes, and the loading flag through several seat maps.
 */
import { describe, expect, it } from 'vitest';
import type { InsuranceQuote } from '@/core/records/services';
import { selectMultiCityBookingFlight, setDepartureFly, setPassengers } from '../booking/actions';
import type { SelectedFlight } from '../booking/types';
import {
  chooseInsurance,
  fetchMultiCityBookingAncillariesOk,
  get_ancillary_ok,
  get_seat_fail,
  get_seat_ok,
  getAncillary,
  getSeat,
  resetChooseAncillary,
  setAncillary,
  setInsurance,
  setMultiCityBookingSelectedAncillaries,
  setMultiCityBookingSelectedSeats,
  setSeatsChoose,
} from './actions';
import { serviceReducer } from './reducer';
import type { AncillaryChoice, AncillaryGroups, MultiCityLegAncillaries, SeatChoice } from './types';

type Action = Parameters<typeof serviceReducer>[1];

/**
 * The action with an empty type matches no case, so the reducer gives back its initial state.
 * Every call builds a new one, and nothing leaks from one expectation to the next.
 */
const stateAfter = (...actions: Action[]) =>
  actions.reduce(serviceReducer, serviceReducer(undefined, { type: '' }));

const bag = (journeyIndex: number) =>
  ({ key: `bag${journeyIndex}`, journey: { index: journeyIndex } }) as AncillaryChoice;
const offer: AncillaryGroups = { categories: {}, defaultChooseBaggage: [] };

/**
 * The index and the trip's key must agree, since the reducer stores the offers by key but clears
 * earlier choices by index. With `defaultBaggage` set, the choices of that journey are replaced by
 * the free luggage; without it only the offers would be stored.
 */
const answer = (journeyIndex: 1 | 2, defaultChooseBaggage: AncillaryChoice[]) =>
  get_ancillary_ok({
    ancillary: {
      [journeyIndex === 1 ? 'departureFlight' : 'arrivalFlight']: { ...offer, defaultChooseBaggage },
    },
    journeyIndex,
    defaultBaggage: true,
  });

describe('the free luggage of a fare', () => {
  // In the second row the bag of journey 1 is removed before the free one is added, so it isn't
  // doubled. In the last row the meal of journey 1 goes, and its emptied kind goes with it, which
  // leaves no `Meals` key at all.
  it.each([
    ['both ways', [answer(1, [bag(1)]), answer(2, [bag(2)])], { Baggage: [bag(1), bag(2)] }],
    ['once when the answer comes again', [answer(1, [bag(1)]), answer(1, [bag(1)])], { Baggage: [bag(1)] }],
    ['one way only', [answer(1, [bag(1)]), answer(2, [])], { Baggage: [bag(1)] }],
    ['not at all', [setAncillary({ chooseAncillary: { Meals: [bag(1)] } }), answer(1, [])], {}],
  ])('is chosen %s', (_, actions, chosen) => {
    expect(stateAfter(...actions).chooseAncillary).toEqual(chosen);
  });

  // Without `defaultBaggage` a leg neither adds free luggage nor drops earlier choices, so the
  // second expectation stays empty although both legs offer a bag.
  it('is chosen on every leg of a multi-city trip, but never for a reservation that holds its own', () => {
    const legs = (defaultBaggage?: boolean) =>
      [1, 2].map(
        (journeyIndex): MultiCityLegAncillaries => ({
          ancillaries: { ...offer, defaultChooseBaggage: [bag(journeyIndex)] },
          journeyIndex,
          defaultBaggage,
        }),
      );
    const chosen = (defaultBaggage?: boolean) =>
      stateAfter(fetchMultiCityBookingAncillariesOk(legs(defaultBaggage))).multiCityBooking.chosenAncillaries;
    expect(chosen(true)).toEqual({ Baggage: [bag(1), bag(2)] });
    expect(chosen()).toEqual({});
  });
});

it('extras stay while other fares are looked at, and go once those of another one are offered', () => {
  const offersOf = (bookingKey: string) => ({ ...offer, bookingKey: [bookingKey] });
  const chosen = { Meals: [bag(1), bag(2)] };
  const seats = [1, 2].map((index) => ({ journey: { index } }) as SeatChoice);
  // The order matters: the other fare is looked at first, then the one whose offers are loaded, as
  // if somebody came back to it.
  const fares = ['another', 'fare'].map((bookingKey) => ({ fareOption: { bookingKey } }) as SelectedFlight);
  const offered = (bookingKey: string) =>
    get_ancillary_ok({
      ancillary: { departureFlight: offersOf(bookingKey) },
      journeyIndex: 1,
      defaultBaggage: true,
    });
  const [departure, back] = seats.map((seat) => [seat]);
  const looked = [
    offered('fare'),
    setAncillary({ chooseAncillary: chosen }),
    setSeatsChoose({ seatsChoose: { departure: departure ?? [], return: back ?? [] } }),
    ...fares.map(setDepartureFly),
  ];
  const seatsChoose = { departure, return: back };
  expect(stateAfter(...looked)).toMatchObject({ chooseAncillary: chosen, seatsChoose });
  // Only the offers of the other fare clear journey 1: its meal and its seat go, while those of
  // journey 2 stay.
  expect(stateAfter(...looked, offered('another'))).toMatchObject({
    chooseAncillary: { Meals: [bag(2)] },
    seatsChoose: { departure: [], return: back },
  });

  // Journey indexes count from 1 while the reducer's list of legs counts from 0, hence the added
  // one.
  const legs = (...keys: string[]) =>
    fetchMultiCityBookingAncillariesOk(
      keys.map((key, position) => ({
        ancillaries: offersOf(key),
        journeyIndex: position + 1,
        defaultBaggage: true,
      })),
    );
  const tour = [
    legs('fare', 'second'),
    setMultiCityBookingSelectedAncillaries(chosen),
    setMultiCityBookingSelectedSeats(seats),
    // The flight is given up on the way back to an earlier one.
    selectMultiCityBookingFlight({ flightIndex: 0 }),
    ...fares.map((data) => selectMultiCityBookingFlight({ flightIndex: 0, data })),
  ];
  const onTour = { chosenAncillaries: chosen, chosenSeats: seats };
  expect(stateAfter(...tour, legs('fare', 'second')).multiCityBooking).toMatchObject(onTour);
  // The booking keys are compared leg by leg. The first changed from `fare` to `another`, so its
  // meal and seat go; the second is `second` both times, so its choices stay.
  expect(stateAfter(...tour, legs('another', 'second')).multiCityBooking).toMatchObject({
    chosenAncillaries: { Meals: [bag(2)] },
    chosenSeats: [seats[1]],
  });
});

it('an insurance that was declined isn’t chosen by the next quote of the trip', () => {
  const data = { purchaseKey: 'policy' } as InsuranceQuote;
  const quote = setInsurance({ data, insuranceOptIn: true });
  // New passengers clear only the quote, not the refusal, so the same opt-in quote leaves the card
  // empty the second time. Resetting the extras begins a new trip and forgets the refusal, after
  // which the quote is chosen again.
  const declined = [quote, chooseInsurance({ data: {} }), setPassengers([]), quote];
  expect(stateAfter(quote).CardInsurance).toEqual(data);
  expect(stateAfter(...declined).CardInsurance).toEqual({});
  expect(stateAfter(...declined, resetChooseAncillary(), quote).CardInsurance).toEqual(data);
});

it('keeps luggage and meals on offer when a seat map fails', () => {
  expect(stateAfter(answer(1, []), get_seat_fail('departure'))).toMatchObject({
    ancillary: { departureFlight: offer },
    seats: {},
    loadingSeatMap: false,
  });
});

it('waits for the seat maps of both ways', () => {
  const [there, back] = [
    getSeat({ key: 'a', keyFlight: 'departure' }),
    getSeat({ key: 'b', keyFlight: 'return' }),
  ];
  // Two requests raise the count of awaited maps to 2. The first answer lowers it to 1, which
  // still counts as loading, and the failure lowers it to 0. Failures must count as answers, too,
  // and the order in which they come doesn't matter.
  const first = get_seat_ok({ seats: { return: {} } });
  expect(stateAfter(there, back, first).loadingSeatMap).toBe(true);
  expect(stateAfter(there, back, first, get_seat_fail('departure')).loadingSeatMap).toBe(false);
});

it('asks for one trip without losing what the other one offers', () => {
  const state = stateAfter(
    answer(1, [bag(1)]),
    answer(2, [bag(2)]),
    get_seat_ok({ seats: { departure: {} } }),
    getAncillary({ key: 'booking', keyTrip: 'arrivalFlight' }),
  );
  // The offer has no booking key, so asking for `booking` finds no match and deletes the entry of
  // that trip alone.
  expect(state.ancillary.departureFlight?.defaultChooseBaggage).toEqual([bag(1)]);
  expect(state.ancillary).not.toHaveProperty('arrivalFlight');
});
