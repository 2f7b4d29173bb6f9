import { lazily } from '@/app/core/lazily';
import type { Feature } from '@/app/registry';

const SearchFlight = lazily(() => import('./SearchFlightForm'), 'SearchFlightForm');

// It stands right below the banner, so it arrives with the home page.
SearchFlight.preload();

/** The flight search of the home page. */
export const searchFormFeature = {
  modules: { SearchFlight },
} satisfies Feature;
