import type { ComponentType } from 'react';
import { lazily } from '@/app/lazily';
import type { Feature } from '@/app/registry';
import { registerServiceCards } from '../frame/serviceCards';

// biome-ignore lint/suspicious/noExplicitAny: each gets its properties from the card whose page it stands on
const modules: Record<string, ComponentType<any>> = {
  ChooseSeatFavorite: lazily(() => import('./SeatModule'), 'SeatModule'),
  SeatMapTab: lazily(() => import('./SeatMapTab'), 'SeatMapTab'),
  SeatMapReadonly: lazily(() => import('./SeatMapReadOnly'), 'SeatMapReadOnly'),
};

registerServiceCards({
  CardSeat: lazily(() => import('./CardSeat'), 'CardSeat'),
  SeatMapModal: lazily(() => import('./SeatMapModal'), 'SeatMapModal'),
});

/** Seat maps, to choose from and to look at. */
export const seatsFeature: Feature = { modules };
