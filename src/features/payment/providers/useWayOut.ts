import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { isNewBooking } from '@/app/core/constants/flows';
import { showModal } from '@/app/core/facade';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import { translate } from '@/app/core/translation';
import type { OutsidePayment } from '../flow/useOutsidePayment';

interface WayOut {
  /** The traveller may be paying right now. */
  isGuarded: boolean;
  /** Nothing can be paid on the page any more, as it is at the moment of leaving. */
  isOver?: () => boolean;
}

/** Asks before a provider's page is left. Gives back the way out for those who needn't be asked. */
export function useWayOut({ payment, finishIfPaid }: OutsidePayment, { isGuarded, isOver }: WayOut) {
  const navigation = useNavigation<AnyNavigation>();
  const [exit, setExit] = useState<{ go: () => void }>();

  async function leave(go: () => void) {
    // The payment page of a new booking asks the reservation system by itself.
    if (isNewBooking(payment.typeCall) || !(await finishIfPaid())) setExit({ go });
  }

  usePreventRemove(isGuarded && !exit && !payment.isBusy, ({ data: { action } }) => {
    const go = () => navigation.dispatch(action);
    if (isOver?.()) {
      setExit({ go });
      return;
    }
    showModal({
      status: true,
      title: translate('title_alert'),
      content: translate('cancel_transaction_warning'),
      titleBtnRight: translate('yes'),
      actionRight: () => void leave(go),
    });
  });

  // The guard is lifted with the next drawing; only then can the screen be left.
  useEffect(() => exit?.go(), [exit]);

  return useCallback((go = () => NavigationService.goBack(navigation)) => setExit({ go }), [navigation]);
}
