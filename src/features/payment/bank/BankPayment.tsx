import { useState } from 'react';
import type { AnyNavigation } from '@/app/core/navigation';
import { translate } from '@/app/core/translation';
import { MainPage } from '@/app/pages/MainPage';
import { PageAction } from '@/app/pages/PageAction';
import { Background } from '@/ui/Background';
import { Webview } from '@/ui/text/Webview';
import { PaymentHeading } from './PaymentHeading';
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
  const { route, navigation } = props;
  const { payment, page, confirm, comeBack } = useBankPayment(way);
  const [hasBeenThere, setBeenThere] = useState(false);
  if (page && !hasBeenThere) setBeenThere(true);
  useCancelWarning(navigation, { typeCall: payment.typeCall, isWanted: hasBeenThere, warnsChangers });

  if (page) {
    return (
      <Background>
        <Webview
          source={{ uri: page }}
          injectedJavaScript={injectedJavaScript}
          onMessage={onMessage && (({ nativeEvent }) => onMessage(nativeEvent.data))}
          onShouldStartLoadWithRequest={({ status_payment: status }) => {
            if (status) void comeBack(status);
            return !status;
          }}
        />
      </Background>
    );
  }
  return (
    <MainPage
      pageName={payment.pageName}
      navigation={navigation}
      route={route}
      heading={<PaymentHeading title={title} />}
    >
      <PageAction title={translate('confirm')} disabled={payment.isBusy} onPress={confirm} />
    </MainPage>
  );
}
