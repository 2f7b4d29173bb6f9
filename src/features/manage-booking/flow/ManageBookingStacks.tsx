import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import { TYPE_CALL, type TypeCall } from '@/app/core/constants/enums';
import { LazyScreen } from '@/app/navigation/LazyScreen';
import { CallbackHeader } from '@/app/pages/CallbackHeader';
import { useAppSelector } from '@/state/hooks';
import { FormMoreAncillaryScreen } from './FormMoreAncillaryScreen';
import {
  defaultStackMoreAncillary,
  defaultStackPaymentMyBooking,
  type StackRoute,
  stackEditFlight,
} from './stackRoutes';

const Stack = createNativeStackNavigator();

interface Props {
  typeCall: TypeCall;
  routes: readonly StackRoute[];
  /** For a route that bears the name of the stack itself, so that the registry can't tell the two apart. */
  // biome-ignore lint/suspicious/noExplicitAny: the navigator hands each screen the parameters of its own route
  screens?: Record<string, ComponentType<any>>;
}

/** One way into a booking. Its pages are the same everywhere; the flow tells them where they are. */
function ReservationStack({ typeCall, routes, screens = {} }: Props) {
  // The titles follow the language.
  useAppSelector(({ system }) => system.dataLangs);
  return (
    <Stack.Navigator screenOptions={{ header: (props) => <CallbackHeader {...props} /> }}>
      {[...routes, ...stackEditFlight, ...defaultStackPaymentMyBooking].map(([name, title, options]) => (
        <Stack.Screen
          key={name}
          name={name}
          component={screens[name] ?? LazyScreen}
          initialParams={{ typeCall }}
          options={{ title, ...options }}
        />
      ))}
    </Stack.Navigator>
  );
}

const myFlight: StackRoute[] = [
  ['From', 'labelFooter_my_flight'],
  ...defaultStackMoreAncillary('labelFooter_my_flight'),
];

/** By code and name. */
export const MyFlight = () => <ReservationStack typeCall={TYPE_CALL.MY_BOOKING} routes={myFlight} />;

const ancillaryMore: StackRoute[] = [
  ['FromAncillaryMore', 'labelFooter_ancillary'],
  ...defaultStackMoreAncillary('labelFooter_ancillary'),
];

/** By code and name, to buy more services. */
export const FromAncillaryMore = () => (
  <ReservationStack
    typeCall={TYPE_CALL.MORE_ANCILLARY}
    routes={ancillaryMore}
    screens={{ FromAncillaryMore: FormMoreAncillaryScreen }}
  />
);

const tripHistory = defaultStackMoreAncillary('detail_flight', 'InfoTripHistoryScreen');

/** From the traveller's own trips. */
export const InfoTripHistory = () => (
  <ReservationStack typeCall={TYPE_CALL.HISTORY_FLIGHT} routes={tripHistory} />
);
