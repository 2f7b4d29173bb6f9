import type { Locator, Page, Request } from '@playwright/test';
import { compact, sortBy } from 'es-toolkit';
import type { Manners } from '../../sandbox/manners/manners';
import type { AnswerRule, Sandbox } from '../../sandbox/sandbox';
import { type App, expect, tick } from '../helpers/app';
import { CheckInSteps } from '../helpers/checkInSteps';
import { FlightLists } from '../helpers/flightLists';
import { versionOf } from '../helpers/nextVersion';
import { PassengerStep } from '../helpers/passengerStep';
import { PaymentStep } from '../helpers/paymentStep';
import {
  differ,
  dollars,
  type Holdings,
  holdings,
  type NewTrip,
  PageText,
  type RememberedTrip,
} from '../helpers/rememberedTrip';

/** How often to look until a page says what it should. */
export const PATIENCE = { intervals: [100] };

/** The words that follow a refusal once the airline has heard of it, too. */
const LATE_WORD = /wasn’t paid, so it has ended|is as it was before/;

/** A traveller who presses, and reads what comes of it. */
export class Traveller {
  readonly payment: PaymentStep;
  readonly people: PassengerStep;
  readonly checkIn: CheckInSteps;
  private readonly lists: FlightLists;
  private readonly unanswered = new Set<Request>();
  private isReadingSlow = false;
  /** The version whose scripts have gone, if any. */
  private outdated: string | null = null;

  constructor(
    readonly app: App,
    readonly page: Page,
    readonly sandbox: Sandbox,
    /** The folder of the app's next version, to take the place of the one that is served. */
    readonly nextVersion: string,
  ) {
    this.payment = new PaymentStep(app, page);
    this.people = new PassengerStep(app, page);
    this.checkIn = new CheckInSteps(app);
    this.lists = new FlightLists(app, page);
    page.on('request', (request) => {
      if (['fetch', 'xhr'].includes(request.resourceType())) this.unanswered.add(request);
    });
    page.on('requestfinished', (request) => this.unanswered.delete(request));
    page.on('requestfailed', (request) => this.unanswered.delete(request));
  }

  /** Begins as somebody who has never been here, at an airline where nothing has happened. */
  async startAfresh(manners: Partial<Manners>): Promise<void> {
    const { page, sandbox } = this;
    this.isReadingSlow = false;
    this.outdated = null;
    sandbox.reset();
    sandbox.setManners(manners);
    sandbox.setParameter('feature_onboarding', { enabled: false });
    const browser = await page.context().newCDPSession(page);
    await browser.send('Storage.clearDataForOrigin', { origin: sandbox.url, storageTypes: 'all' });
    // Home invites whoever isn't logged in, each time that the app begins there.
    const close = () => this.invitation.click({ timeout: 3000 }).catch(() => undefined);
    await page.addLocatorHandler(this.invitation, close);
  }

  private get invitation(): Locator {
    return this.page.getByTestId('popup.login.button.close');
  }

  async openLogin(): Promise<void> {
    await this.page.removeLocatorHandler(this.invitation);
    await this.app.openFromMenu('Log in | Join');
  }

  /** Publishes the next version, which takes the place of this one as soon as a page needs a script that has gone. */
  async publishNextVersion(): Promise<void> {
    this.outdated = await versionOf(this.page);
    this.sandbox.publish(this.nextVersion, { keepsEarlier: false });
  }

  /** Lets the new version start, which may be right after a page has shown, so that a press would be lost. */
  async letNewVersionStart(): Promise<void> {
    if (!this.outdated) return;
    await this.page.waitForTimeout(2000);
    if ((await versionOf(this.page)) === this.outdated) return;
    this.outdated = null;
    await expect(this.page.getByRole('main').first()).toBeVisible();
  }

  /** Does something while a rule answers everything that is asked. */
  async during<Result>(rule: AnswerRule, work: () => Promise<Result>): Promise<Result> {
    this.sandbox.answer(rule);
    const result = await work();
    this.sandbox.clearAnswers();
    if (this.isReadingSlow) this.readSlowly();
    return result;
  }

  /**
   * Lets bookings be read slowly: the app reads them again at many places, and another page may be open when the answer comes.
   */
  readSlowly(): void {
    this.isReadingSlow = true;
    this.sandbox.answer({ path: '/mobile/reservations', method: 'GET', delayMs: 7000 });
  }

  async waitWhileCovered(): Promise<void> {
    await expect(this.page.getByRole('progressbar')).toHaveCount(0);
  }

  /** Waits for all answers, also to what was asked by pages that were left. */
  async waitForAnswers(): Promise<void> {
    const asked = () => [...this.unanswered].map((request) => request.url());
    await expect.poll(asked, { intervals: [50] }).toEqual([]);
  }

  async read(): Promise<PageText> {
    const text = await this.page.locator('body').ariaSnapshot();
    // What was told of earlier pages is still being read out.
    return new PageText(text.replace(/^ *- paragraph: .*$/gm, ''));
  }

