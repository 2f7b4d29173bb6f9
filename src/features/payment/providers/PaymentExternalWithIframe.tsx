import { useEffect } from 'react';
import type { AnyNavigation } from '@/app/core/navigation';
import type { Routes } from '@/app/core/routes';
import { Webview } from '@/ui/text/Webview';
import { ProviderPage } from './ProviderPage';
import { useGateway } from './useGateway';

interface Props {
  route: { params: Routes['PaymentExternalWithIframe'] };
  navigation: AnyNavigation;
}

/** Payment on the page of a gateway, which takes cards, wallets or cash for the airline. */
export function PaymentExternalWithIframe({ route, navigation }: Props) {
  const { paymentMethodType, title } = route.params;
  const { payment, page, returns, confirm, mayLoad } = useGateway(paymentMethodType, navigation);

  useEffect(() => {
    if (title) navigation.setOptions({ title });
  }, [navigation, title]);

  return (
    <ProviderPage route={route} navigation={navigation} payment={payment} onConfirm={confirm}>
      {page && <Webview key={returns} uri={page.webPaymentUrl} onShouldStartLoadWithRequest={mayLoad} />}
    </ProviderPage>
  );
}
