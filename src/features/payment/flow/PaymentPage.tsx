import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import type { PageRoute } from '@/core/constants/pages';
import type { AnyNavigation } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { MainPage } from '@/frame/pages/MainPage';
import { PageAction } from '@/frame/pages/PageAction';
import { Background } from '@/ui/Background';
import { Heading } from '@/ui/text/Heading';
import { MoveNotice } from './MoveNotice';
import type { PaymentControl } from './usePayment';

export interface PaymentPageProps {
  route: PageRoute;
  navigation: AnyNavigation;
}

interface Props extends PaymentPageProps {
  payment: PaymentControl;
  /** Text key: says above the price how it will be paid. */
  heading?: string;
  /** Text key of the button. */
  button?: string;
  /** The provider is being asked for its page. */
  isBusy?: boolean;
  onConfirm: () => void;
  /** The provider's own page, once it is open. */
  children?: ReactNode;
}

/** What is to be paid, until the provider's page takes its place. */
export function PaymentPage({ payment, heading, isBusy = false, onConfirm, children, ...props }: Props) {
  const { button = 'confirm', ...page } = props;
  const title = translate(button);
  if (children) return <Background>{children}</Background>;
  return (
    <MainPage
      {...page}
      pageName={payment.pageName}
      heading={
        <>
          {heading && <Heading style={styles.heading}>{translate(heading)}</Heading>}
          <MoveNotice payment={payment} button={title} />
        </>
      }
    >
      <PageAction title={title} disabled={payment.isBusy || isBusy} onPress={() => onConfirm()} />
    </MainPage>
  );
}

const styles = StyleSheet.create({
  heading: { margin: Dimensions.paddingDefault, marginBottom: 0 },
});
