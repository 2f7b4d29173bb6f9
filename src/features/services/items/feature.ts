import type { ComponentType } from 'react';
import { lazily } from '@/app/lazily';
import type { Feature } from '@/app/registry';
import { registerServiceCards } from '../frame/serviceCards';

const BaseAncillaries = lazily(() => import('./BaseAncillaries'), 'BaseAncillaries');

// biome-ignore lint/suspicious/noExplicitAny: each gets its properties from the card whose page it stands on
const modules: Record<string, ComponentType<any>> = {
  BaseAncillarySystem: BaseAncillaries,
  ChooseLuggageSystem: BaseAncillaries,
  CheckInPriorityContentSystem: BaseAncillaries,
  AirportShuttleServiceContent: lazily(() => import('./BusModule'), 'BusModule'),
  MealListBookingSystem: lazily(() => import('./MealsModule'), 'MealsModule'),
  TravelInsuranceSystem: lazily(() => import('./InsuranceModule'), 'InsuranceModule'),
};

registerServiceCards({
  CardBaseAncillary: lazily(() => import('./CardBaseAncillary'), 'CardBaseAncillary'),
  CardDish: lazily(() => import('./CardDish'), 'CardDish'),
  CardInsurance: lazily(() => import('./CardInsurance'), 'CardInsurance'),
});

/** Baggage, meals, insurance and all other services but seats. */
export const itemsFeature: Feature = { modules };
