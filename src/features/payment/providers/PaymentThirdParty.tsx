import type { ScreenProps } from '@/app/core/navigation';
import { Webview } from '@/ui/text/Webview';
import { PaymentPage } from '../flow/PaymentPage';
import { ProcessingLayer } from './ProcessingLayer';
import { useFormPost } from './useFormPost';

const asForm = { method: 'POST', headers: { 'Content-Type': 'application/x-www-form-urlencoded' } };

/** Payment on the page of a bank that gets its customers by a form. */
export function PaymentThirdParty({ route, navigation }: ScreenProps<'PaymentThirdParty'>) {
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
