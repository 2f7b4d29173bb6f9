/*
 * Shows a gateway's page inside the common payment page once the gateway's hook has one, with the
 * airline's buttons on top. The hook holds the payment and supplies the checks, the confirmation
 * and the ways to leave. While it asks or the payment is busy, a processing layer covers both page
 * and buttons.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/navigation';
import { gatewayConfigs } from '@/state/payment/gateways/gatewaySettings';
import { PaymentPage } from '../flow/PaymentPage';
import { PaymentActionButtons } from './PaymentActionButtons';
import { ProcessingLayer } from './ProcessingLayer';
import { ProviderPage } from './ProviderPage';
import { useGateway } from './useGateway';
import { usePagePicture } from './usePagePicture';
import { goHome } from './useWayOut';

/** Payment on the page of a gateway, which takes cards, wallets or cash for the airline. */
export function PaymentExternalWithIframe({ route, navigation }: ScreenProps<'PaymentExternalWithIframe'>) {
  const { paymentMethodType, title } = route.params;
  const gateway = useGateway(paymentMethodType, navigation);
  // pageCount is the page's key: a new count mounts the provider page afresh, so nothing of its
  // state carries over to the next page.
  const { payment, identifier, icon, page, pageCount, isAsking, confirm, mayLoad, look } = gateway;
  const { leave, leaveAsked } = gateway;

  useEffect(() => {
    if (title) navigation.setOptions({ title });
  }, [navigation, title]);

  // Wraps the provider's page alone, so the buttons and the processing layer are outside the view
  // that is handed over for the picture. The view is marked as not collapsable because Android may
  // otherwise drop it from the native tree.
  const picture = useRef<View>(null);
  const savePicture = usePagePicture(picture, () => leave(() => goHome(navigation)));

  return (
    <PaymentPage route={route} navigation={navigation} payment={payment} onConfirm={confirm}>
      {page && (
        <>
          <View ref={picture} collapsable={false} style={styles.page}>
            <ProviderPage
              key={pageCount}
              page={{ uri: page.webPaymentUrl ?? '' }}
              mayLoad={mayLoad}
              look={look}
            />
          </View>
          <PaymentActionButtons
            config={gatewayConfigs(identifier)?.actionButtons}
            actions={{
              screenshot: savePicture,
              back_to_home: () => leaveAsked(() => goHome(navigation)),
            }}
          />
          {(isAsking || payment.isBusy) && <ProcessingLayer icon={icon} onClose={() => leave()} />}
        </>
      )}
    </PaymentPage>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
