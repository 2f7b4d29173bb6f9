import type { ComponentType } from 'react';
import { lazily } from '@/app/lazily';
import type { Feature } from '@/app/registry';
import { registerServiceCards } from '@/features/common/services/serviceCards';

const road = () => import('@/bookingRoad');

const BaseAncillaries = lazily(road, 'BaseAncillaries');

// biome-ignore lint/suspicious/noExplicitAny: each gets its properties from the card whose page it stands on
const modules: Record<string, ComponentType<any>> = {
  BaseAncillarySystem: BaseAncillaries,
  ChooseLuggageSystem: BaseAncillaries,
  CheckInPriorityContentSystem: BaseAncillaries,
  AirportShuttleServiceContent: lazily(road, 'BusModule'),
  MealListBookingSystem: lazily(road, 'MealsModule'),
  LuggagesModule: lazily(() => import('./LuggagesModule'), 'LuggagesModule'),
  PriorityChoice: lazily(() => import('./PriorityModule'), 'PriorityModule'),
  TravelInsuranceSystem: lazily(road, 'InsuranceModule'),
};

registerServiceCards({
  CardBaseAncillary: lazily(road, 'CardBaseAncillary'),
  CardCheckIn: lazily(() => import('./CardCheckIn'), 'CardCheckIn'),
  CardShuttleBus: lazily(() => import('./CardShuttleBus'), 'CardShuttleBus'),
  CardDish: lazily(road, 'CardDish'),
  CardInsurance: lazily(road, 'CardInsurance'),
});

/** Baggage, meals, insurance and all other services but seats. */
export const itemsFeature: Feature = { modules };
