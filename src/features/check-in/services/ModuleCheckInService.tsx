/*
 * Lists the extra services for the passengers still to be checked in, and leads on to the
 * confirmation. Offers are read from the store and requested only if they are missing there; the
 * rows are then derived from the reservation, the offers and the journey. Both ways on end in the
 * same navigation: the main button after a check for choices that would be lost, the second one
 * after dropping what was chosen.
 */
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TYPE_CALL } from '@/core/constants/enums';
import { showModal } from '@/core/facade';
import { answers } from '@/core/messages';
import { NavigationService } from '@/core/navigation/navigation';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { useWhileSeen } from '@/core/useWhileSeen';
import { askBeforeLoss, describeGivenUp } from '@/features/common/services/givenUp';
import { listReservationServices, serviceFlightsOf } from '@/features/common/services/reservationServices';
import { ServiceItem } from '@/features/common/services/ServiceItem';
import { ServicesHeading } from '@/features/common/services/ServicesHeading';
import { getAncillaryServicesDefinition } from '@/features/common/services/serviceDefinitions';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { PageAction } from '@/frame/pages/PageAction';
import type { CheckInReservation } from '@/state/checkIn/types';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { isInDoubt, paymentInPlay } from '@/state/payment/records';
import { chooseInsurance, setAncillary } from '@/state/service/actions';
import { wishesIn } from '@/state/trip/journeys';
import { useLoading } from '@/state/useLoading';
import { InlineAlert } from '@/ui/InlineAlert';
import { Loaded } from '@/ui/Loaded';
import { useCheckInReservation } from '../flow/useCheckInReservation';
import { askForExtras, knowsExtras } from './askForServices';

/** The services that travellers can still buy at check-in, but for seats: those have a step of their own before. */
export function ModuleCheckInService(props: ModuleProps) {
  // The list is a component of its own, so its hooks can count on a reservation being there.
  const reservation = useCheckInReservation();
  return reservation ? <Services {...props} reservation={reservation} /> : null;
}

const SEATS = 'CardSeat';

function Services({ reservation, navigation }: ModuleProps & { reservation: CheckInReservation }) {
  const store = useAppStore();
  const { getState, dispatch } = store;
  const checkingIn = useAppSelector(({ checkIn }) => checkIn.passengers);
  const journey = useAppSelector(({ checkIn }) => checkIn.journey);
  const ancillary = useAppSelector(({ service }) => service.ancillary);
  const insurance = useAppSelector(({ service }) => service.insurance);

  const waiting = checkingIn.filter(({ isCheckin }) => !isCheckin);
  // The filter above makes a new array on each render, but a joined text such as “a,b” compares by
  // value. With it as the dependency, the passengers, and the rows built from them, are worked out
  // anew only when the keys or the reservation change.
  const keys = waiting.map(({ passengerKey }) => passengerKey).join();
  const passengers = useMemo(
    () => reservation.passengers.filter(({ passengerKey }) => keys.split(',').includes(passengerKey)),
    [reservation, keys],
  );
  // Choices are kept in the same part of the store as the offers, so the rows also follow what
  // travellers pick.
  const rows = useMemo(
    () =>
      listReservationServices(
        getAncillaryServicesDefinition(TYPE_CALL.CHECKIN_MORE_ANCILLARY).filter(({ key }) => key !== SEATS),
        reservation,
        passengers,
        { ancillary, insurance },
        journey,
      ),
    [reservation, passengers, ancillary, insurance, journey],
  );

  /** Whether a payment's end is unknown: services chosen before may be paid already, or be missing from the booking. */
  const isUnsure = useAppSelector((state) => {
    // The selector gives back a plain boolean, so changes to the payment that leave the doubt as
    // it was cause no new render. Without a payment in play there is no doubt.
    const earlier = paymentInPlay(state);
    return earlier !== undefined && isInDoubt(earlier);
  });

  const { load, hasFailed } = useLoading();
  // Also true if there is nothing to request, as for a journey that is cancelled; the list then
  // shows without any loading.
  const isKnown = knowsExtras(reservation, journey, ancillary);
  const loadExtras = () => void load(...askForExtras(reservation, journey));
  useWhileSeen(() => {
    // The check keeps offers already in the store from being requested again.
    if (!isKnown) loadExtras();
  });

  const confirm = () => NavigationService.navigate('CheckInConfirm', undefined, navigation);

  /** Goes on without buying. Travellers who have chosen services are asked first: they may only have meant “nothing more”. */
  function refuse() {
    // The choices have to be reset before the page changes, as the confirmation follows straight
    // after. Services go back to the cached choice, and the insurance is emptied.
    const goOn = () => {
      dispatch(setAncillary({ chooseAncillary: getState().service.chooseAncillaryCache }));
      dispatch(chooseInsurance({ data: {} }));
      confirm();
    };
    // Reads the store at the moment of the press. If nothing was added, there is nothing to lose
    // and no question is asked.
    const chosen = describeGivenUp(wishesIn(getState()).added);
    if (!chosen.length) return goOn();
    // The question lists each service that would be dropped on a line of its own. Only the right
    // answer runs goOn; it stands after the spread so that it takes precedence over an action of
    // the same name.
    showModal({
      content: [translate('check_in_without'), ...chosen].join('\n'),
      ...answers.removing(),
      actionRight: goOn,
    });
  }

  // What every row needs alike; only the item itself differs from one ServiceItem to the next.
  const context = {
    ...serviceFlightsOf(reservation),
    passengers,
    typeCall: TYPE_CALL.CHECKIN_MORE_ANCILLARY,
    isMoreAncillary: true,
    isCheckingIn: true,
    checkInJourney: journey,
  };
  // Rows are withheld until the offers are known, since a list built earlier would lack them. The
  // buttons stand outside Loaded, so travellers can go on even when loading has failed.
  return (
    <View style={styles.list}>
      {isUnsure && (
        <InlineAlert type="warning" text={format(translate('change_waits'), reservation.locator)} />
      )}
      <Loaded
        data={isKnown ? rows : undefined}
        problem={hasFailed && translate('not_loaded')}
        onRetry={loadExtras}
      >
        {(rows) => (
          <>
            <ServicesHeading count={rows.length} />
            {rows.map((row) => (
              <ServiceItem key={row.key} item={row} {...context} />
            ))}
          </>
        )}
      </Loaded>
      <PageAction
        onPress={() => askBeforeLoss(store, confirm)}
        second={{ title: translate('no_thanks'), onPress: refuse }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  list: { paddingTop: Dimensions.paddingDefault },
});
