import type { Feature } from '@/app/registry';
import { fromTripScript } from '@/features/common/lazyScripts';

/** The travellers' forms of a booking. */
export const passengersFeature = {
  modules: {
    CustomerInformationBookingSystem: fromTripScript('PassengerFormList'),
    SendBookingCode: fromTripScript('SendBookingCode'),
  },
} satisfies Feature;
