import { destinationEffects } from './destination/effects';
import { flightStatusEffects } from './flightStatus/effects';

/** Effects that only the pages to look things up need. */
export const contentEffects = [...flightStatusEffects, ...destinationEffects];
