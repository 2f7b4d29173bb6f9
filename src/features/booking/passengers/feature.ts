import { fromTripScript } from '@/features/common/lazyScripts';
import type { Feature } from '@/frame/registry';

/** The travellers' forms of a booking. */
export const passengersFeature = {
  modules: {
    CustomerInformationBookingSystem: fromTripScript('PassengerFormList'),
    SendBookingCode: fromTripScript('SendBookingCode'),
  },
} satisfies Feature;
