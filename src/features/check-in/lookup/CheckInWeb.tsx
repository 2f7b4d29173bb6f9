import { useState } from 'react';
import { NavigationService } from '@/core/navigation/navigation';
import { type CheckInWebParams, webCheckInPage } from '@/features/common/webCheckIn';
import { checkin_dcs } from '@/state/checkIn/actions';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { Background } from '@/ui/Background';
import { Webview } from '@/ui/web/Webview';

/** Checks in on the airline's own page. Its addresses "Home" and "Sales" are messages to the app. */
export function CheckInWeb({ route: { params } }: { route: { params: CheckInWebParams } }) {
  const dispatch = useAppDispatch();
  const language = useAppSelector(({ system }) => system.language);
  const [uri] = useState(() => webCheckInPage(params, language));

  function mayLoad(_: object, address: string): boolean {
    const page = address.split('/').at(-1);
    if (page === 'Home') NavigationService.navigate('Home');
    if (page === 'Sales') {
      const { bookingCode, reservation, journey } = params;
      dispatch(checkin_dcs({ ReservationCode: bookingCode ?? reservation, JourneyKey: journey?.key ?? '' }));
    }
    return page !== 'Home';
  }

  return (
    <Background>
      <Webview uri={uri} onShouldStartLoadWithRequest={mayLoad} />
    </Background>
  );
}
