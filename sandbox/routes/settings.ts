/*
 * Answers lookups of settings and of service requests from two constant tables, so nothing here
 * reads or changes the state of a sandbox. Both routes for settings take the `descriptorFilter` of
 * the query to the same table, but one answers through `data` and the other through `whole`. Every
 * setting is text, numbers included, which is why the check-in window goes through `String`.
 */
import { checkInWindow } from '../flights/deadlines';
import { data, type Router, whole } from '../http';
import { inLanguage, type Text } from '../texts/text';

/** The settings of the reservation system, by descriptor. */
const settings: Record<string, string> = {
  ReservationsApisCheckInEnabled: 'Y',
  ReservationsSelfCheckinCloseThreshold: String(checkInWindow.closes),
  ReservationsSelfCheckInPreDepartureThreshold: String(checkInWindow.opens),
  ReservationsPassengerTypeCodesEnabled: 'Y',
  ReservationsTravelOptionsIncludeSoldOutFlights: 'Y',
  ReservationsBoardingPassGateTime: '40',
};

/** Help that travellers can ask for, by its code in the reservation system. */
const serviceRequests: Record<string, Text> = {
  WCHR: ['Wheelchair to the aircraft door', 'Xe lăn đến cửa máy bay'],
  WCHS: ['Wheelchair up and down the steps', 'Xe lăn và hỗ trợ lên xuống cầu thang'],
  WCHC: ['Wheelchair to the seat', 'Xe lăn đến tận ghế'],
  BLND: ['Help for a blind passenger', 'Hỗ trợ hành khách khiếm thị'],
  DEAF: ['Help for a deaf passenger', 'Hỗ trợ hành khách khiếm thính'],
  UMNR: ['Child travelling alone', 'Trẻ em đi một mình'],
  PETC: ['Pet in the cabin', 'Thú cưng trong khoang'],
};

export function registerSettingRoutes(router: Router): void {
  router.get('/mobile/settings', ({ query }) => {
    const descriptor = query.descriptorFilter ?? '';
    const value = settings[descriptor];
    // An unknown descriptor goes through `data` just like a value, so a caller has to look for
    // `error` in the body.
    return data(value === undefined ? { error: `Unknown descriptor ${descriptor}` } : { value });
  });

  // The older backend answers a list, without an envelope.
  router.get('/api/setting', ({ query }) => {
    const value = settings[query.descriptorFilter ?? ''];
    // Here an unknown descriptor gives an empty list, not an error.
    return whole(value === undefined ? [] : [{ value }]);
  });

  router.get('/api/businessRules', () => whole({ VelaBoardingPassServiceEnabled: true }));

  // Entries keep the order of the table, and WCHR gets the key `ssr-wchr`.
  router.get('/restv1/serviceRequests', ({ language }) =>
    whole(
      Object.entries(serviceRequests).map(([code, text]) => ({
        key: `ssr-${code.toLowerCase()}`,
        code,
        description: inLanguage(text, language),
      })),
    ),
  );
}
