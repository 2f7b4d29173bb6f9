import type { PageRoute } from '@/app/core/constants/pages';
import type { AnyNavigation } from '@/app/core/navigation';
import { translate } from '@/app/core/translation';
import { MainPage } from '@/app/pages/MainPage';
import { PageAction } from '@/app/pages/PageAction';
import { usePayment } from './usePayment';

interface Props {
  route: PageRoute;
  navigation: AnyNavigation;
}

/** Makes the booking now and has it paid for before the hold ends. */
export function PaymentLater({ route, navigation }: Props) {
  const { pageName, isBusy, confirm, pay } = usePayment({ name: 'Paylater', kind: 'pay_later' });
  return (
    <MainPage pageName={pageName} navigation={navigation} route={route}>
      <PageAction title={translate('confirm')} disabled={isBusy} onPress={() => void confirm(pay)} />
    </MainPage>
  );
}
