/*
 * Builds the stack of pages in the main area from one table, `routes`. The table gives
 * `registerNestedRoutes` its names when the module loads and gives each screen its options, so an
 * entry added there reaches both. Each route draws `LazyScreen`, which looks the screen up by the
 * route's name.
 */
import { getFocusedRouteNameFromRoute, type RouteProp } from '@react-navigation/native';
import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from '@react-navigation/native-stack';
import { registerNestedRoutes } from '@/app/core/navigation';
import { CallbackHeader } from '../pages/CallbackHeader';
import { LazyScreen } from './LazyScreen';
import { reachablePage } from './ReachablePage';

const Stack = createNativeStackNavigator();

const accountTitles = new Map([
  ['myAccount', 'my_account'],
  ['InformationPersonal', 'profile'],
  ['HistoryFlight', 'flight_history'],
  ['Promotion', 'promotion_news'],
]);

/** Title key of the account tab that shows. */
const getHeaderTitle = (route: Partial<RouteProp<Record<string, object | undefined>>>) =>
  accountTitles.get(getFocusedRouteNameFromRoute(route) ?? 'myAccount');

interface MainRoute {
  name: string;
  /** Without a title the screen draws its own header. */
  title?: string;
  showHeaderRight?: boolean;
}

const routes: MainRoute[] = [
  { name: 'Home' },
  { name: 'Booking' },
  { name: 'FAQ' },
  { name: 'News' },
  { name: 'FlightStatusFrom' },
  { name: 'User', title: 'my_account' },
  { name: 'TransacHisDetail', title: 'title_transacHisDetail' },
  { name: 'InfoTripHistory' },
  { name: 'Notification', title: 'titleNotification' },
  { name: 'Destination' },
  { name: 'BoardingPass', title: 'ticket' },
  { name: 'FromAncillaryMore' },
  { name: 'CheckIn' },
  { name: 'NetworkInspector', title: 'Network Inspector', showHeaderRight: false },
];

registerNestedRoutes(
  ['DashBoard', 'TabNavigator', 'MainStack'],
  routes.map(({ name }) => name),
);

/**
 * The options are a function of the route, so the title follows the tab inside `User`: with
 * `HistoryFlight` in front it becomes `flight_history`. Before the nested navigator has a state
 * the name is undefined, `myAccount` steps in, and the title is `my_account`. Other routes hand
 * over no `headerTitle`.
 */
function optionsOf({ name, title, showHeaderRight }: MainRoute) {
  return ({
    route,
  }: {
    route: RouteProp<Record<string, object | undefined>>;
  }): NativeStackNavigationOptions => ({
    title,
    headerShown: title !== undefined,
    header: (props) => (
      <CallbackHeader
        {...props}
        headerTitle={name === 'User' ? getHeaderTitle(route) : undefined}
        showHeaderRight={showHeaderRight}
      />
    ),
  });
}

export function MainStack() {
  return (
    <Stack.Navigator initialRouteName="Home" screenLayout={reachablePage}>
      {routes.map((route) => (
        <Stack.Screen key={route.name} name={route.name} component={LazyScreen} options={optionsOf(route)} />
      ))}
    </Stack.Navigator>
  );
}
