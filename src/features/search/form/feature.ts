import type { Feature } from '@/frame/registry';
import { SearchFlightForm } from './SearchFlightForm';

/** The flight search of the home page. It stands right below the banner, so it comes with the app's own script. */
export const searchFormFeature = {
  modules: { SearchFlight: SearchFlightForm },
} satisfies Feature;
