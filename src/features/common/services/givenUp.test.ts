/*
 * Checks when giving up paid services raises a question, and how the lost ones are worded. Each
 * row of the table puts held and chosen bags into a copy of the test store's state, calls
 * `askBeforeLoss` and then presses both answers. The last test looks at the wording alone.
 */
import { expect, test, vi } from 'vitest';
import type { CurrencyAmount } from '@/core/records/amounts';
import type { ReservationView } from '@/state/myBooking/types';
import type { RootState } from '@/state/rootState';
import { setAncillary } from '@/state/service/actions';
import { withOwnFlights } from '@/state/service/ownFlights';
import type { AncillaryChoice } from '@/state/service/types';
import { connectTestBackend } from '@/state/testBackend';
import { askBeforeLoss, describeGivenUp } from './givenUp';

const backend = await connectTestBackend();

/**
 * Bags of the same weight share a key and an owner, so they count as the same unit; the price can
 * be varied separately.
 */
const bag = (kilos: number, price: number) => {
  const currencyAmounts = [{ totalAmount: price }] as CurrencyAmount[];
  return {
    ancillaryItem: { key: `bag-${kilos}`, name: `Checked bag ${kilos}kg` },
    ancillaryCharge: { currencyAmounts },
    passenger: { index: 1, key: 'lan' },
    journey: { index: 1 },
  } as AncillaryChoice;
};

// The loss is what is given up, less what is taken instead, less what is still owed: 18 - 12 - 0 =
// 6, and 18 - 0 - 12 = 6. With 12 - 0 - 85 it falls below zero, so nobody is asked.
test.each<[string, AncillaryChoice[], AncillaryChoice[], string | undefined, number?]>([
  ['nothing in its place', [bag(20, 12)], [], '$12'],
  ['one of two', [bag(20, 12), bag(20, 12)], [bag(20, 12)], '$12'],
  ['something cheaper', [bag(30, 18)], [bag(20, 12)], '$6'],
  ['something dearer', [bag(20, 12)], [bag(30, 18)], undefined],
  ['what was free', [bag(20, 0)], [], undefined],
  ['what nobody has paid yet', [bag(20, 12)], [], undefined, 85],
  ['more than is still owed', [bag(30, 18)], [], '$6', 12],
])('who gives up what is paid for %s knows what isn’t paid back', (_, held, chosen, loss, owed = 0) => {
  const { getState } = backend.store;
  const main = { formatMoney: { func: (amount: number) => `$${amount}` } } as RootState['main'];
  const goOn = vi.fn();
  const heldFrom = { extras: { Baggage: held }, seats: [], choosing: ['lan'], isTour: false };
  const service = { ...getState().service, heldFrom, chooseAncillary: { Baggage: chosen } };
  const myBooking = { reservation: { remainingAmount: owed } as ReservationView };
  const state = { ...getState(), main, service, myBooking };
  // A mock, so taking the bags back is only recorded and the real store keeps its choice.
  const dispatch = vi.fn();
  askBeforeLoss({ getState: () => state, dispatch }, goOn);
  const { status, content, actionLeft, actionRight } = getState().modal.modal;
  // Either the question is open and `goOn` waits, or there is no question and `goOn` has already
  // run.
  expect([status, goOn.mock.calls.length]).toEqual(loss ? [true, 0] : [false, 1]);
  if (!loss) return;
  expect(content).toContain(`${loss} that you have paid`);
  // The question itself and one bullet, since each losing row gives up a single bag.
  expect(content?.split('\n')).toHaveLength(2);
  actionRight?.();
  expect(goOn).toHaveBeenCalledOnce();
  // Going back also removes the cheaper bag taken instead, so exactly the held ones remain.
  actionLeft?.();
  expect(dispatch).toHaveBeenCalledWith(setAncillary({ chooseAncillary: { Baggage: held } }));
});

test('what doesn’t come along is a list, with the airport where it was sold at several', () => {
  const at = (code: string) => ({ requirementLocation: { airport: { code, name: code } } });
  const items = [
    { ...bag(20, 12), ...at('DAD') },
    { ...bag(20, 12), ...at('SGN') },
  ];
  // Takes the second bag, sold at SGN; its text has to name that airport, while the plain bag's
  // names none.
  const [, lost] = withOwnFlights(items, ['MQ1']);
  const extras = { Baggage: [bag(20, 12)], Lounge: lost ? [lost] : [] };
  expect(describeGivenUp({ extras, seats: [] })).toEqual(['• Checked bag 20kg', '• Checked bag 20kg (SGN)']);
});
