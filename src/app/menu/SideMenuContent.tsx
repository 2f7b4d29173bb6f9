/*
 * Draws the content page `Page_Menu` as a panel of modules inside the drawer. Each module gets the
 * drawer's own navigation object, and the drawer's state where a page would pass its route, so
 * `route` here holds the list of routes instead of a single one.
 */
import type { DrawerContentComponentProps } from '@react-navigation/drawer';
import { StyleSheet, View } from 'react-native';
import type { AnyNavigation } from '@/app/core/navigation';
import { Colors } from '@/app/core/theme/colors';
import { getStatusBarHeight } from '@/app/core/theme/screen';
import { NotFound } from '@/ui/NotFound';
import { Module } from '../pages/Module';
import { usePage } from '../pages/usePage';

/** The side menu: a content page whose modules know the drawer around them. */
export function SideMenuContent({ navigation, state }: DrawerContentComponentProps) {
  const page = usePage('Page_Menu');
  if (!page) return <NotFound />;

  // A page without `showAllGroupPages` leaves the panel empty; `NotFound` is kept for a page that
  // is missing altogether.
  return (
    <View style={styles.panel}>
      {page.showAllGroupPages?.map((slot) => (
        <Module
          key={`${slot.moduleId}${slot.pageModuleId}`}
          module={slot}
          navigation={navigation as unknown as AnyNavigation}
          route={state}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    flex: 1,
    overflow: 'hidden',
    paddingTop: getStatusBarHeight,
    borderTopLeftRadius: 15,
    borderBottomLeftRadius: 15,
    backgroundColor: Colors.drawerMenu.backgroundColor,
  },
});
