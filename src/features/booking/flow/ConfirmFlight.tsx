/*
 * Gathers the chosen flights from the store, adds a total price to each and hands them to the
 * confirmation module of the page. Nothing is written back to the store; the button only opens the
 * passengers' step.
 */
import { App } from '@/core/airline/app';
import type { ScreenProps } from '@/core/navigation/navigation';
import { MainPageBooking } from '@/features/common/bookingPage/MainPageBooking';
import { useSteps } from '@/features/common/bookingSteps/openStep';
import { PageAction } from '@/frame/pages/PageAction';
import { calcTotalPrice } from '@/state/booking/prices';
import { useAppSelector } from '@/state/hooks';

/** The step that shows the chosen flights once more, before the passengers. */
export function ConfirmFlight({ navigation, route }: ScreenProps) {
  const { openStep } = useSteps();
  const departureFlight = useAppSelector(({ booking }) => booking.departureFlight);
  const arrivalFlight = useAppSelector(({ booking }) => booking.arrivalFlight);
  const pax = useAppSelector(({ booking }) => booking.pax);

  // A direction without a choice adds no entry, so a one-way booking gives one journey. The total
  // is worked out from the passengers and the chosen fare and put on a copy, which leaves the
  // flight in the store as it was.
  const journeys = [departureFlight, arrivalFlight].flatMap((chosen) =>
    chosen
      ? [{ ...chosen, flight: { ...chosen.flight, totalPrice: calcTotalPrice(pax, chosen.fareOption) } }]
      : [],
  );
  // The edit option needs both the feature switched on and its MyBooking tab.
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
      navigation={navigation}
      route={route}
      progressNumber={arrivalFlight ? 1 : 0}
      moduleProps={{ FlightConfirmationModule: confirmation }}
    >
      <PageAction onPress={() => void openStep('PassengerInfo')} />
    </MainPageBooking>
  );
}
