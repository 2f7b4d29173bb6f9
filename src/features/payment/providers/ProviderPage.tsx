import type { ReactNode } from 'react';
import type { PageRoute } from '@/app/core/constants/pages';
import type { AnyNavigation } from '@/app/core/navigation';
import { translate } from '@/app/core/translation';
import { MainPage } from '@/app/pages/MainPage';
import { PageAction } from '@/app/pages/PageAction';
import { Background } from '@/ui/Background';
import { MoveNotice } from '../flow/MoveNotice';
import { PaymentHeading } from '../flow/PaymentHeading';
import type { PaymentControl } from '../flow/usePayment';

interface Props {
  route: PageRoute;
  navigation: AnyNavigation;
  payment: PaymentControl;
  /** Text key: says above the price how it will be paid. */
  heading?: string;
  /** The provider is being asked for its page. */
  isBusy?: boolean;
  onConfirm: () => void;
  /** The provider's own page, once it is open. */
  children: ReactNode;
}

/** What is to be paid, until the provider's page takes its place. */
export function ProviderPage(props: Props) {
  const { route, navigation, payment, heading, isBusy = false, onConfirm, children } = props;
  const button = translate('confirm');
  if (children) return <Background>{children}</Background>;
  return (
    <MainPage
      pageName={payment.pageName}
      navigation={navigation}
      route={route}
      heading={
        <>
          {heading && <PaymentHeading title={heading} />}
          <MoveNotice payment={payment} button={button} />
        </>
      }
    >
      <PageAction title={button} disabled={payment.isBusy || isBusy} onPress={onConfirm} />
    </MainPage>
  );
}
