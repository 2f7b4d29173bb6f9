import { lazily } from '@/app/lazily';
import type { Feature } from '@/app/registry';
import { registerServiceCards } from '@/features/common/services/serviceCards';

const road = () => import('@/bookingRoad');

const BaseAncillaries = lazily(road, 'BaseAncillaries');

registerServiceCards({
  CardBaseAncillary: lazily(road, 'CardBaseAncillary'),
  CardCheckIn: lazily(road, 'CardCheckIn'),
  CardShuttleBus: lazily(road, 'CardShuttleBus'),
  CardDish: lazily(road, 'CardDish'),
  CardInsurance: lazily(road, 'CardInsurance'),
});

/** Baggage, meals, insurance and all other services but seats. */
export const itemsFeature: Feature = {
  modules: {
    BaseAncillarySystem: BaseAncillaries,
    ChooseLuggageSystem: BaseAncillaries,
    CheckInPriorityContentSystem: BaseAncillaries,
    AirportShuttleServiceContent: lazily(road, 'BusModule'),
    MealListBookingSystem: lazily(road, 'MealsModule'),
    LuggagesModule: lazily(road, 'LuggagesModule'),
    PriorityChoice: lazily(road, 'PriorityModule'),
    TravelInsuranceSystem: lazily(road, 'InsuranceModule'),
  },
};
