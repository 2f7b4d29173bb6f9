import { delay } from 'es-toolkit';
import { Platform } from 'react-native';
import { NavigationService } from '@/app/core/navigation';

/** A browser takes its time to leave a page, and counts as one step what happens meanwhile. */
const LEAVING_MS = Platform.OS === 'web' ? 150 : 0;

/**
 * From the profiles to the payment, through the steps of every other booking: so that the way back leads through
 * them, with all that was filled in.
 */
export async function openPayment({ isRoundTrip }: { isRoundTrip: boolean }): Promise<void> {
  NavigationService.goBack();
  await delay(LEAVING_MS);
  NavigationService.openAnew('Booking');
  await delay(0);
  const steps = [...(isRoundTrip ? ['FlightArrival'] : []), 'PassengerInfo', 'ServiceBooking'];
  for (const step of steps) {
    NavigationService.open(step);
    // One entry in the browser's history for each.
    await delay(0);
  }
  NavigationService.navigate('Payment');
}
