/*
 * Holds the two ways to search for a flight and turns the answer into a page change. Both panes
 * stay mounted and the inactive one is hidden by style, so switching tabs doesn't reset them. The
 * airports and both dates are kept here and go down as props with their setters, while the flight
 * number is kept inside its own pane. Either pane hands a finished query to the same `search`,
 * which waits for the answer before it opens a page.
 */
import { StyleSheet, View } from 'react-native';
import { NavigationService } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { elevationShadowStyle } from '@/core/theme/shadows';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { search_flight_status, search_flight_status_success } from '@/state/flightStatus/actions';
import type { FlightStatusQuery } from '@/state/flightStatus/types';
import { keptEntries, useKeptState } from '@/state/resume';
import { useAsk } from '@/state/useAsk';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { AppText } from '@/ui/text/AppText';
import { useFlightDay } from '../useFlightDay';
import { TabFlightNumber } from './TabFlightNumber';
import { TabRoute } from './TabRoute';

/**
 * Each `key` is at once the value kept for the active tab, the React key and the text key for
 * `translate`, so renaming one touches all three uses.
 */
const tabs = [
  { key: 'route', colors: Colors.tabFlightStatus.tabRoute },
  { key: 'flight_number', colors: Colors.tabFlightStatus.tabFlightNumber },
] as const;

/** Looks for flights by route or by number. Each way keeps what was entered while the other is shown. */
export function ModuleFlightStatusForm({ navigation }: Pick<ModuleProps, 'navigation'>) {
  const ask = useAsk();
  const [activeTab, setActiveTab] = useKeptState<(typeof tabs)[number]['key']>('tab', () => 'route');
  const [from, setFrom] = useKeptState<string | undefined>('from', () => undefined);
  const [to, setTo] = useKeptState<string | undefined>('to', () => undefined);
  // The tabs keep their days under separate keys, so choosing a day in one leaves the other as it
  // was.
  const [tabRouteDate, setTabRouteDate] = useFlightDay('routeDate');
  const [tabFlightNumberDate, setTabFlightNumberDate] = useFlightDay('numberDate');

  async function search(query: FlightStatusQuery) {
    const [answer] = await ask(search_flight_status(query));
    // With no answer, or any action but the success one, the form stays open and nothing is
    // navigated to.
    if (!answer || !search_flight_status_success.match(answer)) return;
    if (query.FlightCode) {
      // The detail page gets the first element of the payload as a parameter. The list of results
      // gets no parameters, because it reads the flights from the store.
      const [flights] = answer.payload;
      NavigationService.navigate('FlightStatusDetail', { flights }, navigation);
    } else {
      NavigationService.navigate('FlightStatusResult', undefined, navigation);
    }
  }

  // Gives `false` for the active pane, which React Native ignores as a style. While 'route' is
  // active, 'flight_number' gets `display: 'none'`.
  const paneOf = (key: typeof activeTab) => key !== activeTab && styles.hidden;

  return (
    <View {...keptEntries}>
      <View accessibilityRole="tablist" style={styles.tabs}>
        {tabs.map(({ key, colors }) => {
          const isActive = key === activeTab;
          return (
            <PressableArea
              key={key}
              accessibilityRole="tab"
              aria-selected={isActive}
              onPress={() => setActiveTab(key)}
              style={[styles.tab, isActive && { borderColor: colors.borderColor }]}
            >
              <AppText
                isStrong={isActive}
                style={{ color: isActive ? colors.textColorActive : colors.textColor }}
              >
                {translate(key)}
              </AppText>
            </PressableArea>
          );
        })}
      </View>
      <View style={paneOf('route')}>
        <TabRoute
          departureAirport={from}
          arrivalAirport={to}
          onChangeDeparture={setFrom}
          onChangeArrival={setTo}
          departureDate={tabRouteDate}
          onChangeDepartureDate={setTabRouteDate}
          onSearch={search}
        />
      </View>
      <View style={paneOf('flight_number')}>
        <TabFlightNumber
          departureDate={tabFlightNumberDate}
          onChangeDepartureDate={setTabFlightNumberDate}
          onSearch={search}
        />
      </View>
    </View>
  );
}

/**
 * Every tab has the bottom border, transparent at first, so marking the active one changes its
 * colour without shifting the label.
 */
const styles = StyleSheet.create({
  tabs: {
    flexDirection: 'row',
    backgroundColor: Colors.tabFlightStatus.tabRoute.backgroundColor,
    ...elevationShadowStyle(3),
  },
  tab: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    height: 48,
    borderBottomWidth: 2,
    borderColor: 'transparent',
  },
  hidden: { display: 'none' },
});
