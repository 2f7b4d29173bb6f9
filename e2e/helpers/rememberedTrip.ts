import type { Dayjs } from 'dayjs';
import { isEqual, range, sumBy } from 'es-toolkit';
import { type Booking, cents } from './bookedTrip';

export interface Flight {
  /** The airport from which it leaves: "DAD". */
  from: string;
  /** The day and the hours: "Mon, 11 Jan 2027 | 07:35-08:50". */
  when: string;
  fare: string;
  price: number;
}

export interface Extra {
  from: string;
  /** The extra, "Checked bag, 20 kg", or a seat, "7A". */
  what: string;
  price: number;
  /** The flight and fare for which it was sold, on a new trip. */
  soldFor?: string;
}

export const dollars = (text = '') => Number(/\$([\d,]+\.\d\d)/.exec(text)?.[1]?.replace(',', '') ?? 0);
const named = (extras: readonly Extra[]) => extras.map(({ from, what }) => `${from} ${what}`);
const fareOf = ({ when, fare }: Flight) => `${when} ${fare}`;
/** Whether a fare brings a free bag: one that somebody has paid for isn't bought beside it. */
const hasFreeBag = (fare = '') => /(Plus|Flex|Premium)$/.test(fare) && !fare.includes('Business');
const NOT_ON_NEW_FLIGHT = 'This doesn’t come along:';
/** Whether two sums differ. Some airlines are a cent or two off. */
export const differ = (one: number, other: number) => Math.abs(one - other) > 0.05;

/** The list without a part of it: takes away each only as often as it stands in `part`. */
function without(list: readonly string[], part: readonly string[]): string[] {
  const left = [...part];
  return list.filter((item) => !left.includes(item) || !left.splice(left.indexOf(item), 1));
}

/** A page as it is read out. */
export class PageText {
  constructor(private readonly text: string) {}

