import { App } from '@/app/core/constants/app';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import { BookingType } from '@/app/core/trips';
import { useAppStore } from '@/state/hooks';
import { useAsk } from '@/state/useAsk';
import { askForOffers, holdsOffersOfFares } from './serviceOffers';

/** Loads what can be bought for the chosen flights and moves on once all of it is there. */
export function useServiceOffers(navigation: AnyNavigation): () => Promise<void> {
  const { getState } = useAppStore();
  const ask = useAsk();

  return async () => {
    // A load clears what was chosen. Whoever only looked back, or corrected a name, keeps seats and bags.
    if (!holdsOffersOfFares(getState())) {
      const answers = await ask(...askForOffers(getState()));
      if (!answers.length || !holdsOffersOfFares(getState())) return;
    }
    if (getState().booking.type === BookingType.MultiCity) {
      NavigationService.navigate('ServiceBooking', { pageName: 'MultiCityBookingAncillaries' }, navigation);
      return;
    }
    const skipsServices = App.configsSeatAndAncillaryServicesStep.enabled === false;
    NavigationService.navigate(skipsServices ? 'Payment' : 'ServiceBooking', undefined, navigation);
  };
}
