import { NavigationContext } from '@react-navigation/native';
import type { ReactElement } from 'react';
// @ts-expect-error Nobody else needs its types.
import { renderToStaticMarkup } from 'react-dom/server';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { dateFormat, translate } from '@/core/texts/translation';
import { ReservationHeader } from '@/features/common/reservation/ReservationHeader';
import type { ReservationView } from '@/state/myBooking/types';
import type { PaymentResult } from '@/state/payment/types';
import type { storeOf } from '@/state/trip/openTrips';
import { BookingSuccessfulTitleModule } from '../success/BookingSuccessfulTitleModule';
import { CardInfoReservations } from '../success/CardInfoReservations';
import { WaitingPayments } from '../waiting/WaitingPayments';

// What travellers read of a payment, as the pages draw it.

export type Store = ReturnType<typeof storeOf>;

export const navigation = { isFocused: () => true, addListener: () => () => undefined } as never;

const inset = { top: 0, right: 0, bottom: 0, left: 0 };
const phone = { insets: inset, frame: { x: 0, y: 0, width: 390, height: 844 } };

const draw = (store: Store, page: ReactElement): string =>
  renderToStaticMarkup(
    <SafeAreaProvider initialMetrics={phone}>
      <Provider store={store}>
        <NavigationContext.Provider value={navigation}>{page}</NavigationContext.Provider>
      </Provider>
    </SafeAreaProvider>,
  );

const read = (store: Store, page: ReactElement): string[] =>
  draw(store, page)
    .split(/<[^>]*>/)
    .filter((text) => text.trim());

function Page({ useAll }: { useAll: () => void }) {
  useAll();
  return null;
}

/** What a page gets from a hook. */
export function inPage<Found>(store: Store, useHook: () => Found): Found {
  const found: Found[] = [];
  draw(store, <Page useAll={() => void found.push(useHook())} />);
  return found[0] as Found;
}

/** What is still to be paid, as it stands there; nothing where nothing is said of it. */
const owedIn = (texts: readonly string[]) =>
  texts[texts.findIndex((text) => text.replace(/:$/, '') === translate('require_payment').trim()) + 1 || -1];

/** Whether one of the texts names this time, in whichever way. */
const names = (texts: readonly string[], time: string) =>
  ['%d %b %Y | %H:%M', '%d %b %Y, %H:%M'].some((form) =>
    texts.some((text) => text.includes(dateFormat(new Date(time), form))),
  );

interface Reading {
  owed?: string;
  names: (time: string) => boolean;
}

const readingOf = (texts: readonly string[]): Reading => ({
  owed: owedIn(texts),
  names: (time) => names(texts, time),
});

/** The page that says what was booked or paid. */
export const readLastPage = (store: Store, payment: PaymentResult): Reading =>
  readingOf(
    read(
      store,
      <>
        <BookingSuccessfulTitleModule payment={payment} />
        <CardInfoReservations payment={payment} />
      </>,
    ),
  );

/** "My booking", for whoever looks it up. */
export function readHeader(store: Store, held: ReservationView): Reading & { status?: string } {
  const texts = read(store, <ReservationHeader reservation={held} />);
  const status = ['paid', 'not_payment', 'partly_paid', 'extras_not_paid', 'canceled'].find((key) =>
    texts.includes(translate(key)),
  );
  return { ...readingOf(texts), status: status?.endsWith('_paid') ? 'not_payment' : status };
}

/** What home says of a booking that isn't paid yet. */
export function readNotice(store: Store, locator: string): Reading | undefined {
  const texts = read(store, <WaitingPayments />).filter((text) => text.includes(locator));
  return texts.length ? readingOf(texts) : undefined;
}
