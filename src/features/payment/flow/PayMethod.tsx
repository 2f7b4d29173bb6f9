import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import type { PaymentMethodConfig } from '@/core/airline/parameters';
import { isSignedIn } from '@/core/backends/session';
import { PaymentMethodDisplayingMode, TYPE_CALL, type TypeCall } from '@/core/constants/enums';
import { tell } from '@/core/facade';
import { NavigationService } from '@/core/navigation/navigation';
import { noMethod } from '@/core/records/payments';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { useWhileSeen } from '@/core/useWhileSeen';
import { showAcceptance } from '@/features/common/acceptance';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { PageAction } from '@/frame/pages/PageAction';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { clearPayment } from '@/state/payment/actions';
import { rulesOf } from '@/state/payment/kinds';
import { FeeQuoteStatus } from '@/state/payment/types';
import { AppText } from '@/ui/text/AppText';
import { Heading } from '@/ui/text/Heading';
import { findAppropriateInitialPaymentMethod } from '../card/initialPaymentMethod';
import { PaymentMethodGridItem, PaymentMethodListItem } from './PaymentMethodItem';
import { findMethodScreen, hasPageIn, isPaidBy } from './paymentMethodScreens';
import { flightChange, quoteAction, reservationInPlay } from './paymentRequest';
import { awaitsChangeFee, isSurelyFree } from './paymentRules';
import { collectPaypalDevice, preparePaypal } from './paypalDevice';
import { useBookedTrip } from './useBookedTrip';
import { usePayment } from './usePayment';
import { usePaymentReturn } from './usePaymentReturn';

interface Props extends Pick<ModuleProps, 'navigation'> {
  /** What the airline offers on this page; shown is what the fares can be paid with, too. */
  availablePaymentMethods?: readonly PaymentMethodConfig[];
  /** The traveller has accepted the page's conditions. */
  isCheck?: boolean;
  /** The flow, for the screens that pay. */
  typeCall?: TypeCall;
  displayMode?: PaymentMethodDisplayingMode;
}

const inform = (title: string, content: string, button: string) =>
  tell(translate(content), { title: translate(title), titleBtnLeft: translate(button) });

/** Only the reservation system knows what another flight costs; who chooses how to pay wants to know it, too. */
function useChangeFee({ typeCall }: Props): void {
  const { getState, dispatch } = useAppStore();
  const isOpen = useAppSelector(
    ({ payment }) => payment.statusGetProcessingFee === FeeQuoteStatus.Idle && !payment.payment,
  );
  useWhileSeen(() => {
    const state = getState();
    if (!typeCall || !isOpen) return;
    if (!flightChange(state, typeCall) || !reservationInPlay(state, typeCall)) return;
    dispatch(quoteAction(state, { typeCall, kind: 'international_debit_card', method: noMethod }));
  }, [typeCall, isOpen]);
}

/**
 * Whether nothing is to be paid. What another flight costs is asked for anew by who confirms it: what is known stands until
 * then, and where a cost has come to light, the page doesn't turn back.
 */
function useIsFree(typeCall: TypeCall): boolean {
  const isFree = useAppSelector((state) => isSurelyFree(state, typeCall));
  const isChange = useAppSelector((state) => flightChange(state, typeCall) !== undefined);
  const isKnown = useAppSelector((state) => !awaitsChangeFee(state, typeCall));
  const [verdict, setVerdict] = useState<boolean>();
  if (isChange && isKnown && verdict !== false && verdict !== isFree) setVerdict(isFree);
  return isChange ? verdict === true : isFree;
}

