/*
 * Shows a bank's page, fetched by a form, once the hook has a source for it. Addresses about to
 * load go to mayLoad and those reached go to onLoaded. While the hook reports processing, a layer
 * covers the page, and closing that layer calls showPage.
 */
import type { ScreenProps } from '@/core/navigation/navigation';
import { PaymentPage } from '../flow/PaymentPage';
import { ProcessingLayer } from './ProcessingLayer';
import { ProviderPage } from './ProviderPage';
import { useFormPost } from './useFormPost';

/** Payment on the page of a bank that gets its customers by a form. */
export function PaymentThirdParty({ route, navigation }: ScreenProps<'PaymentThirdParty'>) {
  const { payment, icon, source, isProcessing, showPage, confirm, mayLoad, onLoaded, look } = useFormPost(
    route.params.paymentMethodType,
  );
  return (
    <PaymentPage route={route} navigation={navigation} payment={payment} onConfirm={confirm}>
      {source && (
        <>
          <ProviderPage
            page={source}
            mayLoad={(_, address) => mayLoad(address)}
            look={look}
            onNavigationStateChange={({ url }) => onLoaded(url)}
          />
          {isProcessing && <ProcessingLayer icon={icon} onClose={showPage} />}
        </>
      )}
    </PaymentPage>
  );
}
