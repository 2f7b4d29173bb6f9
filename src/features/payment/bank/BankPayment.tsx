import { useState } from 'react';
import type { AnyNavigation } from '@/app/core/navigation';
import { Webview } from '@/ui/text/Webview';
import { ProviderPage } from '../providers/ProviderPage';
import { type BankWay, useBankPayment } from './useBankPayment';
import { useCancelWarning } from './useCancelWarning';

export interface BankPaymentProps {
  route: object;
  navigation: AnyNavigation;
}

interface Props extends BankPaymentProps {
  way: BankWay;
  /** Says above the price what follows. */
  title: string;
  /** Going back from the bank's page asks first, also while a flight is being changed. */
  warnsChangers: boolean;
  /** For the bank's page. */
  injectedJavaScript?: string;
  onMessage?: (message: string) => void;
}

/** Makes the reservation, then shows the page on which the bank has it paid. */
export function BankPayment({ way, title, warnsChangers, injectedJavaScript, onMessage, ...props }: Props) {
  const { payment, page, confirm, comeBack } = useBankPayment(way);
  const [hasBeenThere, setBeenThere] = useState(false);
  if (page && !hasBeenThere) setBeenThere(true);
  useCancelWarning(props.navigation, { typeCall: payment.typeCall, isWanted: hasBeenThere, warnsChangers });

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
