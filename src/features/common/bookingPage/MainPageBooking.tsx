import { type PageRoute, pageOfRoute } from '@/core/constants/pages';
import type { AnyNavigation } from '@/core/navigation/navigation';
import { percentOfHeight } from '@/core/theme/screen';
import { ContentPage, type ContentPageProps } from '@/frame/pages/ContentPage';
import { useLookBack } from '../bookingSteps/openStep';
import { HeaderBooking } from './HeaderBooking';
import { useHeaderFold, WithHeaderFold } from './headerFold';

/** The pages whose lists are long and scroll by themselves, between the header and the foot of the screen. */
const listPages = ['OptionPremora', 'OptionPremoraReturnTrip', 'MultiCityBookingFlights'];

/** How far the booking has come at each step, for the header. */
const progress: Record<string, number> = {
  Flights: 0,
  FlightArrival: 1,
  MultiCityBookingFlights: 0,
  PassengerInfo: 2,
  ServiceBooking: 3,
  Payment: 4,
};

interface Props extends Pick<ContentPageProps, 'refScrollView' | 'moduleProps' | 'children'> {
  navigation: AnyNavigation;
  route: PageRoute;
  /** How far the booking has come, where the route alone doesn't say it. */
  progressNumber?: number;
}

/** A step of the booking: a content page whose header stays in place while the modules scroll below it. */
export const MainPageBooking = (props: Props) => (
  <WithHeaderFold>
    <StepPage {...props} />
  </WithHeaderFold>
);

function StepPage({ route, progressNumber = progress[route.name], moduleProps, ...page }: Props) {
  const { navigation } = page;
  useLookBack(route, navigation);
  // A trip with several flights has pages of its own for some steps.
  const { pageName = pageOfRoute(route) } = (route.params ?? {}) as { pageName?: string };
  const header = (code: 'BookingHeader' | 'MultiCityBookingHeader') => (
    <HeaderBooking progressNumber={progressNumber} navigation={navigation} {...moduleProps?.[code]} />
  );
  return (
    <ContentPage
      {...page}
      route={route}
      pageName={pageName}
      headers={{
        BookingHeader: header('BookingHeader'),
        MultiCityBookingHeader: header('MultiCityBookingHeader'),
      }}
      moduleProps={{
        BookingHeader: { progressNumber },
        MultiCityBookingHeader: { progressNumber },
        ...moduleProps,
      }}
      fillsScreen={listPages.includes(pageName)}
      scrolling={{ ...useHeaderFold(contentContainerStyle).scrolling, bounces: false }}
    />
  );
}

const contentContainerStyle = { paddingBottom: percentOfHeight(2) };
