import type { ParamListBase, RouteProp } from '@react-navigation/native';
import type { AnyNavigation } from '@/app/core/navigation';
import { MainPageBooking } from '@/features/common/bookingPage/MainPageBooking';

const steps: Record<string, { pageName: string; progressNumber?: number }> = {
  FlightCheapest: { pageName: 'CheapTickets' },
  Flights: { pageName: 'OptionPremora', progressNumber: 0 },
  FlightArrival: { pageName: 'OptionPremoraReturnTrip', progressNumber: 1 },
  ServiceBooking: { pageName: 'ChooseService', progressNumber: 3 },
};

interface Props {
  route: RouteProp<ParamListBase>;
  navigation: AnyNavigation;
}

/** The steps that leave everything to the modules of their page. */
export function PageStep({ route, navigation }: Props) {
  const step = steps[route.name];
  return step && <MainPageBooking {...step} navigation={navigation} route={route} />;
}
