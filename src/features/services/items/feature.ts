import type { Feature } from '@/app/registry';
import { onBookingRoad } from '@/features/common/onBookingRoad';
import { registerServiceCards } from '@/features/common/services/serviceCards';

const BaseAncillaries = onBookingRoad('BaseAncillaries');

registerServiceCards({
  CardBaseAncillary: onBookingRoad('CardBaseAncillary'),
  CardCheckIn: onBookingRoad('CardCheckIn'),
  CardShuttleBus: onBookingRoad('CardShuttleBus'),
  CardDish: onBookingRoad('CardDish'),
  CardInsurance: onBookingRoad('CardInsurance'),
});

/** Baggage, meals, insurance and all other services but seats. */
export const itemsFeature: Feature = {
  modules: {
    BaseAncillarySystem: BaseAncillaries,
    ChooseLuggageSystem: BaseAncillaries,
    CheckInPriorityContentSystem: BaseAncillaries,
    AirportShuttleServiceContent: onBookingRoad('BusModule'),
    MealListBookingSystem: onBookingRoad('MealsModule'),
    LuggagesModule: onBookingRoad('LuggagesModule'),
    PriorityChoice: onBookingRoad('PriorityModule'),
    TravelInsuranceSystem: onBookingRoad('InsuranceModule'),
  },
};
