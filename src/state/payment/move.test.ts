import { expect, test } from 'vitest';
import type { ReservationView } from '../myBooking/types';
import { type Move, move, type News } from './move';
import type { MoneySource, PaymentRecord } from './types';

const NOW = Date.parse('2026-03-01T08:00:00Z');
const ago = (seconds: number) => NOW - seconds * 1000;
const HOUR = 3600;

interface Holds {
  isHeld?: boolean;
  isCancelled?: boolean;
  owes?: number;
  received?: number;
  extras?: string[];
}

const bookingWith = ({ isHeld, isCancelled, owes = 0, received = 0, extras = [] }: Holds) =>
  ({
    bookingInformation: {
      hold: isHeld ? { expiryTime: '2026-03-02T08:00:00Z' } : undefined,
      cancellation: isCancelled ? {} : undefined,
    },
    journeys: [],
    passengers: [],
    seatSelections: [],
    ancillaryPurchases: extras.map((key) => ({
      passenger: { key: '1' },
      journey: { key: '1' },
      ancillaryItem: { key },
    })),
    paymentTransactions: received
      ? [{ key: '1', paymentMethod: { identifier: 'VI' }, currencyAmounts: [{ totalAmount: received }] }]
      : [],
    remainingAmount: owes,
  }) as unknown as ReservationView;

const nothing = { extras: {}, seats: [] };
const before = { received: 0, money: 0, contents: '' };
const begunWith = (changes: Partial<PaymentRecord>): PaymentRecord => ({
  id: 'p',
  owner: '',
  stage: 'open',
  purpose: 'trip',
  begun: ago(HOUR),
  leftAt: ago(HOUR),
  charged: 'on a page',
  sources: [],
  booking: { key: '1', locator: 'ABC234', firstName: 'Lan', lastName: 'Tran' },
  cancellationToken: 'token',
  before,
  ...changes,
});

const held = { isHeld: true, owes: 90 };
const atGateway: MoneySource[] = [{ begun: ago(HOUR), gatewayPaymentId: 'g' }];
const atBank: MoneySource[] = [{ begun: ago(HOUR) }];
const bag = { purpose: 'extras', wishes: { added: nothing, givenUp: nothing } } as const;
const withBag = { owes: 20, extras: ['bag'] };

interface Case {
  payment?: Partial<PaymentRecord>;
  booking?: Holds | null;
  step?: string;
  why?: News['why'];
}

test.each<[string, Case, Move['payment']['stage'], Move['task']?]>([
  ['no answer says nothing', { booking: undefined, why: 'unwanted' }, 'open'],
  ['not found, and still in time: it may be found later', { booking: null }, 'open'],
  [
    'not found after its time',
    { booking: null, payment: { until: new Date(ago(1)).toISOString() } },
    'ended',
  ],
  ['cancelled', { booking: { isCancelled: true } }, 'ended'],
  ['neither held nor cancelled, whatever the sums say', { booking: { owes: 90 } }, 'paid'],

  ['never sent anywhere to pay', { booking: held }, 'open', 'cancel'],
  ['the same while somebody only looks', { booking: held, why: 'seen' }, 'open'],
  ['booked to be paid later', { booking: held, payment: { charged: 'never' } }, 'open'],
  ['left at a bank', { booking: held, payment: { sources: atBank } }, 'open'],
  [
    'refused by a bank',
    { booking: held, payment: { sources: [{ begun: 0, isRefused: true }] } },
    'open',
    'cancel',
  ],
  ...(['New', 'Initialized', 'Authorized', 'Processing', 'Halted', 'Paid', undefined] as const).map(
    (step): [string, Case, 'open'] => [
      `left at a gateway that says ${step}`,
      { booking: held, payment: { sources: atGateway }, step },
      'open',
    ],
  ),
  ...(['Declined', 'Cancelled'] as const).map((step): [string, Case, 'open', 'cancel'] => [
    `${step} by a gateway`,
    { booking: held, payment: { sources: atGateway }, step },
    'open',
    'cancel',
  ]),
  [
    'refused on a gateway’s page a moment ago, and not in its records',
    {
      booking: held,
      payment: { leftAt: ago(5), sources: [{ begun: ago(5), gatewayPaymentId: 'g', isRefused: true }] },
      step: 'Initialized',
    },
    'open',
  ],
  [
    'the bank has refused, and a part is paid',
    { booking: { ...held, received: 10 }, payment: { sources: [{ begun: 0, isRefused: true }] } },
    'open',
  ],

  [
    'given up right after its page was left',
    { booking: held, payment: { sources: atBank, leftAt: ago(5) }, why: 'unwanted' },
    'open',
    'wait',
  ],
  ['given up later', { booking: held, payment: { sources: atBank }, why: 'unwanted' }, 'open', 'cancel'],
  [
    'given up while a gateway may have the money',
    { booking: held, payment: { sources: atGateway }, step: 'Authorized', why: 'unwanted' },
    'open',
  ],
  [
    'given up, with money in it',
    { booking: { ...held, received: 10 }, payment: { sources: atBank }, why: 'unwanted' },
    'open',
  ],

  ['extras left at a bank', { booking: withBag, payment: { ...bag, sources: atBank } }, 'open'],
  ['extras that nobody can have paid', { booking: withBag, payment: bag }, 'open', 'take out'],
  [
    'extras that are paid',
    { booking: { received: 20, extras: ['bag'] }, payment: { ...bag, sources: atBank } },
    'paid',
  ],
  [
    'extras that don’t show yet',
    { booking: {}, payment: { ...bag, begun: ago(20), sources: atBank } },
    'open',
  ],
  ['extras that somebody else has taken out', { booking: {}, payment: { ...bag, sources: atBank } }, 'ended'],
  [
    'a request without an answer, that may still be done',
    { booking: {}, payment: { ...bag, stage: 'lost', begun: ago(60) } },
    'lost',
  ],
  [
    'a request without an answer, that was never done',
    { booking: {}, payment: { ...bag, stage: 'lost' } },
    'ended',
  ],
  [
    'what a booking owed before, once its payment is refused',
    { booking: { owes: 90 }, payment: { purpose: 'balance', cancellationToken: undefined } },
    'ended',
  ],
])('%s', (_, { payment = {}, booking, step, why = 'left' }, stage, task) => {
  const begun = begunWith(payment);
  const found = move(begun, {
    booking: booking && bookingWith(booking),
    steps: { g: step },
    why,
    now: NOW,
  });
  expect([found.payment.stage, found.task]).toEqual([stage, task]);
});
