import { lazily } from '@/app/lazily';
import type { Feature } from '@/app/registry';

const loadForm = () => import('./SearchFlightForm');

// It stands right below the banner, so it arrives with the home page. A failure shows later on.
loadForm().catch(() => undefined);

/** The flight search of the home page. */
export const searchFormFeature: Feature = {
  modules: { SearchFlight: lazily(loadForm, 'SearchFlightForm') },
};
