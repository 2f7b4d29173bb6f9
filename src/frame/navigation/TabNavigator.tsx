import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { getFocusedRouteNameFromRoute } from '@react-navigation/native';
import { useState } from 'react';
import { Platform } from 'react-native';
import { useAppSelector } from '@/state/hooks';
import { isSideMenuEnabled } from '../menu/isSideMenuEnabled';
import { Footer } from './Footer';
import { LazyScreen } from './LazyScreen';
import { MainStack } from './MainStack';
import { reachablePage } from './ReachablePage';
import { listTabs } from './tabs';

const Tabs = createBottomTabNavigator();

/** Pressing the tab opens the side menu, so nothing is drawn behind it. */
const MoreTab = () => null;

function screenOfTab(name: string) {
  if (name === 'MainStack') return MainStack;
  return name === 'More' ? MoreTab : LazyScreen;
}

export function TabNavigator() {
  // The set of tabs stays as it was at the first drawing; a later parameter doesn't move them.
  const [tabs] = useState(() => listTabs(isSideMenuEnabled()));
  // The labels follow the language.
  useAppSelector((state) => state.system.dataLangs);

  return (
    // Whoever looks at another tab in between finds the way back to the first one's page, as browsers have it.
    <Tabs.Navigator
      backBehavior={Platform.OS === 'web' ? 'fullHistory' : 'firstRoute'}
      // After a restart the tabs have pages before they are looked at, and a press on a tab would begin them anew.
      screenOptions={({ route }) => ({ headerShown: false, lazy: !getFocusedRouteNameFromRoute(route) })}
      screenLayout={reachablePage}
      tabBar={(props) => <Footer {...props} tabs={tabs} />}
    >
      {tabs.map(({ name }) => (
        <Tabs.Screen key={name} name={name} component={screenOfTab(name)} />
      ))}
    </Tabs.Navigator>
  );
}
