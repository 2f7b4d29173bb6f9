import { getFocusedRouteNameFromRoute, type RouteProp } from '@react-navigation/native';
import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from '@react-navigation/native-stack';
import { useState } from 'react';
import { App } from '@/core/airline/app';
import { CallbackHeader } from '../pages/CallbackHeader';
import { pagesInMain, titleOfTab } from '../registry';
import { LazyScreen } from './LazyScreen';
import { reachablePage } from './ReachablePage';
import { followWayBack } from './returnToTab';

const Stack = createNativeStackNavigator();

type MainRoute = RouteProp<Record<string, object | undefined>>;

/** The account is named by the tab that shows, once it has one. */
const titleOf = (route: MainRoute) => titleOfTab(getFocusedRouteNameFromRoute(route) ?? '');

function optionsOf({ title, hasMenu }: ReturnType<typeof pagesInMain>[number]) {
  return ({ route }: { route: MainRoute }): NativeStackNavigationOptions => ({
    title,
    headerShown: title !== undefined,
    header: (props) => <CallbackHeader {...props} headerTitle={titleOf(route)} showHeaderRight={hasMenu} />,
  });
}

export function MainStack() {
  // The list of pages is made once, as the bar with the tabs is.
  const [pages] = useState(() => pagesInMain(App.featureExtraBottomTabs.enabled));
  return (
    <Stack.Navigator initialRouteName="Home" screenLayout={reachablePage} screenListeners={followWayBack}>
      {pages.map((page) => (
        <Stack.Screen key={page.name} name={page.name} component={LazyScreen} options={optionsOf(page)} />
      ))}
    </Stack.Navigator>
  );
}
