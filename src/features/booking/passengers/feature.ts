import { lazily } from '@/app/lazily';
import type { Feature } from '@/app/registry';

/** Who flies. */
export const passengersFeature: Feature = {
  modules: {
    CustomerInformationBookingSystem: lazily(() => import('./PassengerFormList'), 'PassengerFormList'),
    SendBookingCode: lazily(() => import('./SendBookingCode'), 'SendBookingCode'),
  },
};
