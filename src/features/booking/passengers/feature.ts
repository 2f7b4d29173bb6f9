import type { Feature } from '@/app/registry';
import { onBookingRoad } from '@/features/common/onBookingRoad';

/** Who flies. */
export const passengersFeature: Feature = {
  modules: {
    CustomerInformationBookingSystem: onBookingRoad('PassengerFormList'),
    SendBookingCode: onBookingRoad('SendBookingCode'),
  },
};
