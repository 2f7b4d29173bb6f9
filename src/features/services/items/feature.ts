import { fromTripScript } from '@/features/common/lazyScripts';
import type { ServiceCards } from '@/features/common/services/serviceCards';
import type { Feature } from '@/frame/registry';

const BaseAncillaries = fromTripScript('BaseAncillaries');

/** Baggage, meals, insurance and all other services but seats. */
export const itemsFeature = {
  modules: {
    BaseAncillarySystem: BaseAncillaries,
    ChooseLuggageSystem: BaseAncillaries,
    CheckInPriorityContentSystem: BaseAncillaries,
    AirportShuttleServiceContent: fromTripScript('BusModule'),
    MealListBookingSystem: fromTripScript('MealsModule'),
    LuggagesModule: fromTripScript('LuggagesModule'),
    PriorityChoice: fromTripScript('PriorityModule'),
    TravelInsuranceSystem: fromTripScript('InsuranceModule'),
  },
  serviceCards: {
    CardBaseAncillary: fromTripScript('CardBaseAncillary'),
    CardCheckIn: fromTripScript('CardCheckIn'),
    CardShuttleBus: fromTripScript('CardShuttleBus'),
    CardDish: fromTripScript('CardDish'),
    CardInsurance: fromTripScript('CardInsurance'),
  } satisfies ServiceCards,
} satisfies Feature;
