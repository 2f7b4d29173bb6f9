import type { Feature } from '@/app/registry';
import { fromTripScript } from '@/features/common/lazyScripts';

/** Who flies. */
export const passengersFeature: Feature = {
  modules: {
    CustomerInformationBookingSystem: fromTripScript('PassengerFormList'),
    SendBookingCode: fromTripScript('SendBookingCode'),
  },
};
