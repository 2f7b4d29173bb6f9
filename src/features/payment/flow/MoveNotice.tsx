import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { useAppSelector } from '@/state/hooks';
import { wishesFor } from '@/state/payment/begin';
import type { PaymentKind } from '@/state/payment/kinds';
import type { RootState } from '@/state/rootState';
import { InlineAlert } from '@/ui/InlineAlert';
import { flightText } from './describePayment';
import { flightChange, selectAmountDue } from './paymentRequest';
import type { PaymentControl } from './usePayment';

/**
 * Key of the text that says when another flight takes the place of the old one, for each way to pay. A card is charged
 * by the same request, so nothing moves without the money. All others pay for what is in the booking already.
 */
const warnings: Record<PaymentKind, string | undefined> = {
  international_debit_card: undefined,
  // Paying later is there for new bookings only.
  pay_later: undefined,
  payment_third_party_transactional: 'flight_moves_when_agreed',
  aurel: 'flight_moves_at_once',
  qr_code: 'flight_moves_at_once',
  domestic_debit_card: 'flight_moves_at_once',
  payment_third_party: 'flight_moves_at_once',
  payment_external_3rd_party: 'flight_moves_at_once',
};

/** What the traveller has to know before the button is pressed that moves their flight, or nothing. */
export function warnOfMove(
  state: RootState,
  { typeCall, kind }: Pick<PaymentControl, 'typeCall' | 'kind'>,
  button: string,
): string | undefined {
  const flight = flightChange(state, typeCall)?.flight.flight.flights[0];
  const warning = warnings[kind];
  if (!flight || !warning || selectAmountDue(state, typeCall) <= 0) return undefined;
  const text = format(translate(warning), flightText(flight), button);
  return wishesFor(state, 'flight') ? `${text} ${translate('extras_can_leave')}` : text;
}

interface Props {
  payment: PaymentControl;
  /** What the button says. */
  button: string;
}

/** Stands above the price for as long as the warning holds. */
export function MoveNotice({ payment, button }: Props) {
  const warning = useAppSelector((state) => warnOfMove(state, payment, button));
  return warning ? <InlineAlert type="warning" text={warning} /> : null;
}
