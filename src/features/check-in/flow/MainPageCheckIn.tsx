import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { NavigationService } from '@/app/core/navigation';
import { ReservationHeader } from '@/features/common/reservation/ReservationHeader';
import { ReservationPage, type ReservationPageProps } from '@/features/common/reservation/ReservationPage';
import { ProgressCheckInHeader } from './ProgressCheckInHeader';
import { useCheckInReservation } from './useCheckInReservation';

interface Props extends Omit<ReservationPageProps, 'leaveQuestion' | 'headers'> {
  /** Title key of the step that the page belongs to. */
  step: string;
  /** The passes are there: nothing is lost by leaving. */
  isDone?: boolean;
}

/** Every page of the check-in. When a look-up elsewhere has taken its reservation away, the check-in begins anew. */
export function MainPageCheckIn({ step, isDone, ...page }: Props) {
  const reservation = useCheckInReservation();
  const isFocused = useIsFocused();
  const { navigation } = page;
  const [begun] = useState(reservation?.key);
  const isLost = isFocused && !isDone && (!reservation || reservation.key !== begun);

  useEffect(() => {
    if (isLost) NavigationService.backTo('CheckInScreen', undefined, navigation);
  }, [isLost, navigation]);

  return (
    <ReservationPage
      {...page}
      leaveQuestion={isDone ? undefined : 'confirm_out_checkin'}
      band={<ReservationHeader reservation={reservation} onlyCode />}
      headers={{ ProgressCheckInHeader: <ProgressCheckInHeader step={step} /> }}
    />
  );
}
