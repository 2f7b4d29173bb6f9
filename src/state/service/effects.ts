/*
 * Joins the effects for seat maps, ancillaries and insurance into one list.
 */
import { ancillaryEffects } from './ancillaryOffers';
import { insuranceEffects } from './insurance';
import { seatMapEffects } from './seatMaps';

export const serviceEffects = [...seatMapEffects, ...ancillaryEffects, ...insuranceEffects];
