import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { NavigationService } from '@/app/core/navigation';
import { ReservationHeader } from '@/features/common/reservation/ReservationHeader';
import { ReservationPage, type ReservationPageProps } from '@/features/common/reservation/ReservationPage';
import { useAppSelector } from '@/state/hooks';

interface Props extends Omit<ReservationPageProps, 'leaveQuestion' | 'headers'> {
  /** Without it the header offers no payment. */
  onPressPaymentNow?: () => void;
  reasonToCall?: string;
}

/** The lookup is where a booking comes from, so it stands without one. */
const LOOKUPS = ['FormMyBooking', 'FormMoreAncillary'];

/** Every page of managing a booking. Once the booking is gone from the store, its pages close. */
export function MainPageMyBooking({ onPressPaymentNow, reasonToCall, ...page }: Props) {
  const reservation = useAppSelector(({ myBooking }) => myBooking.reservation);
  const isFocused = useIsFocused();
  const hadReservation = useRef(false);
  const { pageName, navigation } = page;

  useEffect(() => {
    if (reservation) hadReservation.current = true;
    else if (hadReservation.current && isFocused && !LOOKUPS.includes(pageName)) {
      hadReservation.current = false;
      NavigationService.popToTop(navigation);
    }
  }, [reservation, isFocused, pageName, navigation]);

  const header = <ReservationHeader {...{ reservation, onPressPaymentNow, reasonToCall }} />;
  return (
    <ReservationPage
      {...page}
      leaveQuestion="confirm_out_mybooking"
      headers={{ MyBookingHeader: header, MoreAncillaryHeader: header, HistoryFlightHeader: header }}
    />
  );
}
