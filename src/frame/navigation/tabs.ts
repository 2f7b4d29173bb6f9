import type { ImageSourcePropType } from 'react-native';
import { Images } from '@/assets/images/images';
import { App } from '@/core/airline/app';

export interface Tab {
  name: string;
  icon: ImageSourcePropType;
  label: string;
}

type ExtraTab = 'FlightStatus' | 'MyBooking' | 'CheckIn' | 'More';

const extraTabs: Record<ExtraTab, Tab> = {
  FlightStatus: { name: 'FlightStatusFrom', icon: Images.planeTabIcon, label: 'labelFooter_flight_status' },
  MyBooking: { name: 'MyFlight', icon: Images.suitcaseIcon, label: 'labelFooter_my_flight' },
  CheckIn: { name: 'CheckInTab', icon: Images.mapMarkerIcon, label: 'labelFooter_check_in' },
  More: { name: 'More', icon: Images.sliderIcon, label: 'labelFooter_more' },
};

const isExtraTab = (key: string): key is ExtraTab => Object.hasOwn(extraTabs, key);

/** The tabs in the order in which the airline lists them, the main area first. */
export function listTabs(sideMenuEnabled: boolean): Tab[] {
  const { enabled, tabs } = App.featureExtraBottomTabs;
  const chosen = Object.entries(enabled ? (tabs ?? {}) : {})
    .filter(([key, shown]) => shown && (key !== 'More' || sideMenuEnabled))
    .flatMap(([key]) => (isExtraTab(key) ? [extraTabs[key]] : []));
  return [{ name: 'MainStack', icon: Images.homeIcon, label: 'home' }, ...chosen];
}
