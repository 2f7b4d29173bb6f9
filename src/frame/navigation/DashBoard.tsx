import { createDrawerNavigator, useDrawerStatus } from '@react-navigation/drawer';
import { type ReactElement, useEffect, useState } from 'react';
import { translate } from '@/core/texts/translation';
import { screen } from '@/core/theme/screen';
import { useAppSelector } from '@/state/hooks';
import { WithinReach } from '@/ui/WithinReach';
import { MENU } from '../hooks/useLeavingConfirm';
import { isSideMenuEnabled } from '../menu/isSideMenuEnabled';
import { SideMenuContent } from '../menu/SideMenuContent';
import { TabNavigator } from './TabNavigator';

const Drawer = createDrawerNavigator();

const BelowMenu = ({ children }: { children: ReactElement }) => (
  <WithinReach isOnTop={useDrawerStatus() === 'closed'}>{children}</WithinReach>
);

/** The main area with the side menu that opens from the right. */
export function DashBoard() {
  const sideMenu = isSideMenuEnabled();
  // The label below follows the language.
  useAppSelector((state) => state.system.dataLangs);
  // Without a width at first, the closed drawer doesn't flash over the page while it is laid out.
  const [width, setWidth] = useState(0);
  useEffect(() => setWidth(0.8 * screen.width), []);

  return (
    <Drawer.Navigator
      id={MENU}
      screenLayout={({ children }) => <BelowMenu>{children}</BelowMenu>}
      drawerContent={(props) => (sideMenu ? <SideMenuContent {...props} /> : null)}
      screenOptions={{
        headerShown: false,
        drawerPosition: 'right',
        drawerType: 'front',
        overlayAccessibilityLabel: translate('close'),
        overlayColor: 'rgba(0, 0, 0, 0.6)',
        lazy: true,
        swipeEnabled: sideMenu,
        drawerStyle: { width, borderTopLeftRadius: 15, borderBottomLeftRadius: 15 },
      }}
    >
      <Drawer.Screen name="TabNavigator" component={TabNavigator} />
    </Drawer.Navigator>
  );
}
