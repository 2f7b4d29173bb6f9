import { PaymentPage, type PaymentPageProps } from '../flow/PaymentPage';
import { ProviderPage } from '../providers/ProviderPage';
import { type BankWay, useBankPayment } from './useBankPayment';

interface Props extends PaymentPageProps {
  way: BankWay;
  /** Text key: says above the price what follows. */
  title: string;
  /** Runs in the bank's page. */
  injectedJavaScript?: string;
  onMessage?: (message: string) => void;
}

/** Makes the reservation, then shows the page on which the bank has it paid. */
export function BankPayment({ way, title, injectedJavaScript, onMessage, ...props }: Props) {
  const { payment, page, confirm, comeBack, look } = useBankPayment(way);

  return (
    <PaymentPage {...props} payment={payment} heading={title} onConfirm={confirm}>
      {page && (
        <ProviderPage
          page={{ uri: page }}
          injectedJavaScript={injectedJavaScript}
          onMessage={onMessage && (({ nativeEvent }) => onMessage(nativeEvent.data))}
          look={look}
          mayLoad={({ status_payment: status }) => {
            if (status) void comeBack(status);
            return !status;
          }}
        />
      )}
    </PaymentPage>
  );
}
