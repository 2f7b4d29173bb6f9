import { StyleSheet, View } from 'react-native';
import { App } from '@/app/core/constants/app';
import { PaymentMethodDisplayingMode } from '@/app/core/constants/enums';
import { showModal } from '@/app/core/facade';
import { NavigationService } from '@/app/core/navigation';
import type { PaymentMethodConfig } from '@/app/core/parameters';
import { Dimensions } from '@/app/core/theme/dimensions';
import { Fonts } from '@/app/core/theme/fonts';
import { translate } from '@/app/core/translation';
import type { ModuleProps } from '@/app/pages/moduleProps';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { clearPayment } from '@/state/payment/actions';
import { AppText } from '@/ui/AppText';
import { PaymentMethodGridItem, PaymentMethodListItem } from './PaymentMethodItem';
import { findMethodScreen } from './paymentMethodScreens';

interface Props extends Pick<ModuleProps, 'navigation'> {
  /** What the airline offers on this page; shown is what the fares can be paid with, too. */
  availablePaymentMethods?: readonly PaymentMethodConfig[];
  /** The traveller has accepted the page's conditions. */
  isCheck?: boolean;
  /** The flow, for the screens that pay. */
  typeCall?: string;
  displayMode?: PaymentMethodDisplayingMode;
}

const inform = (title: string, content: string, button: string) =>
  showModal({
    status: true,
    title: translate(title),
    content: translate(content),
    titleBtnLeft: translate(button),
    isShowBtnRight: false,
  });

/** The ways to pay. */
export function PayMethod(props: Props) {
  const { availablePaymentMethods = [], isCheck = false, typeCall, navigation } = props;
  const { displayType, configs } = App.configsPaymentMethodsDisplaying;
  const dispatch = useAppDispatch();
  const offered = useAppSelector(({ payment }) => payment.methods);
  const startedWith = useAppSelector(
    ({ payment }) => payment.payment?.data.paymentTransactions[0]?.paymentMethod.identifier,
  );

  const isOffered = ({ lookupIdentifiers }: PaymentMethodConfig) =>
    offered.some(({ identifier }) => lookupIdentifiers.includes(identifier));

  function open({ key, title, lookupIdentifiers }: PaymentMethodConfig) {
    if (key === 'other_electronic_wallets') {
      inform('info', 'feature_developing', 'close');
      return;
    }
    if (!isCheck) {
      inform('temp_condition', 'content_check_condition_payment', 'understand');
      return;
    }
    if (startedWith && !lookupIdentifiers.includes(startedWith)) dispatch(clearPayment());
    const screen = findMethodScreen(key);
    if (!screen) return;
    const flow = typeCall ? { typeCall } : undefined;
    const params = { paymentMethodType: key, title, ...screen.params, ...flow };
    NavigationService.navigate(screen.route, params, navigation);
  }

  const isGrid = (props.displayMode ?? displayType) === PaymentMethodDisplayingMode.Grid;
  const { enabled: hasDescription, description } = App.configsPaymentMethodDescription;

  return (
    <View style={styles.methods}>
      <AppText accessibilityRole="header" style={styles.heading}>
        {translate('payment_methods')}
      </AppText>
      {hasDescription && <AppText>{translate(description)}</AppText>}
      <View style={isGrid ? styles.grid : styles.list}>
        {availablePaymentMethods
          .filter(isOffered)
          .map((method) =>
            isGrid ? (
              <PaymentMethodGridItem
                key={method.key}
                method={method}
                onPress={() => open(method)}
                shows={configs.grid?.displayingInfo}
                perRow={configs.grid?.numberOfItemsPerRow}
              />
            ) : (
              <PaymentMethodListItem
                key={method.key}
                method={method}
                onPress={() => open(method)}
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
  heading: { fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textMedium },
  grid: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -4 },
  list: { gap: 10 },
});
