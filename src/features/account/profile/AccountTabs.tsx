/*
 * Shows the pages of the account as tabs along the top, under a bar drawn here instead of the
 * library's own. The tabs list feeds both the navigator's screens and the bar, so a position in
 * one is the same position in the other. A press goes from the bar through a tabPress event to
 * navigate, and the new state comes back to the bar as props.
 */
import { type BottomTabBarProps, createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { elevationShadowStyle } from '@/core/theme/shadows';
import { LazyScreen } from '@/frame/navigation/LazyScreen';
import { reachablePage } from '@/frame/navigation/ReachablePage';
import { titleOfTab } from '@/frame/registry';
import { useAppSelector } from '@/state/hooks';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';

const Tabs = createBottomTabNavigator();

/**
 * The order is that of the bar, and the first entry is where the account opens by default. Each
 * name must be one that titleOfTab knows. Filtering or sorting the list in one place only would
 * make press open another tab than the one shown.
 */
const tabs = [
  { name: 'myAccount', icon: 'info' },
  { name: 'InformationPersonal', icon: 'user' },
  { name: 'HistoryFlight', icon: 'up_plane' },
];

/** The account with its tabs. */
export function AccountTabs() {
  // With screen 'HistoryFlight' the account opens on that tab. A missing or unknown name gives
  // undefined, and the navigator then takes its first screen, myAccount. The choice is kept in
  // state, so later parameters don't move the tab to which the way back leads.
  const { params } = useRoute<RouteProp<{ User: { screen?: string } | undefined }>>();
  // A link may name the account alone, or a tab that there isn't.
  const [firstShown] = useState(() => tabs.find(({ name }) => name === params?.screen)?.name);
  // The titles follow the language.
  useAppSelector(({ system }) => system.dataLangs);

  return (
    <Tabs.Navigator
      // The way back ends at the tab that was shown first: who came for the trips has seen no other one.
      initialRouteName={firstShown}
      backBehavior="initialRoute"
      screenOptions={{ headerShown: false, tabBarPosition: 'top' }}
      screenLayout={reachablePage}
      tabBar={(props) => <AccountTabBar {...props} />}
    >
      {tabs.map(({ name }) => (
        <Tabs.Screen key={name} name={name} component={LazyScreen} />
      ))}
    </Tabs.Navigator>
  );
}

function AccountTabBar({ state, navigation }: BottomTabBarProps) {
  const { left, right } = useSafeAreaInsets();

  function press(index: number) {
    // Comes first, so the keyboard goes away even if the press changes no tab.
    Keyboard.dismiss();
    const route = state.routes[index];
    if (!route) return;
    // A bar of one's own has to send this event itself, or listeners for tabPress would hear
    // nothing. It is also sent for the tab that is already open, so a page can react to a second
    // press. Navigation follows only for another tab, and only if no listener has called
    // preventDefault.
    const event = navigation.emit({ type: 'tabPress', target: route.key, canPreventDefault: true });
    if (index !== state.index && !event.defaultPrevented) navigation.navigate(route.name);
  }

  return (
    <View accessibilityRole="tablist" style={[styles.bar, { paddingLeft: left, paddingRight: right }]}>
      {tabs.map(({ name, icon }, index) => {
        const title = translate(titleOfTab(name));
        // Compares a position in tabs with one in the navigator's routes, which holds because the
        // screens are made from the same list.
        const isActive = index === state.index;
        return (
          <PressableArea
            key={name}
            accessibilityRole="tab"
            accessibilityLabel={title}
            aria-selected={isActive}
            onPress={() => press(index)}
            style={[styles.tab, isActive && styles.active]}
          >
            <Icon name={icon} size={Dimensions.iconNormal} color={Colors.accountTopTabTextColor} />
            <AppText numberOfLines={2} style={[styles.title, isActive && styles.activeTitle]}>
              {title}
            </AppText>
          </PressableArea>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    zIndex: 1,
    flexDirection: 'row',
    backgroundColor: Colors.accentColor,
    ...elevationShadowStyle(3),
  },
  tab: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    minHeight: 64,
    borderBottomWidth: 3,
    borderColor: 'transparent',
  },
  active: { borderColor: Colors.accountTopTabTextColor },
  title: { color: Colors.accountTopTabTextColor, fontSize: Dimensions.textSmall },
  activeTitle: { fontFamily: Fonts.KoHo_Bold },
});
