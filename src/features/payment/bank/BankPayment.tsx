import type { PageRoute } from '@/app/core/constants/pages';
import type { AnyNavigation } from '@/app/core/navigation';
import { Webview } from '@/ui/text/Webview';
import { ProviderPage } from '../providers/ProviderPage';
import { type BankWay, useBankPayment } from './useBankPayment';

export interface BankPaymentProps {
  route: PageRoute;
  navigation: AnyNavigation;
}

interface Props extends BankPaymentProps {
  way: BankWay;
  /** Says above the price what follows. */
  title: string;
  /** For the bank's page. */
  injectedJavaScript?: string;
  onMessage?: (message: string) => void;
}

/** Makes the reservation, then shows the page on which the bank has it paid. */
export function BankPayment({ way, title, injectedJavaScript, onMessage, ...props }: Props) {
  const { payment, page, confirm, comeBack } = useBankPayment(way);

  return (
    <ProviderPage {...props} payment={payment} heading={title} onConfirm={confirm}>
      {page && (
        <Webview
          source={{ uri: page }}
          injectedJavaScript={injectedJavaScript}
          onMessage={onMessage && (({ nativeEvent }) => onMessage(nativeEvent.data))}
          onShouldStartLoadWithRequest={({ status_payment: status }) => {
            if (status) void comeBack(status);
            return !status;
          }}
        />
      )}
    </ProviderPage>
  );
}
