import { destinationEffects } from './destination/effects';
import { flightStatusEffects } from './flightStatus/effects';

/** What only the pages to look things up ask for. */
export const contentEffects = [...flightStatusEffects, ...destinationEffects];
