/*
 * Draws a button that asks for the seats of one fare and opens the service screen for them. It
 * renders nothing unless the parameter `feature_view_only_seat_map` is enabled, the airline
 * defines the seat service, and that service is switched on for the kind of booking at hand. A
 * press starts the request and navigates straight away, without waiting for the answer.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { App } from '@/core/airline/app';
import { listServiceDefinitions } from '@/core/airline/serviceDefinitions';
import { getParam } from '@/core/facade';
import { NavigationService } from '@/core/navigation/navigation';
import type { FareOption } from '@/core/records/flights';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { isFilled } from '@/state/emptyRecord';
import { useAppSelector } from '@/state/hooks';
import { getSeat } from '@/state/service/actions';
import { useAsk } from '@/state/useAsk';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Icon } from '@/ui/pictures/Icon';
import { NetworkImage } from '@/ui/pictures/NetworkImage';

interface Props {
  fare: FareOption;
  isReturn: boolean;
}

/**
 * Gives undefined where the airline's definitions have no such key, and the button then stays
 * hidden.
 */
const findSeatService = () => listServiceDefinitions().find(({ key }) => key === App.keyCardService.CardSeat);

/** Shows the seats of a fare before it is chosen, where the airline offers this. */
export function SeatMapButton({ fare, isReturn }: Props) {
  const ask = useAsk();
  // A filled reservation means an existing booking is being managed, so `enabledInMMB` decides
  // below; otherwise `enabledInBooking` does.
  const isManaged = useAppSelector((state) => isFilled(state.myBooking.reservation));
  // The initializer runs once per mount, so both lookups are kept across renders; a later change
  // to either shows only after a remount.
  const [{ preview, service }] = useState(() => ({
    preview: getParam('feature_view_only_seat_map'),
    service: findSeatService(),
  }));
  const isOffered = isManaged ? service?.enabledInMMB : service?.enabledInBooking;
  if (!preview?.enabled || !service || !isOffered) return null;

  const open = () => {
    void ask(
      getSeat({
        key: fare.bookingKey,
        keyFlight: isReturn ? 'return' : 'departure',
        fareType: fare.fareType.identifier,
      }),
    );
    // `flightType` has to name the same side as `keyFlight` in the request above: 1 goes with
    // 'return', 0 with 'departure'.
    NavigationService.navigate('ScreenService', {
      item: service,
      isSeatMapModal: true,
      flightType: isReturn ? 1 : 0,
      noFooter: true,
      headerTitle: 'seat_map',
    });
  };

  return (
    <PressableArea accessibilityLabel={translate('seat_map')} onPress={open} style={styles.button}>
      {preview.icon ? (
        <NetworkImage source={{ uri: preview.icon }} style={styles.icon} />
      ) : (
        <Icon name="seat" size={20} color={Colors.primaryColor} />
      )}
    </PressableArea>
  );
}

const styles = StyleSheet.create({
  button: { width: 44, height: 44, marginVertical: -4, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 25, height: 25 },
});
