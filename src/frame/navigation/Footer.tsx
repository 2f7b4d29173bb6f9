import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { useIsFocused } from '@react-navigation/native';
import { Image, Platform, StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { type AnyNavigation, NavigationService } from '@/core/navigation/navigation';
import { openTripHistory } from '@/core/navigation/openTripHistory';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { screen, textOfWidth } from '@/core/theme/screen';
import { useAppSelector } from '@/state/hooks';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Gradient } from '@/ui/pictures/Gradient';
import { AppText } from '@/ui/text/AppText';
import { useKeyboardShown } from '@/ui/useKeyboardShown';
import { useLowerEdge } from '../lowerEdge';
import { asksFirst } from '../menu/askToLeave';
import type { Tab } from './tabs';

type TabState = BottomTabBarProps['state'];

/** Inner pages that keep the bar although they lie above the tab's first page. */
const PAGES_WITH_BAR = ['News', 'FAQ'];

function isBarVisible(state: TabState): boolean {
  if (!App.featureExtraBottomTabs.enabled) return false;
  const stack = state.routes[state.index]?.state;
  const top = stack?.routes[stack.index ?? 0];
  if (!stack?.index) return (top?.params as { tabBarVisible?: boolean } | undefined)?.tabBarVisible !== false;
  return PAGES_WITH_BAR.includes(top?.name ?? '');
}

export function Footer({ state, navigation, tabs }: BottomTabBarProps & { tabs: Tab[] }) {
  const isSignedIn = useAppSelector(({ auth }) => Boolean(auth.token && auth.infoUser));
  const keyboardShown = useKeyboardShown();
  const isFocused = useIsFocused();
  const isVisible = isBarVisible(state) && !(Platform.OS === 'android' && keyboardShown);
  useLowerEdge(isFocused && isVisible ? Colors.bottomTabbarColor : undefined);
  if (!isVisible) return null;

  function open(name: string) {
    const navigator = navigation as unknown as AnyNavigation;
    if (name === 'MainStack') NavigationService.navigate('Home', undefined, navigator);
    else if (name === 'More') NavigationService.openDrawer(navigator);
    else if (name !== 'MyFlight') navigation.navigate(name, { screen: undefined, params: undefined });
    else if (!openTripHistory(isSignedIn, navigator)) {
      NavigationService.navigate('MyFlight', { screen: 'From' }, navigator);
    }
  }

  function press(name: string) {
    const focused = state.routes[state.index];
    if (!focused) return;
    if (focused.name === name) {
      navigation.emit({ type: 'tabPress', target: focused.key, canPreventDefault: true });
      // Whoever has logged in on the form that looks up a booking has trips of their own now.
      if (name === 'MyFlight') open(name);
      return;
    }
    const leave = () => open(name);
    if (!asksFirst(navigation, focused.key, leave)) leave();
  }

  return (
    <View role="navigation">
      <View style={[styles.bar, { backgroundColor: Colors.bottomTabbarColor }]} accessibilityRole="tablist">
        {!Colors.bottomTabbarColor && <Gradient colors={SHADE} angle={180} style={StyleSheet.absoluteFill} />}
        {tabs.map(({ name, icon, label }, index) => {
          const selected = index === state.index;
          return (
            <PressableArea
              key={name}
              accessibilityRole="tab"
              accessibilityLabel={translate(label)}
              aria-selected={selected}
              onPress={() => press(name)}
              style={styles.tab}
            >
              <Image source={icon} style={styles.icon} />
              <AppText numberOfLines={2} style={[styles.label, selected && styles.selected]}>
                {translate(label)}
              </AppText>
            </PressableArea>
          );
        })}
      </View>
    </View>
  );
}

/** The shade of a bar without a colour of its own. */
const SHADE = ['rgba(0,0,0,0.5)', 'rgba(0,0,0,0.19)'];

const styles = StyleSheet.create({
  // The bar stands below the page, not over it, so the end of a page stays in view.
  bar: { minHeight: Dimensions.heightFooter, flexDirection: 'row' },
  tab: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 0.005 * screen.width,
  },
  icon: { width: 0.08 * screen.width, height: 0.08 * screen.width, tintColor: Colors.whiteColor },
  label: {
    textAlign: 'center',
    fontSize: textOfWidth(2.8),
    fontFamily: Fonts.KoHo_Regular,
    color: Colors.grayLight,
  },
  selected: { color: Colors.whiteColor, fontFamily: Fonts.KoHo_Bold },
});
