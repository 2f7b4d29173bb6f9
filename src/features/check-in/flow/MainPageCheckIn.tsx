import { usePreventRemove } from '@react-navigation/native';
import { useState } from 'react';
import type { PageRoute } from '@/core/constants/pages';
import { type AnyNavigation, NavigationService, unasked } from '@/core/navigation/navigation';
import { useWhileSeen } from '@/core/useWhileSeen';
import { ReservationHeader } from '@/features/common/reservation/ReservationHeader';
import { ContentPage, type ContentPageProps } from '@/frame/pages/ContentPage';
import { useEndedSessions } from '@/state/auth/useEndedSessions';
import { Background } from '@/ui/Background';
import { ProgressCheckInHeader } from './ProgressCheckInHeader';
import { useCheckInReservation } from './useCheckInReservation';

interface Props extends Omit<ContentPageProps, 'headers' | 'band'> {
  navigation: AnyNavigation;
  route: PageRoute;
  /** Title key of the step that the page belongs to. */
  step: string;
  /** Everybody has been checked in: the traveller loses nothing by leaving. */
  isDone?: boolean;
  /** The check-in is under way: the page can't be left before it is known who is checked in. */
  isSending?: boolean;
}

/** Every page of the check-in. When a look-up elsewhere has taken its reservation away, the check-in begins anew. */
export function MainPageCheckIn({ step, isDone, isSending = false, ...page }: Props) {
  const reservation = useCheckInReservation();
  const { navigation } = page;
  const [begun] = useState(reservation?.key);
  // The next person at the device finds neither names nor passes of the traveller who has signed out.
  const hasOwnerLeft = useEndedSessions() > 0;
  const isLost = hasOwnerLeft || (!isDone && (!reservation || reservation.key !== begun));

  usePreventRemove(isSending, () => undefined);
  useWhileSeen(() => {
    if (isLost && !isSending) unasked(() => NavigationService.backTo('CheckInScreen', undefined, navigation));
  }, [isLost, isSending]);
  if (hasOwnerLeft) return <Background />;

  return (
    <ContentPage
      {...page}
      scrolling={{ showsVerticalScrollIndicator: false }}
      // Boarding passes show the booking's code themselves, and need the room.
      band={!isDone && <ReservationHeader reservation={reservation} onlyCode />}
      headers={{ ProgressCheckInHeader: <ProgressCheckInHeader step={step} /> }}
      // Where the airline has put the progress further down among the page's modules, it scrolls with them.
      moduleProps={{ ...page.moduleProps, ProgressCheckInHeader: { step } }}
    />
  );
}
