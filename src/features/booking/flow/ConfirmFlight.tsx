import { App } from '@/app/core/constants/app';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import { MainPageBooking } from '@/features/common/bookingPage/MainPageBooking';
import { calcTotalPrice } from '@/state/booking/prices';
import { useAppSelector } from '@/state/hooks';
import { Button } from '@/ui/buttons/Button';

/** The chosen flights once more, before the passengers. */
export function ConfirmFlight({ navigation }: { navigation: AnyNavigation }) {
  const departureFlight = useAppSelector(({ booking }) => booking.departureFlight);
  const arrivalFlight = useAppSelector(({ booking }) => booking.arrivalFlight);
  const pax = useAppSelector(({ booking }) => booking.pax);

  const journeys = [departureFlight, arrivalFlight].flatMap((chosen) =>
    chosen
      ? [{ ...chosen, flight: { ...chosen.flight, totalPrice: calcTotalPrice(pax, chosen.fareOption) } }]
      : [],
  );
  const { enabled, tabs } = App.featureExtraBottomTabs;
  const confirmation = {
    journeys,
    arrivalFlight,
    pax,
    notTitleHeader: true,
    showEdit: enabled && tabs?.MyBooking,
  };

  return (
    <MainPageBooking
      pageName="FlightConfirmation"
      navigation={navigation}
      progressNumber={arrivalFlight ? 1 : 0}
      moduleProps={{ FlightConfirmationModule: confirmation }}
    >
      <Button
        onPress={() => NavigationService.navigate('PassengerInfo', undefined, navigation)}
        styleContainer={{ alignSelf: 'center' }}
      />
    </MainPageBooking>
  );
}
