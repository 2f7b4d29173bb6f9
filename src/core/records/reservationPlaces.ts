import { partition } from 'es-toolkit';
import { EXTRA_CHARGE, FARE_CHARGE, SEAT_CHARGE } from '@/core/constants/charges';
import type { Reference, Reservation } from './reservation';
import type { ServiceCharge } from './services';

type Things = Pick<Reservation, 'charges' | 'seatSelections' | 'ancillaryPurchases'>;

/** The types of charges that are for one way, whether that is said or not: fares, seats and extras. */
const OF_ONE_WAY = [FARE_CHARGE, SEAT_CHARGE, EXTRA_CHARGE];

const totalOf = ([price]: readonly ServiceCharge[]) => price?.currencyAmounts[0]?.totalAmount;

const agree = (here: Reference | undefined, there: Reference) =>
  !here?.key || !there.key || here.key === there.key;

/**
 * Finds out to whom, and to which way, each seat, extra and charge belongs, which not every airline says. Without a place it
 * wouldn't be shown, and would be given up with the next change, so it gets the first that is possible. Where several are, the
 * booking is `isUnclear` and can't be changed in the app: somebody's seat or bag would become another one's.
 */
export function withPlaces({
  journeys,
  passengers,
  ...read
}: Things & Pick<Reservation, 'journeys' | 'passengers'>): Things & Pick<Reservation, 'isUnclear'> {
  let isUnclear = false;
  const ways = journeys.filter(
    ({ segments, reservationStatus }) => segments.length > 0 && !reservationStatus.cancelled,
  );

  function place<One extends Reference>(
    said: Reference | undefined,
    all: readonly One[],
    ...hints: ((one: One) => boolean)[]
  ): Reference {
    if (said?.key) return said;
    let possible = all;
    for (const hint of hints) {
      const likely = possible.filter(hint);
      if (likely.length) possible = likely;
    }
    if (possible.length > 1) isUnclear = true;
    return { key: possible[0]?.key ?? '' };
  }

  /** Whether a charge of the same kind and sum names this passenger or journey. */
  const chargedTo =
    (
      kind: 'passenger' | 'journey',
      code: string,
      prices: readonly ServiceCharge[],
      thing: Record<'passenger' | 'journey', Reference>,
    ) =>
    ({ key }: Reference) =>
      read.charges.some(
        (charge) =>
          charge.chargeType.code === code &&
          charge[kind]?.key === key &&
          totalOf([charge]) === totalOf(prices) &&
          agree(charge.journey, thing.journey) &&
          agree(charge.passenger, thing.passenger),
      );

  const seatSelections: Things['seatSelections'] = [];
  const [named, nameless] = partition(read.seatSelections, ({ passenger }) => passenger.key !== '');
  for (const seat of [...named, ...nameless]) {
    const journey = place(
      seat.journey,
      ways,
      ({ segments }) => segments.some(({ key }) => key === seat.segment.key),
      chargedTo('journey', SEAT_CHARGE, seat.seatCharges, seat),
    );
    const segment = place(seat.segment, ways.find(({ key }) => key === journey.key)?.segments ?? []);
    // A passenger has one seat on a flight.
    const hasNone = ({ key }: Reference) =>
      !seatSelections.some((other) => other.segment.key === segment.key && other.passenger.key === key);
    const passenger = place(
      seat.passenger,
      passengers,
      chargedTo('passenger', SEAT_CHARGE, seat.seatCharges, { ...seat, journey }),
      hasNone,
    );
    seatSelections.push({ ...seat, journey, segment, passenger });
  }

  const ancillaryPurchases = read.ancillaryPurchases.map((extra) => {
    const { flightNumber } = extra.requirementLocation?.flight ?? {};
    const journey = place(
      extra.journey,
      ways,
      ({ segments }) => segments.some(({ flight }) => flight.flightNumber === flightNumber),
      chargedTo('journey', EXTRA_CHARGE, extra.ancillaryCharges, extra),
    );
    const passenger = place(
      extra.passenger,
      passengers,
      chargedTo('passenger', EXTRA_CHARGE, extra.ancillaryCharges, { ...extra, journey }),
    );
    return { ...extra, journey, passenger };
  });

  const charges = read.charges.map((charge) => {
    if (charge.journey?.key) return charge;
    const isForAll = !OF_ONE_WAY.includes(charge.chargeType.code);
    // A charge for the whole booking is part of its price, whichever way it is put to.
    const possible = isForAll || !charge.passenger ? ways.slice(0, 1) : ways;
    return { ...charge, isForAll, journey: place(charge.journey, possible) };
  });
  return { charges, seatSelections, ancillaryPurchases, isUnclear };
}
