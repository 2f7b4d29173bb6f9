import type { AnyNavigation } from '@/core/navigation/navigation';
import type { MultiCityServiceRow } from './serviceRows';
import type { ServicedTrip } from './tripFlights';

/** What each chooser of a service receives. Each confirmed turn changes the trip. */
export interface ChooserProps {
  item: MultiCityServiceRow;
  trip: ServicedTrip;
  /** The flow, with which the names of the content pages end. */
  flow: string;
  navigation: AnyNavigation;
  format: (amount: number) => string;
  close: () => void;
}