/** Confirms what costs nothing, as the page for cards does. */
function NothingToPay({ ensureAccepted }: { ensureAccepted: () => boolean }) {
  const payment = usePayment({ name: 'CardCreditInternational', kind: 'international_debit_card' });
  const { getState } = useAppStore();
  const chooseFirst = useEffectEvent(() => {
    const state = getState();
    const reservation = flightChange(state, payment.typeCall) && reservationInPlay(state, payment.typeCall);
    if (reservation) {
      payment.chooseMethod(findAppropriateInitialPaymentMethod(state.payment.methods, reservation));
    }
  });
  useEffect(() => chooseFirst(), []);
  const confirm = () => void (ensureAccepted() && payment.confirm(payment.pay));
  return <PageAction note={translate('nothing_to_pay')} disabled={payment.isBusy} onPress={confirm} />;
}

/** The ways to pay, of which the traveller chooses one. */
export function PayMethod(props: Props) {
  const { availablePaymentMethods = [], isCheck = false, typeCall, navigation } = props;
  const { displayType, configs } = App.configsPaymentMethodsDisplaying;
  const { getState, dispatch } = useAppStore();
  // Another reservation that is opened meanwhile is paid in other ways.
  const [methods] = useState(() => {
    const offered = getState().payment.methods.map(({ identifier }) => identifier);
    return availablePaymentMethods.filter(
      ({ key, lookupIdentifiers }) =>
        lookupIdentifiers.some((identifier) => offered.includes(identifier)) &&
        (!navigation || hasPageIn(navigation, key)) &&
        // The club's members have to be logged in to pay from its wallet.
        (key !== 'aurel' || isSignedIn() || App.featureAuthentication.enabled),
    );
  });
  const isBooked = useBookedTrip(typeCall ?? TYPE_CALL.BOOKING, navigation);
  usePaymentReturn(typeCall, navigation);
  useChangeFee(props);
  useEffect(() => void preparePaypal(), []);

  function ensureAccepted(): boolean {
    if (isCheck) return true;
    showAcceptance();
    inform('temp_condition', 'content_check_condition_payment', 'understand');
    return false;
  }

  async function open(method: PaymentMethodConfig) {
    const { key } = method;
    if (key === 'other_electronic_wallets') {
      inform('info', 'feature_developing', 'close');
      return;
    }
    if (!ensureAccepted()) return;
    const screen = findMethodScreen(key);
    if (!screen) return;
    const begun = getState().payment.payment;
    const isGoneOnWith = begun && isPaidBy(method, begun) && rulesOf(begun.typePayment)?.ends === 'elsewhere';
    if (begun && !isGoneOnWith) {
      // An earlier booking stays as long as its money may come: another one would compete for the same seats and vouchers.
      if (await isBooked()) return;
      dispatch(clearPayment());
    }
    if (key === 'paypal') void collectPaypalDevice(dispatch);
    const params = { ...screen.paramsOf?.(method), ...(typeCall && { typeCall }) };
    NavigationService.open(screen.route, params, navigation);
  }

  const isFree = useIsFree(typeCall ?? TYPE_CALL.BOOKING);
  if (isFree) return <NothingToPay ensureAccepted={ensureAccepted} />;

  const isGrid = (props.displayMode ?? displayType) === PaymentMethodDisplayingMode.Grid;
  const { enabled: hasDescription, description } = App.configsPaymentMethodDescription;

  return (
    <View style={styles.methods}>
      <Heading>{translate('payment_methods')}</Heading>
      {hasDescription && <AppText>{translate(description)}</AppText>}
      <View style={isGrid ? styles.grid : styles.list}>
        {methods.map((method) =>
          isGrid ? (
            <PaymentMethodGridItem
              key={method.key}
              method={method}
              onPress={() => void open(method)}
              shows={configs.grid?.displayingInfo}
              perRow={configs.grid?.numberOfItemsPerRow}
            />
          ) : (
            <PaymentMethodListItem
              key={method.key}
              method={method}
              onPress={() => void open(method)}
              shows={configs.list?.displayingInfo}
            />
          ),
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  methods: { gap: 8, padding: Dimensions.paddingDefault },
  grid: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -4 },
  list: { gap: 10 },
});