  get headings(): string[] {
    return [...this.text.matchAll(/heading "(.*)" \[/g)].map(([, heading = '']) => heading);
  }

  /** The message that lies above the page. */
  get message(): string | undefined {
    return /- dialog "(?:.|\n)*/.exec(this.text)?.[0].replace(/\s+/g, ' ');
  }

  /** The airport from which the flights of a list leave. */
  get leavesFrom(): string {
    return /text: ([A-Z]{3}) \d\d:\d\d/.exec(this.text)?.[1] ?? '';
  }

  has(text: string): boolean {
    return this.text.includes(text);
  }

  amount(label: string): number | undefined {
    const line = new RegExp(`${label} \\$[\\d,.]+`).exec(this.text);
    return line ? dollars(line[0]) : undefined;
  }

  /** The extras on the page, each below its flight, in whichever list: "DAD Checked bag, 20 kg", "DAD 7A". */
  get extras(): string[] {
    const parts =
      /\b([A-Z]{3}) [A-Z]{3}\b|(Checked bag, \d+ kg)(?: x(\d))?|(?:MQ\d+|Seat): (\d+)-?\u2060?([A-K])/g;
    // What is chosen of an extra belongs to the button that opens it.
    const lists = this.text
      .split('\n')
      .filter((line) => /^\s*- (text: |'?button "(Seats|Baggage) )/.test(line));
    const found: string[] = [];
    let from = '';
    for (const [, leg, bag, times = '1', row, letter] of lists.join('\n').matchAll(parts)) {
      if (leg) from = leg;
      else found.push(...range(Number(times)).map(() => `${from} ${bag ?? `${row}${letter}`}`));
    }
    return found;
  }
}

/** What the airline has, in the words of the pages; what comes with a fare is left out. */
export function holdings(booking: Booking | undefined) {
  if (!booking) throw new Error('Nothing is booked');
  const { journeys, passengers, ancillaryPurchases, seatSelections, paymentTransactions } = booking;
  const fromOf = (key: string) =>
    journeys.find((journey) => journey.key === key)?.segments[0]?.departure.airport.code;
  const bags = ancillaryPurchases.filter(({ ancillaryItem }) => !ancillaryItem?.key.startsWith('free'));
  return {
    flights: journeys.map(({ segments: [first], passengerJourneyDetails: [detail] }) =>
      [
        first?.departure.airport.code,
        first?.departure.localScheduledTime.slice(11, 16),
        detail?.fareClass.description,
      ].join(' '),
    ),
    names: passengers.map(({ reservationProfile }) => reservationProfile.firstName),
    extras: [
      ...bags.map(
        ({ ancillaryItem, journey }) =>
          `${fromOf(journey.key)} ${ancillaryItem?.name.replace(/ (\d+)kg/, ', $1 kg')}`,
      ),
      ...seatSelections.map(
        ({ seatMapCell: { rowIdentifier, seatIdentifier }, journey }) =>
          `${fromOf(journey.key)} ${rowIdentifier}${seatIdentifier}`,
      ),
    ].sort(),
    paid: cents(paymentTransactions.flatMap(({ currencyAmounts }) => currencyAmounts)) / 100,
  };
}

export type Holdings = ReturnType<typeof holdings>;

/** A trip as its traveller remembers it, and where they stand. Nothing of it comes from the app's code. */
export abstract class RememberedTrip {
  /** What was chosen and isn't paid yet. */
  extras: Extra[] = [];
  name = 'Lan';
  place = 0;
  /** The places from where they have looked back at an earlier page. */
  lookedFrom: number[] = [];
  /** What they did, page by page. */
  readonly steps: string[] = [];
  /** Set once they have left its pages: whether they have paid so much or given it up. Another flight is then still owed. */
  end?: { paid?: number; isOwed?: boolean };
  /** Whether they have paid and heard nothing, so that they are asked before they pay once more. */
  isUnsure = false;
  /**
   * What they have tried and heard nothing of, for a trip without a booking: whatever they book after it, they are asked anew.
   */
  lostTry?: 'payment' | 'booking';
  /** Whether home warns of it, for as long as nobody knows what that has booked. */
  isWarned = false;
  /** What was booked without their hearing of it. */
  readonly unheard: Holdings[] = [];

  /** `road` has a heading of each page in turn; the last one is the form for a card. */
  constructor(public road: readonly string[]) {}

  get page(): string {
    return this.road[this.place] ?? '';
  }

  isOn(...pages: string[]): boolean {
    return pages.includes(this.page);
  }

  get isLoggedIn(): boolean {
    return this.steps.some((step) => step.includes(': logs in '));
  }

  get hasNextVersion(): boolean {
    return this.steps.some((step) => step.includes(' a new version '));
  }

  get isAtPayment(): boolean {
    return this.place === this.road.length - 2;
  }

  get isAtCard(): boolean {
    return this.place === this.road.length - 1;
  }

  /** What a page says otherwise than its traveller remembers; `places` are those where they may be now. */
  complaint(text: PageText, places: readonly number[]): string {
    if (text.message) return `It says ${text.message}`;
    const place = this.road.findLastIndex((heading) => text.headings.includes(heading));
    // Nothing of a card is kept for the next version.
    const possible = this.isAtCard && this.hasNextVersion ? [...places, this.place - 1] : places;
    if (!possible.includes(place)) {
      const wanted = possible.map((one) => this.road[one]).join('" or "');
      return `This is "${text.headings.slice(0, 2).join(', ')}" and not "${wanted}"`;
    }
    this.arrive(place, text);
    return this.complaintAbout(text);
  }

  protected arrive(place: number, _text: PageText): void {
    this.place = place;
    this.lookedFrom = this.lookedFrom.filter((from) => from > place);
  }

  /** Whether no more of an extra can be had: of bags with 20 kg three can be, and two of heavier ones. */
  isFull(extra: string): boolean {
    const held = this.expected()?.extras ?? [];
    return (
      [...held, ...named(this.extras)].filter((one) => one === extra).length >=
      (extra.includes('20 kg') ? 3 : 2)
    );
  }

  /** Whether all that the page asks for is chosen. */
  abstract get isDone(): boolean;
  abstract takeFlight(flight: Flight): void;
  /** Whether a message may come up by now; whoever has read it closes it. */
  expects(_message: string): boolean {
    return false;
  }

  takeExtra(extra: Extra): void {
    this.extras.push(extra);
  }

  /** The airports from where the flights leave that can have extras on this page. */
  abstract get served(): readonly string[];
  /** What the airline has to have once `paid` has come for what was chosen, and without it. */
  abstract expected(paid?: number): Holdings | undefined;
  protected abstract complaintAbout(text: PageText): string;
}

/** A trip that is being booked. */
export class NewTrip extends RememberedTrip {
  /** The chosen flights. Of a tour's, one that was given up leaves a gap. */
  flights: (Flight | undefined)[] = [];
  /** The day that was chosen among the cheapest ones, before the first list. */
  cheapDay: Dayjs | undefined;

  private get chosen(): Flight[] {
    return this.flights.filter((flight) => flight !== undefined);
  }

  private isOnTrip = ({ soldFor }: Extra) => this.chosen.some((flight) => fareOf(flight) === soldFor);

  /** The extras that count: those for another fare do again when that fare comes back. */
  private get counted(): Extra[] {
    return this.extras.filter(this.isOnTrip);
  }

  get total(): number {
    return sumBy([...this.chosen, ...this.counted], ({ price }) => price);
  }

  get isDone(): boolean {
    return this.place >= this.flights.length || this.flights[this.place] !== undefined;
  }

  get served(): readonly string[] {
    return this.isOn('EXTRAS') ? this.chosen.map(({ from }) => from) : [];
  }

  takeFlight(flight: Flight): void {
    this.flights[this.place] = flight;
  }

  beginAnew(day: Dayjs): void {
    this.cheapDay = day;
    this.flights = [];
    this.extras = [];
    this.isUnsure = false;
    this.lostTry = undefined;
  }

  override takeExtra(extra: Extra): void {
    const flight = this.chosen.find(({ from }) => from === extra.from);
    super.takeExtra({ ...extra, soldFor: flight && fareOf(flight) });
  }

  /** An extra on another flight, which has the bags that were chosen, but other seats. */
  private bringAlong = (extra: Extra): Extra => {
    const flight = this.chosen.find(({ from }) => from === extra.from);
    if (!flight || !/bag/.test(extra.what)) return extra;
    const comesAlong = flight.fare === 'Light' || (hasFreeBag(flight.fare) && hasFreeBag(extra.soldFor));
    return comesAlong ? { ...extra, soldFor: fareOf(flight) } : extra;
  };

  override expects(message: string): boolean {
    const brought = this.extras.map(this.bringAlong);
    const lost = brought.filter((extra) => !this.isOnTrip(extra));
    const isTold = message.includes(NOT_ON_NEW_FLIGHT) && lost.every(({ what }) => message.includes(what));
    if (isTold) this.extras = brought.filter(this.isOnTrip);
    return isTold;
  }

  protected override arrive(place: number, text: PageText): void {
    // The page may have shown already, and its price only now.
    const seen = range(place + 1, this.flights.length).filter((at) => this.flights[at]);
    super.arrive(place, text);
    if (place > this.flights.length) this.extras = this.extras.map(this.bringAlong);
    // A step back from the list of a tour's flight gives up the flight.
    const said = text.amount('Total');
    if (said === undefined || !text.has('MULTI-CITY')) return;
    const givenUp = seen.find((at) => {
      const others = new NewTrip(this.road);
      others.flights = this.flights.with(at, undefined);
      others.extras = this.extras;
      return differ(said, this.total) && !differ(said, others.total);
    });
    if (givenUp !== undefined) this.flights[givenUp] = undefined;
  }

  protected complaintAbout(text: PageText): string {
    const said = text.amount('Total') ?? text.amount('Flights and extras') ?? this.total;
    if (differ(said, this.total)) return `It costs ${said} and not ${this.total.toFixed(2)}`;
    if (this.isOn('WHO IS TRAVELLING?') && !text.has(`: ${this.name}`))
      return `${this.name} isn't travelling`;
    // A tour's page doesn't say for which flight they are.
    const shown = text.extras.map((extra) => extra.replace(/^\S* /, ''));
    const extras = this.counted.map(({ what }) => what);
    if (this.isOn('EXTRAS') && !isEqual(shown.sort(), extras.sort())) {
      return `The extras are "${shown}" and not "${extras}"`;
    }
    return '';
  }

  /** Says what the summary lacks, which has to have everything. */
  complaintAboutSummary(text: PageText): string {
    const facts = [
      `${this.name} Tran`,
      ...this.chosen.map(({ when }) => when),
      `Total $${this.total.toFixed(2)}`,
    ];
    const missing = facts.filter((fact) => !text.has(fact));
    return missing.length ? `The summary doesn't say "${missing}"` : '';
  }

  expected(paid?: number): Holdings | undefined {
    if (paid === undefined) return undefined;
    const flights = this.chosen.map(({ from, when, fare }) => `${from} ${when.slice(-11, -6)} ${fare}`);
    return { flights, names: [this.name], extras: named(this.counted).sort(), paid };
  }
}

/** A booking that is paid, with what is added to it or changed. */
export class BookedTrip extends RememberedTrip {
  /** The extras bought meanwhile on another device: the app may know them already. */
  elsewhere: Extra[] = [];
  /** The flight in whose place another one was chosen. */
  moved: Flight | undefined;
  /** What the same choices have cost when they were first seen. */
  private readonly prices = new Map<string, number>();

  constructor(
    road: readonly string[],
    readonly held: Holdings,
  ) {
    super(road);
  }

  get isCheckIn(): boolean {
    return this.road.includes('CHECK EVERYTHING');
  }

  get isDone(): boolean {
    if (this.isOn('CHOOSE A FLIGHT')) return this.moved !== undefined;
    return !this.isOn('MY BOOKING', 'EXTRAS', 'CHECK EVERYTHING') || this.extras.length > 0;
  }

  /** Whether a step back would end what was chosen and isn't paid. */
  get wouldLose(): boolean {
    return !this.isCheckIn && this.extras.length > 0 && this.isOn('EXTRAS', 'Change your flight');
  }

  get served(): readonly string[] {
    if (this.isOn('CHANGE YOUR FLIGHT')) return this.moved ? [this.moved.from] : [];
    return this.isOn('EXTRAS') ? this.held.flights.map((flight) => flight.slice(0, 3)) : [];
  }

  /** Takes another flight. What was chosen for one before comes along, as far as it can be had. */
  takeFlight(flight: Flight): void {
    this.moved = flight;
  }

  override expects(message: string): boolean {
    const lost = this.extras.filter(({ what }) => message.includes(what));
    const isTold = message.includes(NOT_ON_NEW_FLIGHT) && lost.length > 0;
    if (isTold) this.extras = this.extras.filter((extra) => !lost.includes(extra));
    return isTold;
  }

  /** The extras that a page may show again a moment after it has opened. */
  private late: Extra[] = [];

  override takeExtra(extra: Extra): void {
    this.late = [];
    super.takeExtra(extra);
  }

  protected override arrive(place: number, text: PageText): void {
    if (place === this.place) return;
    const isForward = place > this.place;
    super.arrive(place, text);
    // Each search shows its list anew.
    if (this.isOn('MY BOOKING') || (isForward && this.isOn('CHOOSE A FLIGHT'))) this.moved = undefined;
    // Whoever left the extras by the way in may find them as they were before.
    const mayBeginAnew =
      isForward && this.served.length > 0 && !without(text.extras, this.held.extras).length;
    this.late = mayBeginAnew ? this.extras : [];
    if (this.isOn('MY BOOKING') || mayBeginAnew) this.extras = [];
  }

  protected complaintAbout(text: PageText): string {
    const added = without(text.extras, this.held.extras);
    if (!this.extras.length && !without(named(this.late), added).length) this.extras = [...this.late];
    return this.complaintAboutExtras(text) || this.complaintAboutPrice(text);
  }

  private complaintAboutExtras(text: PageText): string {
    if (!this.isOn('MY BOOKING', 'EXTRAS', 'CHANGE YOUR FLIGHT', 'PAYMENT')) return '';
    const shown = [...this.held.extras, ...named(this.extras)].filter(
      (extra) =>
        (!this.isOn('CHANGE YOUR FLIGHT') || extra.startsWith(this.moved?.from ?? '')) &&
        // At check-in the seats come first.
        (!(this.isCheckIn && this.isOn('EXTRAS')) || extra.includes('bag')),
    );
    const missing = without(shown, text.extras);
    const more = without(without(text.extras, shown), named(this.elsewhere));
    if (missing.length) return `"${missing}" is missing among "${text.extras}"`;
    return more.length ? `Nobody has chosen "${more}"` : '';
  }

  private complaintAboutPrice(text: PageText): string {
    if (this.moved) return this.complaintAboutChange(text, this.moved);
    const due = text.amount('Still to pay');
    const sum = sumBy(this.extras, ({ price }) => price);
    return due === undefined || !differ(due, sum) ? '' : `${due} is to be paid and not ${sum}`;
  }

  private complaintAboutChange(text: PageText, { from, when, fare }: Flight): string {
    const price = text.amount('New price');
    if (price === undefined) return '';
    const choices = [from, when, fare, ...named(this.extras).sort()].join();
    const before = this.prices.get(choices);
    // Once the app has read what was bought elsewhere, it counts, too.
    const bought = sumBy(this.elsewhere, (extra) => (extra.from === from ? extra.price : 0));
    if (before === undefined || !differ(price, before + bought)) this.prices.set(choices, price);
    else if (differ(before, price)) return `The same costs ${price} now, and ${before} before`;
    return '';
  }

  expected(paid?: number): Holdings {
    const { held, elsewhere } = this;
    const [moved, extras] = paid === undefined ? [] : [this.moved, this.extras];
    return {
      ...held,
      flights: held.flights.map((flight) =>
        moved && flight.startsWith(moved.from)
          ? `${moved.from} ${moved.when.slice(-11, -6)} ${moved.fare}`
          : flight,
      ),
      extras: [...held.extras, ...named([...(extras ?? []), ...elsewhere])].sort(),
      paid: Number((held.paid + (paid ?? 0) + sumBy(elsewhere, ({ price }) => price)).toFixed(2)),
    };
  }
}
