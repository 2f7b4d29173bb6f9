import type { RouteProp } from '@react-navigation/native';
import type { AnyNavigation } from '@/app/core/navigation';
import { MainPageBooking } from '@/features/common/bookingPage/MainPageBooking';
import { useReturn } from '@/features/common/bookingSteps/openStep';

const steps: Record<string, { pageName: string; progressNumber?: number }> = {
  FlightCheapest: { pageName: 'CheapTickets' },
  Flights: { pageName: 'OptionPremora', progressNumber: 0 },
  FlightArrival: { pageName: 'OptionPremoraReturnTrip', progressNumber: 1 },
  ServiceBooking: { pageName: 'ChooseService', progressNumber: 3 },
};

interface Props {
  /** A `pageName` among its parameters takes the place of the step's own page. */
  route: RouteProp<Record<string, { pageName?: string } | undefined>>;
  navigation: AnyNavigation;
}

/** The steps that leave everything to the modules of their page. */
export function PageStep({ route, navigation }: Props) {
  useReturn(route, navigation);
  const step = steps[route.name];
  if (!step) return null;
  const pageName = route.params?.pageName ?? step.pageName;
  return <MainPageBooking {...step} pageName={pageName} navigation={navigation} route={route} />;
}
