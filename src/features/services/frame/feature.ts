import type { ComponentType } from 'react';
import { lazily } from '@/app/lazily';
import type { Feature } from '@/app/registry';

// biome-ignore lint/suspicious/noExplicitAny: the tab bar gets its properties from the card whose page it stands on
const modules: Record<string, ComponentType<any>> = {
  ServiceListBooking: lazily(() => import('./ServiceModules'), 'ServiceModules'),
  TabService: lazily(() => import('./TabService'), 'TabService'),
  ChooseMoreServices: lazily(() => import('./ServiceRemain'), 'ServiceRemain'),
  CanopoModule: lazily(() => import('./Canopo'), 'Canopo'),
};

/** Seats, bags, meals and whatever else goes with a flight. */
export const servicesFeature: Feature = {
  screens: { ScreenService: lazily(() => import('./ScreenService'), 'ScreenService') },
  modules,
};
