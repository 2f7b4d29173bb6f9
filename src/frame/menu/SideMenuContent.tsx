import { type DrawerContentComponentProps, getDrawerStatusFromState } from '@react-navigation/drawer';
import { memo, useEffect, useRef, useState } from 'react';
import { Platform, StyleSheet, View, type ViewStyle } from 'react-native';
import type { AnyNavigation } from '@/core/navigation/navigation';
import type { PageModule } from '@/core/records/content';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { getStatusBarHeight } from '@/core/theme/screen';
import { TimesSeen } from '@/core/useWhileSeen';
import { backButton } from '@/platform/backButton/backButton';
import { settleFocus } from '@/ui/focusOrder';
import { NotFound } from '@/ui/NotFound';
import { PageSlots } from '../pages/PageSlots';
import { usePage } from '../pages/usePage';

/**
 * In a browser the closed menu only lies beside the page, where the keyboard still reaches it and pulls it
 * into view. It disappears when it has slid away, and is back at once, since it gets the focus.
 */
const closed = Platform.select({
  web: { visibility: 'hidden', transitionProperty: 'visibility', transitionDuration: '300ms' } as ViewStyle,
});

/**
 * The closed menu waits beside the page. A browser scrolls the page over to it when something near the edge
 * gets the focus, even though the space there is hidden; what is clipped can't be scrolled.
 */
function keepPageInPlace(panel: View | null): void {
  let around = panel as unknown as HTMLElement | null;
  for (; around && around !== document.body; around = around.parentElement) {
    if (getComputedStyle(around).overflowX === 'hidden') around.style.overflow = 'clip';
  }
}

/** In a browser the keyboard follows into the open menu. Escape closes it, and so does “Back”, which else would leave the page below. */
function useMenuKeys(isOpen: boolean, navigation: DrawerContentComponentProps['navigation']) {
  const panel = useRef<View>(null);
  useEffect(() => {
    if (Platform.OS === 'web') keepPageInPlace(panel.current);
  }, []);
  useEffect(() => {
    if (Platform.OS !== 'web') return undefined;
    (panel.current as unknown as HTMLElement).inert = !isOpen;
    if (!isOpen) {
      settleFocus();
      return undefined;
    }
    panel.current?.focus();
    const close = ({ key }: KeyboardEvent) => key === 'Escape' && navigation.closeDrawer();
    document.addEventListener('keydown', close);
    const giveBack = backButton.take(() => navigation.closeDrawer());
    return () => {
      document.removeEventListener('keydown', close);
      giveBack();
    };
  }, [isOpen, navigation]);
  return panel;
}

const NONE: readonly PageModule[] = [];
const Entries = memo(PageSlots);

/** The side menu: a content page whose modules know the drawer around them. */
export function SideMenuContent({ navigation, state }: DrawerContentComponentProps) {
  const page = usePage('Page_Menu');
  const isOpen = getDrawerStatusFromState(state) === 'open';
  const panel = useMenuKeys(isOpen, navigation);
  // Every step through the app changes the state, but not which pages the menu stands beside. The entries keep
  // the first one, so that none of these steps draws the closed menu.
  const [route] = useState(state);
  // What couldn't be loaded is asked for again whenever the menu opens.
  const [timesSeen, setTimesSeen] = useState(1);
  useEffect(() => {
    if (isOpen) setTimesSeen((count) => count + 1);
  }, [isOpen]);

  return (
    <View
      ref={panel}
      // Escape is for the open menu, not for the page below it.
      role={isOpen ? 'dialog' : undefined}
      aria-label={translate('label_menu')}
      tabIndex={-1}
      style={[styles.panel, !isOpen && closed]}
    >
      {page ? (
        <TimesSeen value={timesSeen}>
          <Entries
            slots={page.showAllGroupPages ?? NONE}
            navigation={navigation as unknown as AnyNavigation}
            route={route}
          />
        </TimesSeen>
      ) : (
        <NotFound />
      )}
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
