import { ancillaryEffects } from './ancillaryOffers';
import { insuranceEffects } from './insurance';
import { seatMapEffects } from './seatMaps';
import { loadServiceRequests } from './serviceRequests';

export const serviceEffects = [
  ...seatMapEffects,
  ...ancillaryEffects,
  ...insuranceEffects,
  loadServiceRequests,
];
