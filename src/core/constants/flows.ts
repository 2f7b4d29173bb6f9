import type { AncillaryServiceDefinition, PaymentMethodConfig } from '../airline/parameters';
import type { PlainRouteName } from '../navigation/routes';
import { TYPE_CALL, type TypeCall } from './enums';

/** Flows that look the same share their content pages. */
export type PageFamily = 'booking' | 'myBooking' | 'moreAncillary' | 'history';

interface Flow {
  /** The slice that holds the reservation; a flow without one makes a new booking. */
  reservation?: 'myBooking' | 'checkIn';
  pages: PageFamily;
  /** Travellers come to buy services, and for nothing else. */
  isForServices?: boolean;
  /** The content page that says what was booked or paid. */
  successPage?: string;
  /** Where a payment leads, and the only pages of the stack that stay below where earlier steps are over. */
  afterPaying: { page: PlainRouteName; above?: readonly PlainRouteName[] };
  /** The switch of a service definition that offers the service here. */
  services: keyof Pick<AncillaryServiceDefinition, 'enabledInBooking' | 'enabledInMMB' | 'enabledInOCI'>;
  /** The switch of a payment method that offers it here. */
  payments: keyof NonNullable<PaymentMethodConfig['applicability']>;
  /** What opens the choice of seats again when somebody else was faster. */
  seatSelection?: { key: string } | { pageName: string; initialAncillaryItem: string };
}

const booking: Flow = {
  pages: 'booking',
  successPage: 'BookingSuccessfulPage',
  afterPaying: { page: 'BookingSuccess' },
  services: 'enabledInBooking',
  payments: 'booking',
  seatSelection: { key: 'CardSeat' },
};

const managing: Omit<Flow, 'pages'> = {
  reservation: 'myBooking',
  afterPaying: { page: 'BookingSuccess' },
  services: 'enabledInMMB',
  payments: 'mmb',
};

/** All that tells the flows apart: a screen that serves several of them asks here. */
export const flows: Record<TypeCall, Flow> = {
  [TYPE_CALL.BOOKING]: booking,
  [TYPE_CALL.MULTI_CITY_BOOKING]: {
    ...booking,
    seatSelection: { pageName: 'MultiCityBookingAncillaries', initialAncillaryItem: 'CardSeat' },
  },
  [TYPE_CALL.MY_BOOKING]: {
    ...managing,
    pages: 'myBooking',
    successPage: 'MyBookingSuccess',
  },
  [TYPE_CALL.MORE_ANCILLARY]: {
    ...managing,
    pages: 'moreAncillary',
    isForServices: true,
    successPage: 'MoreAncillarySuccess',
  },
  [TYPE_CALL.MULTI_CITY_MY_BOOKING]: {
    ...managing,
    pages: 'moreAncillary',
    successPage: 'MoreAncillarySuccess',
  },
  [TYPE_CALL.HISTORY_FLIGHT]: {
    ...managing,
    pages: 'history',
    successPage: 'HistoryFlightSuccess',
    services: 'enabledInBooking',
  },
  [TYPE_CALL.CHECKIN_MORE_ANCILLARY]: {
    reservation: 'checkIn',
    pages: 'history',
    // The check-in tab begins with the look-up, to which "Done" leads.
    afterPaying: { page: 'CheckInConfirm', above: ['CheckInScreen', 'MoreAncillary'] },
    services: 'enabledInOCI',
    payments: 'oci',
  },
};

export const isNewBooking = (typeCall: TypeCall) => !flows[typeCall].reservation;
