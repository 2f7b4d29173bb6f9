import { checkInWindow } from '../checkIn/checkIn';
import { data, type Router, whole } from '../http';

/** What the reservation system is set to, by descriptor. */
const settings: Record<string, string> = {
  ReservationsApisCheckInEnabled: 'Y',
  ReservationsSelfCheckinCloseThreshold: String(checkInWindow.closes),
  ReservationsSelfCheckInPreDepartureThreshold: String(checkInWindow.opens),
  ReservationsPassengerTypeCodesEnabled: 'Y',
  ReservationsTravelOptionsIncludeSoldOutFlights: 'Y',
  ReservationsBoardingPassGateTime: '40',
};

export function registerSettingRoutes(router: Router): void {
  router.get('/mobile/settings', ({ query }) => {
    const descriptor = query.descriptorFilter ?? '';
    const value = settings[descriptor];
    return data(value === undefined ? { error: `Unknown descriptor ${descriptor}` } : { value });
  });

  router.get('/api/businessRules', () => whole({ VelaBoardingPassServiceEnabled: true }));

  router.get('/restv1/serviceRequests', () =>
    whole([
      { key: 'ssr-wchr', code: 'WCHR', description: 'Wheelchair to the aircraft door' },
      { key: 'ssr-wchs', code: 'WCHS', description: 'Wheelchair up and down the steps' },
      { key: 'ssr-wchc', code: 'WCHC', description: 'Wheelchair to the seat' },
      { key: 'ssr-blnd', code: 'BLND', description: 'Help for a blind passenger' },
      { key: 'ssr-deaf', code: 'DEAF', description: 'Help for a deaf passenger' },
      { key: 'ssr-umnr', code: 'UMNR', description: 'Child travelling alone' },
      { key: 'ssr-petc', code: 'PETC', description: 'Pet in the cabin' },
    ]),
  );
}
