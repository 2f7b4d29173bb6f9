import { lazily } from '@/app/lazily';
import type { Feature } from '@/app/registry';

const road = () => import('@/bookingRoad');

/** Who flies. */
export const passengersFeature: Feature = {
  modules: {
    CustomerInformationBookingSystem: lazily(road, 'PassengerFormList'),
    SendBookingCode: lazily(road, 'SendBookingCode'),
  },
};
