import { countBy, groupBy, sortBy, uniqBy } from 'es-toolkit';
import { App } from '@/core/airline/app';
import type { MoneyFormatter } from '@/core/money';
import type { AncillaryItem, AncillaryOption, SeatCell } from '@/core/records/services';
import { createFullName, format, toLowerSnakeCase, toUpperCaseFirst } from '@/core/text';
import { rawTranslate, textOr, translate } from '@/core/texts/translation';
import { amountOf } from '../booking/prices';
import type { Placed } from './ownFlights';
import type { AncillaryChoice, SeatChoice } from './types';

interface Owned {
  passenger?: Partial<AncillaryChoice['passenger']>;
}

interface Chosen extends Placed, Owned {
  ancillaryItem: AncillaryItem;
}

export interface Traveller {
  passengerKey?: string;
  name: string;
  middleName?: string;
  surName: string;
}

const LINE_BREAK = '\r\n';

/** " x2"; nothing for a single one. */
export function getXNumber(counted: number | readonly unknown[]): string {
  const count = typeof counted === 'number' ? counted : counted.length;
  return count > 1 ? ` x${count}` : '';
}

/** " (Lan Le x2, An Le)": whose these are, where several travel. */
export function ownersOf(choices: readonly Owned[], travellers: readonly Traveller[] = []): string {
  if (travellers.length < 2) return '';
  const names = choices.flatMap(({ passenger }) => {
    const owner = travellers.find(({ passengerKey }, position) =>
      passenger?.key ? passengerKey === passenger.key : position + 1 === passenger?.index,
    );
    return owner ? createFullName(owner.name, owner.middleName, owner.surName) : [];
  });
  const counted = Object.entries(countBy(names, String)).map(([name, count]) => name + getXNumber(count));
  return counted.length ? ` (${counted.join(', ')})` : '';
}

/** "20kg" of "Bag 20kgs". */
export const getKgBaggage = (text: string) => /\d+kgs?/i.exec(text)?.[0].replace('s', '') ?? '';

/** The title that editors gave the item, else its own name. */
export const getAncillaryName = ({ ancillaryItem }: Chosen): string =>
  ancillaryItem.ancillaryPost?.ancillaryPostDetail?.[0]?.ancillaryPostDetailTitle || ancillaryItem.name;

/** What an item is called among those that are chosen. Dishes have the editors' title, all else a text by its own name. */
export const itemNameOf = (choice: Chosen): string =>
  choice.ancillaryItem.ancillaryCategory.name.includes(App.keyNameAncillary.Meal)
    ? getAncillaryName(choice)
    : choice.ancillaryItem.name;

/** " (MQ112)" for what is sold for one of several flights, " (DAD)" at one of several airports. */
export function placeNameOf({ ownFlight, ownAirport }: Placed): string {
  const name = ownFlight?.flightCode ?? ownAirport;
  return name ? ` (${name})` : '';
}

function textOf(choice: Chosen, kind: string): string {
  const { Baggage, Meal, Priority, Bus } = App.keyNameAncillary;
  const { name } = choice.ancillaryItem;
  switch (toUpperCaseFirst(kind)) {
    case Baggage:
      return `• ${rawTranslate(toLowerSnakeCase(name), name)}`;
    case Meal:
      return `• ${getAncillaryName(choice)}`;
    case Priority:
      return translate('priority');
    case Bus:
      return translate('Bus');
    default:
      return textOr(toLowerSnakeCase(name.replace(' + ', '_')), name);
  }
}

/** One line for each different item of a kind and each place, with its number. */
export const getAdditionalFromList = (
  choices: readonly Chosen[] = [],
  kind: string,
  { travellers }: { travellers?: readonly Traveller[] } = {},
): string =>
  Object.entries(groupBy(choices, (choice) => textOf(choice, kind) + placeNameOf(choice)))
    .map(([text, same]) => text + getXNumber(same) + ownersOf(same, travellers))
    .join(LINE_BREAK);

type NamedSeat = Pick<SeatChoice, 'seatName' | 'segment' | 'segmentInfo'>;

/** "12-A", in the order of the flights; where there are several, each seat with its own: "12-A (MQ118)". */
export function seatsByFlight(seats: readonly NamedSeat[]): string[] {
  const inOrder = sortBy(seats, [({ segment }) => segment?.index ?? 0]);
  const hasSeveral = uniqBy(inOrder, ({ segmentInfo }) => segmentInfo?.flightCode).length > 1;
  return inOrder.map(({ seatName, segmentInfo }) =>
    hasSeveral && segmentInfo?.flightCode ? `${seatName} (${segmentInfo.flightCode})` : seatName,
  );
}

/** The same in one line, and as people write a seat: "12A". */
export const getSeatNames = (seats: readonly NamedSeat[]) =>
  seatsByFlight(seats)
    .map((seat) => seat.replace('-', ''))
    .join(', ');

/** One line for each flight, in their order: "• MQ120: 12-A, 12-B". */
export function getAdditionSeatFromList(
  seats: readonly SeatChoice[],
  travellers?: readonly Traveller[],
): string[] {
  const inOrder = sortBy(seats, [({ segment }) => segment?.index ?? 0]);
  return Object.entries(groupBy(inOrder, ({ segmentInfo }) => segmentInfo?.flightCode ?? '')).map(
    ([flightCode, seatsOfFlight]) =>
      `• ${flightCode}: ${seatsOfFlight.map((seat) => seat.seatName + ownersOf([seat], travellers)).join(', ')}${LINE_BREAK}`,
  );
}

function seatKind({ seatQualifiers }: SeatCell['seatMapCell']): string {
  if (seatQualifiers.bulkheadFront) return 'seat_high_class';
  if (seatQualifiers.emergencyExit) return 'seat_wide_legs';
  return seatQualifiers.limitedRecline ? 'front_row_seats' : 'seat_standard';
}

export function getChosenSeatTitle({ seatMapCell, seatName }: Pick<SeatCell, 'seatMapCell' | 'seatName'>) {
  const noNameSeat = translate(seatKind(seatMapCell));
  return { hasNameSeat: `${seatName}: ${noNameSeat}`, noNameSeat };
}

/** Shuttle buses as entries of a radio list. */
export const mapDataBusList = (buses: readonly AncillaryOption[], { func }: MoneyFormatter) =>
  buses.map((itemBus, value) => {
    const { name, description = '' } = itemBus.ancillaryItem;
    const price = func(amountOf(itemBus.ancillaryCharges[0], 'baseAmount'));
    return {
      label: textOr(name.replace(/\s/g, '_').toLowerCase(), name),
      packages: [
        { title: textOr(description.replace(' - ', '_to_').replace(/\s/g, '_'), description) },
        { title: format(translate('bus_price'), price) },
      ],
      itemBus,
      value,
    };
  });
