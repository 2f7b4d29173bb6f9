/*
 * Splits the price of one journey into three sections: fares, fees and services. Each works out
 * its total from the full amounts, and its lines from the amounts before VAT plus a VAT line, so
 * the lines add up to the total. Fares and fees are picked from the fare's charges by code and
 * kind of passenger, and services from the chosen extras and seats. Nothing is stored: the same
 * journey gives the same sections, with names in the current language.
 */
import { groupBy, sum, sumBy, uniq } from 'es-toolkit';
import { App } from '@/core/airline/app';
import { listServiceDefinitions } from '@/core/airline/serviceDefinitions';
import { FARE_CHARGE, SEAT_CHARGE } from '@/core/constants/charges';
import { exact } from '@/core/money';
import type { CurrencyAmount } from '@/core/records/amounts';
import type { FareOption } from '@/core/records/flights';
import type { AncillaryOption } from '@/core/records/services';
import { format, toLowerSnakeCase } from '@/core/text';
import { textOr, translate } from '@/core/texts/translation';
import { categoryTitle } from '@/features/common/services/serviceDefinitions';
import { amountOf, pickPrice, seatsNeeded } from '@/state/booking/prices';
import type { PaxCounts } from '@/state/booking/types';
import { getKgBaggage, getXNumber, ownersOf, placeNameOf, type Traveller } from '@/state/service/choiceTexts';
import type { AncillaryChoice, ChosenAncillaries, SeatChoice } from '@/state/service/types';

export interface SummaryLine {
  name: string;
  price: number;
}

export interface PriceGroup {
  title?: string;
  /** The service whose card changes these lines. */
  serviceKey?: string;
  lines: SummaryLine[];
}

/** One section of the price, whose lines add up to its total. */
export interface SummarySection {
  /** The translation key of the section's name. */
  title: 'price_ticket' | 'fee' | 'service';
  total: number;
  groups: PriceGroup[];
}

export interface PricedJourney {
  /** The journey's position in the trip, from 1. */
  index: number;
  pax: PaxCounts;
  fareOption: FareOption;
  /**
   * May hold choices for other journeys too: serviceSection keeps those with this index.
   */
  services: ChosenAncillaries;
  /**
   * Only this journey's seats belong here, as they are added up without a look at their journey.
   */
  seats: readonly SeatChoice[];
  /** What the fare includes, for everybody with a seat. */
  included?: readonly AncillaryOption[];
  /** Everybody who has a seat. */
  travellers?: readonly Traveller[];
}

/**
 * Must match the key for infants in the passenger counts and in the prices by type.
 */
const INFANT = 'infant';

const totalOf = (byType: Record<string, number>) => exact(sum(Object.values(byType)));

/** What each kind of passenger pays for charges of these codes, before VAT, which has a line of its own. */
function pricesByType({ pax, fareOption }: PricedJourney, codes: readonly string[]) {
  const totals = pickPrice(pax, fareOption, codes, 'totalAmount');
  const taxes = pickPrice(pax, fareOption, codes, 'taxAmount');
  // The amounts already cover all passengers of a type: two adults with a total of 216.22 and a
  // tax of 16.02 give 200.2.
  const untaxed = Object.fromEntries(
    Object.entries(totals).map(([type, total]) => [type, exact(total - (taxes[type] ?? 0))]),
  );
  return { totals, taxes, untaxed };
}

function fareSection(journey: PricedJourney): SummarySection {
  const { pax, fareOption } = journey;
  const { totals, taxes, untaxed } = pricesByType(journey, [FARE_CHARGE]);
  const family = fareOption.fareType.identifier.toUpperCase();
  // A type that pays nothing before VAT gets no line.
  const fares = Object.entries(untaxed)
    .filter(([, price]) => price > 0)
    .map(([type, price]) => ({
      name: format(translate(`ticket_${type}_price`), family) + getXNumber(pax[type] ?? 0),
      price,
    }));
  // Infants take no seat, so they are added only if their fare is taxed: two adults, a child and
  // two taxed infants make 5.
  const taxed = seatsNeeded(pax) + (taxes[INFANT] ? (pax[INFANT] ?? 0) : 0);
  const vat = { name: translate('VAT') + getXNumber(taxed), price: totalOf(taxes) };
  return { title: 'price_ticket', total: totalOf(totals), groups: [{ lines: [...fares, vat] }] };
}

/** The lines of a fee. Infants often pay one of their own, so they have their own line. */
function linesOfFee(journey: PricedJourney, code: string): SummaryLine[] {
  // The infants' price is taken out, and the rest is summed as one line for everybody with a seat.
  const { [INFANT]: infantPrice = 0, ...others } = pricesByType(journey, [code]).untaxed;
  const infants = journey.pax[INFANT] ?? 0;
  const name = textOr(`Fee_${code}`, translate('fee'));
  // The number of infants goes into the name itself, and also fills a placeholder if the fee's
  // text has one.
  const infantLine = { name: format(infants > 1 ? `${name} ${infants}` : name, infants), price: infantPrice };
  const otherLine = { name: name + getXNumber(seatsNeeded(journey.pax)), price: totalOf(others) };
  // Without an infant price the common line stands even at zero. With one, the common line is
  // dropped when the others pay nothing.
  if (!infantPrice) return [otherLine];
  return otherLine.price > 0 ? [infantLine, otherLine] : [infantLine];
}

