import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { TYPE_CALL } from '@/core/constants/enums';
import { NavigationService } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { withArrivalDay } from '@/features/common/flights/arrivalDay';
import { backToBooking } from '@/features/common/reservation/backToBooking';
import { ServiceItem } from '@/features/common/services/ServiceItem';
import { ServicesHeading } from '@/features/common/services/ServicesHeading';
import { getAncillaryServicesDefinition } from '@/features/common/services/serviceDefinitions';
import { listServiceRows } from '@/features/common/services/serviceRow';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { PageAction } from '@/frame/pages/PageAction';
import type { SelectedFlight } from '@/state/booking/types';
import { isFilled } from '@/state/emptyRecord';
import { useAppSelector } from '@/state/hooks';
import { fliesOn } from '@/state/myBooking/allowance';
import type { JourneyView, ReservationView } from '@/state/myBooking/types';
import { isNothing, nothing } from '@/state/trip/wishes';
import { InlineAlert } from '@/ui/InlineAlert';
import { Loaded } from '@/ui/Loaded';
import { AppText } from '@/ui/text/AppText';
import { Link } from '@/ui/text/Link';
import { useChangeCheck } from './useChangeCheck';
import { useNewFlightServices } from './useNewFlightServices';

/** Shows what comes along to the new flight, and what can be added there. */
export function ModuleChooseServiceEditFlight(props: ModuleProps) {
  const { reservation, journeyChooseEdit, flightSelected } = useAppSelector(({ myBooking }) => myBooking);
  if (!reservation || !journeyChooseEdit || !flightSelected) return null;
  return (
    <Services {...props} reservation={reservation} journey={journeyChooseEdit} flight={flightSelected} />
  );
}

interface Props extends ModuleProps {
  reservation: ReservationView;
  /** The journey as it is booked. */
  journey: JourneyView;
  /** The flight in the journey's place. */
  flight: SelectedFlight;
}

function Services({ reservation, journey, flight, navigation, route }: Props) {
  const ancillary = useAppSelector(({ service }) => service.ancillary);
  const insurance = useAppSelector(({ service }) => service.insurance);
  const held = useAppSelector(({ service }) => service.heldFrom) ?? nothing;
  const isStillChangeable = useChangeCheck();
  const { lost, missing, load } = useNewFlightServices(reservation, journey, flight);

  const { fromDateTime, fromTimeHours, toTimeHours } = withArrivalDay(flight.flight);
  const flights = useMemo(
    () => (journey.isDeparture ? { departureFlight: flight } : { arrivalFlight: flight }),
    [journey, flight],
  );
  const rows = useMemo(() => {
    const isInsurable = isFilled(insurance ?? {});
    return listServiceRows(getAncillaryServicesDefinition(TYPE_CALL.MY_BOOKING), ancillary, flights)
      .map((row) => (row.key === App.keyCardService.CardInsurance ? { ...row, show: isInsurable } : row))
      .filter(({ show, maskedIfNotAvailable }) => show || maskedIfNotAvailable);
  }, [ancillary, insurance, flights]);

  // The new flight is the only one here, whichever number it has on a longer trip.
  const passengers = useMemo(() => {
    const { journeys, isMultiCityBooking } = reservation;
    return reservation.passengers
      .filter(({ passengerKey: key }) => fliesOn(journey, { key }, journeys))
      .map((passenger) => ({ ...passenger, isMultiCityBooking }));
  }, [reservation, journey]);
  const context = {
    ...flights,
    passengers,
    // A longer trip has cards for all its flights at once; here is one.
    typeCall: reservation.isMultiCityBooking ? TYPE_CALL.MY_BOOKING : route?.params?.typeCall,
  };

  function goOn() {
    if (!isStillChangeable()) return;
    NavigationService.navigate('PaymentMyBooking', undefined, navigation);
  }

  return (
    <View style={styles.list}>
      <Loaded data={lost} onRetry={() => void load()}>
        {(lost) => (
          <>
            {missing && (
              <Link
                text={`${translate(missing)} ${translate('try')}`}
                onPress={() => void load()}
                style={styles.retry}
              />
            )}
            {lost.length > 0 && (
              <InlineAlert
                type="warning"
                text={[translate(missing ? 'not_along_unless_known' : 'not_on_new_flight'), ...lost].join(
                  '\n',
                )}
              />
            )}
            <ServicesHeading count={rows.length} title="add_more_sercice" />
            {!isNothing(held) && (
              <AppText isDetail style={styles.along}>
                {translate('extras_come_along')}
              </AppText>
            )}
            {rows.map((row) => (
              <ServiceItem key={row.key} item={row} {...context} />
            ))}
          </>
        )}
      </Loaded>
      <PageAction
        note={`${fromDateTime} | ${fromTimeHours}-${toTimeHours}`}
        disabled={!lost}
        onPress={goOn}
        second={{ title: translate('keep_my_flight'), onPress: () => backToBooking(navigation) }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  list: { paddingTop: Dimensions.paddingDefault },
  along: { marginHorizontal: Dimensions.paddingDefault, marginBottom: 8 },
  retry: { justifyContent: 'center', minHeight: 44, marginHorizontal: Dimensions.paddingDefault },
});
