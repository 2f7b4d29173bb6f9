import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TYPE_CALL } from '@/core/constants/enums';
import { tell } from '@/core/facade';
import { NavigationService } from '@/core/navigation/navigation';
import { createFullName, format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { askBeforeLoss } from '@/features/common/services/givenUp';
import { listReservationServices, serviceFlightsOf } from '@/features/common/services/reservationServices';
import { ServiceItem } from '@/features/common/services/ServiceItem';
import { ServicesHeading } from '@/features/common/services/ServicesHeading';
import { getAncillaryServicesDefinition } from '@/features/common/services/serviceDefinitions';
import { usePaymentMethods } from '@/features/common/usePaymentMethods';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { PageAction } from '@/frame/pages/PageAction';
import { useAppSelector, useAppStore } from '@/state/hooks';
import type { ReservationPassengerView, ReservationView } from '@/state/myBooking/types';
import { hasWishes } from '@/state/trip/journeys';
import { InlineAlert } from '@/ui/InlineAlert';

const nameOf = ({ name, middleName, surName }: ReservationPassengerView) =>
  createFullName(name, middleName, surName);

/** Offers more services for a booking that exists. */
export function ModuleService(props: ModuleProps) {
  const reservation = useAppSelector(({ myBooking }) => myBooking.reservation);
  return reservation ? <Services {...props} reservation={reservation} /> : null;
}

function Services({ reservation, navigation, route }: ModuleProps & { reservation: ReservationView }) {
  const store = useAppStore();
  const { getState } = store;
  const askForPaymentMethods = usePaymentMethods();
  const ancillary = useAppSelector(({ service }) => service.ancillary);
  const insurance = useAppSelector(({ service }) => service.insurance);
  const choosing: readonly ReservationPassengerView[] | undefined = route?.params?.nonCheckedInPassengers;
  const passengers = choosing ?? reservation.passengers;
  const rows = useMemo(
    () =>
      listReservationServices(getAncillaryServicesDefinition(TYPE_CALL.MY_BOOKING), reservation, passengers, {
        ancillary,
        insurance,
      }),
    [reservation, passengers, ancillary, insurance],
  );
  const flights = useMemo(() => serviceFlightsOf(reservation), [reservation]);

  function goOn() {
    if (!hasWishes(getState())) {
      tell(translate('ancillary_unchanged'));
      return;
    }
    const { bookingKey = '', bookingKeyReturn } = reservation;
    const keys = { bookingKeyDeparture: bookingKey, bookingKeyArrival: bookingKeyReturn };
    const openPayment = () => NavigationService.navigate('PaymentMyBooking', undefined, navigation);
    askBeforeLoss(store, () => void askForPaymentMethods(keys, openPayment));
  }

  const context = { ...flights, passengers, typeCall: route?.params?.typeCall, isMoreAncillary: true };
  return (
    <View style={styles.list}>
      <ServicesHeading count={rows.length} />
      {passengers.length < reservation.passengers.length && (
        <InlineAlert type="info" text={format(translate('extras_for'), passengers.map(nameOf).join(', '))} />
      )}
      {rows.map((row) => (
        <ServiceItem key={row.key} item={row} {...context} />
      ))}
      <PageAction onPress={goOn} />
    </View>
  );
}

const styles = StyleSheet.create({
  list: { paddingTop: Dimensions.paddingDefault },
});