function feeSection(journey: PricedJourney): SummarySection {
  // A code comes up once for each kind of passenger who pays it, so it must be made unique or its
  // lines would be repeated. Fares have their own section, and seat charges are no fee.
  const codes = uniq(journey.fareOption.fareCharges.map(({ chargeType }) => chargeType.code)).filter(
    (code) => code !== FARE_CHARGE && code !== SEAT_CHARGE,
  );
  const { totals, taxes } = pricesByType(journey, codes);
  const vat = { name: translate('VAT'), price: totalOf(taxes) };
  const lines = [...codes.flatMap((code) => linesOfFee(journey, code)), vat];
  return { title: 'fee', total: totalOf(totals), groups: [{ lines }] };
}

interface Priced {
  currencyAmounts: CurrencyAmount[];
}

const untaxedTotal = (charges: readonly (Priced | undefined)[]) =>
  exact(sumBy(charges, (charge) => amountOf(charge) - amountOf(charge, 'taxAmount')));

/** An item's name. It comes from the backend in one language, but most names are also keys of texts. */
function itemName({ ancillaryItem: { name, ancillaryCategory } }: Pick<AncillaryOption, 'ancillaryItem'>) {
  // The order of these checks matters: meals keep the backend's name, App.Canopo is translated by
  // its first word, and only then is a weight looked for. Bag 20kg becomes the key bag_20kg, whose
  // text Bag of {0} gives Bag of 20kg. A name without a text is shown as it came.
  if (ancillaryCategory.name.includes(App.keyCardService.Meal)) return name;
  const key = name.replaceAll('+', '_');
  if (key.includes(App.Canopo)) return translate(key.split(' ')[0]);
  const weight = getKgBaggage(key);
  return weight ? format(textOr(toLowerSnakeCase(key), name), weight) : textOr(key, name);
}

/**
 * Kinds that cannot be changed while booking get no key.
 */
const serviceKeyOf = (kind: string) =>
  kind === App.Canopo ||
  listServiceDefinitions().some(({ name, enabledInBooking }) => enabledInBooking && name === kind)
    ? kind
    : undefined;

function groupOfKind(
  kind: string,
  choices: readonly AncillaryChoice[],
  travellers?: readonly Traveller[],
): PriceGroup {
  // The same item at the same place becomes one line with a count, so two 20 kg bags at 20 and
  // 22.5 show as x2 with 42.5.
  const units = Object.values(groupBy(choices, (choice) => choice.ancillaryItem.key + placeNameOf(choice)));
  const lines = units.flatMap((same) =>
    same.slice(0, 1).map((first) => ({
      name: itemName(first) + placeNameOf(first) + getXNumber(same) + ownersOf(same, travellers),
      price: untaxedTotal(same.map(({ ancillaryCharge }) => ancillaryCharge)),
    })),
  );
  return { title: categoryTitle(kind), serviceKey: serviceKeyOf(kind), lines };
}

/** The extras that are part of the fare, whatever they would cost by themselves. */
const includedGroup = ({ included = [], pax }: PricedJourney): PriceGroup => ({
  title: translate('PackageItems'),
  lines: included.map((item) => ({
    name: itemName(item) + placeNameOf(item) + getXNumber(seatsNeeded(pax)),
    price: 0,
  })),
});

const seatGroup = ({ seats, travellers }: PricedJourney): PriceGroup => ({
  title: translate('Seat'),
  lines: Object.entries(groupBy(seats, ({ nameCategory = '' }) => nameCategory)).map(([name, same]) => ({
    name: name + getXNumber(same) + ownersOf(same, travellers),
    price: untaxedTotal(same.map(({ seatCharges }) => seatCharges)),
  })),
});

function serviceSection(journey: PricedJourney): SummarySection {
  const { services, seats, index } = journey;
  // Extras are chosen for the whole trip, so those of other journeys are dropped before anything
  // is summed.
  const ofJourney = Object.entries(services).map(
    ([kind, choices]) => [kind, choices.filter((choice) => choice.journey.index === index)] as const,
  );
  // Included extras are absent here, so their list price reaches neither the total nor the VAT.
  const charges = [
    ...ofJourney.flatMap(([, choices]) => choices.map(({ ancillaryCharge }) => ancillaryCharge)),
    ...seats.map(({ seatCharges }) => seatCharges),
  ];
  const vat = exact(sumBy(charges, (charge) => amountOf(charge, 'taxAmount')));
  // This is the order on the page: the chosen kinds, what the fare includes, the seats, and the
  // VAT last.
  const groups = [
    ...ofJourney.map(([kind, choices]) =>
      // The contribution to the climate is given once, for the whole booking.
      groupOfKind(kind, choices, kind === App.Canopo ? undefined : journey.travellers),
    ),
    includedGroup(journey),
    seatGroup(journey),
    { lines: vat > 0 ? [{ name: translate('VAT'), price: vat }] : [] },
  ];
  // Groups without lines are dropped, so a journey without extras has a total of 0 and no groups.
  return {
    title: 'service',
    total: exact(sumBy(charges, (charge) => amountOf(charge))),
    groups: groups.filter(({ lines }) => lines.length),
  };
}

/** What a journey costs, and what for. */
export const getPriceSections = (journey: PricedJourney): SummarySection[] => [
  fareSection(journey),
  feeSection(journey),
  serviceSection(journey),
];
