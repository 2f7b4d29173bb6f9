import type { AnyNavigation } from '@/app/core/navigation';
import type { Routes } from '@/app/core/routes';
import { Webview } from '@/ui/text/Webview';
import { PaymentPage } from '../flow/PaymentPage';
import { ProcessingLayer } from './ProcessingLayer';
import { useFormPost } from './useFormPost';

interface Props {
  route: { name: string; params: Routes['PaymentThirdParty'] };
  navigation: AnyNavigation;
}

const asForm = { method: 'POST', headers: { 'Content-Type': 'application/x-www-form-urlencoded' } };

/** Payment on the page of a bank that gets its customers by a form. */
export function PaymentThirdParty({ route, navigation }: Props) {
  const { payment, icon, source, isProcessing, showPage, confirm, mayLoad, onLoaded } = useFormPost(
    route.params.paymentMethodType,
  );
  return (
    <PaymentPage route={route} navigation={navigation} payment={payment} onConfirm={confirm}>
      {source && (
        <>
          <Webview
            source={{ ...source, ...asForm }}
            onShouldStartLoadWithRequest={(_, address) => mayLoad(address)}
            onNavigationStateChange={({ url }) => onLoaded(url)}
          />
          {isProcessing && <ProcessingLayer icon={icon} onClose={showPage} />}
        </>
      )}
    </PaymentPage>
  );
}