  /** Reads a message and closes it. While it fades away it can still be seen, and a second press would hit what lies below. */
  async closeMessage(text: string | RegExp = /./): Promise<void> {
    const { page } = this;
    const message = page
      .getByRole('dialog')
      .filter({ has: page.getByText(text) })
      .last();
    await expect(message).toBeVisible();
    // As it is compared: without the breaks between its lines.
    const read = message.filter({ hasText: (await message.textContent()) ?? '' });
    await message
      .getByRole('button', { name: /^(Close|OK)$/ })
      .last()
      .click();
    await expect(read).toHaveCount(0);
  }

  /** Looks at the page until it says what they remember. */
  async look(trip: RememberedTrip, places: readonly number[] = [trip.place]): Promise<void> {
    await this.letNewVersionStart();
    await this.waitWhileCovered();
    const complaint = async () => {
      const text = await this.read();
      const { message = '' } = text;
      if (!trip.expects(message) && !LATE_WORD.test(message)) return trip.complaint(text, places);
      await this.closeMessage();
      return text.message;
    };
    await expect.poll(complaint, PATIENCE).toBe('');
  }

  async take(step: Step, trip: RememberedTrip): Promise<void> {
    trip.steps.push(`${trip.page}: ${step.words}`);
    const places = await step.take(trip, this);
    if (!trip.end) await this.look(trip, places ?? undefined);
  }

  /** Checks that the airline has what was paid for, once `paid` has come for it, and otherwise nothing of it. */
  async expectBooked(trip: RememberedTrip, paid?: number): Promise<void> {
    const inOrder = (bookings: Holdings[]) => sortBy(bookings, [(booking) => JSON.stringify(booking)]);
    const wanted = inOrder(compact([trip.expected(paid), ...trip.unheard]));
    const booked = () => {
      const all = this.sandbox.reservations();
      const held = all.filter(({ bookingInformation }) => !bookingInformation.cancellation).map(holdings);
      // Some airlines are a cent or two off.
      const sumOf = (one: Holdings) =>
        wanted.find((other) => !differ(other.paid, one.paid))?.paid ?? one.paid;
      return inOrder(held.map((one) => ({ ...one, paid: sumOf(one) })));
    };
    await expect.poll(booked, PATIENCE).toEqual(wanted);
  }

  /** Chooses a flight and a fare; `fare` counts those that can be had, from the cheapest one. */
  async chooseFlight(trip: RememberedTrip, position: number, fare: number): Promise<void> {
    const { lists, page } = this;
    await lists.open(position);
    const choice = page.getByRole('radio', { name: /, Seats left/ }).nth(fare);
    const label = (await choice.getAttribute('aria-label')) ?? '';
    await tick(choice);
    const { leavesFrom: from } = await this.read();
    const when = await lists.chosenFlight.innerText();
    trip.takeFlight({ from, when, fare: label.split(',')[0] ?? '', price: dollars(label) });
  }
  /** Opens the summary of the trip, and presses one of its pencils. */
  async changeFromSummary(trip: NewTrip, pencil: RegExp, position = 0): Promise<void> {
    await this.app
      .button(/^Total/)
      .last()
      .click();
    await expect.poll(async () => trip.complaintAboutSummary(await this.read()), PATIENCE).toBe('');
    await this.app.button(pencil).nth(position).click();
  }

  /** Chooses an extra. `choose` is for the flight at this position among those that can have it; the others get none. */
  async chooseExtra(name: string, flight: number, choose: () => Promise<void>): Promise<void> {
    const { app, page } = this;
    const sheet = page.getByRole('heading', { name: 'Add an extra' });
    await app.button(new RegExp(`^${name}`)).click();
    await expect(sheet).toBeVisible();
    const tab = page.getByRole('tab').nth(flight);
    // The sheet may still move, and a click would miss.
    await expect(async () => {
      await tab.click({ timeout: 3000 });
      await expect(tab).toHaveAttribute('aria-selected', 'true', { timeout: 3000 });
    }).toPass();
    await this.waitWhileCovered();
    await choose();
    const way = app.button(/^(Confirm|No|No, thank you)$/).last();
    await expect(async () => {
      if (await way.isVisible()) await way.click({ timeout: 3000 });
      await expect(sheet).toBeHidden({ timeout: 3000 });
    }).toPass();
  }

  async fillInCard(number: string): Promise<void> {
    // Digits over a whole date are taken for the date with some rubbed out.
    await this.page.getByRole('textbox', { name: 'Valid until', exact: true }).clear();
    await this.payment.enterCard(number);
  }

  /** Confirms a payment, and answers what was to be paid. Who isn't sure about an earlier try is asked, once. */
  async confirmPayment(trip: Pick<RememberedTrip, 'isUnsure'>): Promise<number> {
    const { app, payment } = this;
    // Whoever takes no fee leaves out its lines.
    const sum = payment.line('Total amount').or(payment.line('Flights and extras')).last();
    await expect(sum).toContainText('$');
    const total = dollars(await sum.innerText());
    await app.button('Confirm').last().click();
    if (trip.isUnsure) await app.button(/^(Pay|Book) again$/).click();
    trip.isUnsure = false;
    return total;
  }
}

/** One thing that a traveller does, where it can be done. */
export interface Step {
  words: string;
  can(trip: RememberedTrip): boolean;
  /** Takes the step, and answers the places to which it may lead; without any they stay where they are. */
  // biome-ignore lint/suspicious/noConfusingVoidType: so that it needn't end in "return"
  take(trip: RememberedTrip, traveller: Traveller): Promise<number[] | undefined | void>;
}
