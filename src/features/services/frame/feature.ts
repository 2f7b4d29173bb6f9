import type { ComponentType } from 'react';
import { lazily } from '@/app/lazily';
import type { Feature } from '@/app/registry';

const road = () => import('@/bookingRoad');

// biome-ignore lint/suspicious/noExplicitAny: the tab bar gets its properties from the card whose page it stands on
const modules: Record<string, ComponentType<any>> = {
  ServiceListBooking: lazily(road, 'ServiceModules'),
  TabService: lazily(road, 'TabService'),
  ChooseMoreServices: lazily(road, 'ServiceRemain'),
  CanopoModule: lazily(road, 'Canopo'),
};

/** Seats, bags, meals and whatever else goes with a flight. */
export const servicesFeature: Feature = {
  screens: { ScreenService: lazily(road, 'ScreenService') },
  modules,
};
