/*
 * Lists boarding passes and hands them out as files or wallet data, for the newer and the older
 * backend. The routes find passes in two ways: through bookings, which gives whole departures, or
 * through `findPasses` with the keys the app sends. The older routes reuse the same lookups and
 * change only the shape of the fields.
 */
import { signedIn } from '../accounts/session';
import { ownBookings } from '../accounts/trips';
import { departuresFor, departuresWithPasses, findPasses, type PassKeys } from '../checkIn/boardingPasses';
import { olderDepartureRecord } from '../checkIn/departures';
import { passPdf } from '../checkIn/passPdf';
import { walletData } from '../checkIn/walletPass';
import { data, done, fieldsOf, type Router, refuse, type SandboxRequest, whole } from '../http';
import { known } from '../refusal';
import { findReservation } from '../reservations/reservation';
import type { SandboxState } from '../state';

interface FilesRequest {
  sendEmail: boolean;
  emailRecipient: string;
  mergePdfs: boolean;
  returnPdfs: boolean;
  locale: string;
  passengers: readonly PassKeys[];
}

/** Boarding passes: those of a traveller or of a booking, and each as a file, by e-mail and for wallets. */
export function registerBoardingPassRoutes(router: Router, state: SandboxState): void {
  /** The departures of the asker's own bookings; a flight that has landed is on the list no more. */
  function ownDepartures(request: SandboxRequest) {
    const own = ownBookings(state, signedIn(request, state));
    const flights = own.flatMap(({ fares }) => fares.flatMap(({ itinerary }) => itinerary));
    // Goes by single flights: of a journey with a stop, the first flight drops out on landing
    // while the second stays.
    const landed = flights.filter(({ arrival }) => arrival <= Date.now()).map(({ key }) => key);
    return departuresWithPasses(own).filter(({ key }) => !landed.includes(key));
  }

  router.get('/mobile/boardingPasses', (request) => {
    const { reservationLocator, passengerFirstName: first, passengerLastName: last } = request.query;
    // Without a locator the asker must be signed in and gets the passes of all own bookings. With
    // one, the names in the query serve to find the booking and to choose among its passengers.
    if (reservationLocator === undefined) return data(ownDepartures(request));
    const name = { first, last };
    return data(departuresFor(known(findReservation(state, reservationLocator, name)), name));
  });
  router.get('/api/boardingPass', (request) => data(ownDepartures(request).map(olderDepartureRecord)));

  // No mail is written here. The answer is success when there is a pass for the keys and an
  // address to send it to.
  const mailed = (keys: PassKeys, email: string | undefined) =>
    findPasses(state, keys).length && email ? done() : refuse(404, 'There is no such boarding pass.');
  router.post(
    '/mobile/boardingPasses/:departure/passengers/:passenger/passengerJourneyDetail/:detail/emailBoardingPass',
    ({ params, query }) => mailed({ passengerJourneyDetailKey: params.detail }, query.email),
  );
  router.post('/api/checkin/sendMailBP', (request) => {
    const { ReceiverEmail, passengerJourneyDetailKey } = fieldsOf(request);
    return mailed({ passengerJourneyDetailKey }, ReceiverEmail);
  });

  router.post('/boardingPasses', async (request) => {
    const wanted = fieldsOf<FilesRequest>(request);
    const { locale = 'en', passengers = [] } = wanted;
    // Stays grouped by passenger, because the wallet data is made for each one, and one passenger
    // without a pass is enough to refuse the whole request.
    const byPassenger = passengers.map((keys) => findPasses(state, keys));
    const passes = byPassenger.flat();
    if (!passes.length || byPassenger.some(({ length }) => !length))
      return refuse(404, 'There is no such boarding pass.');
    if (wanted.sendEmail && !wanted.emailRecipient) return refuse(400, 'Where shall the e-mail go?');
    // Each inner list becomes one PDF: three passes make one file of three when merged, otherwise
    // three files of one.
    const files = wanted.mergePdfs ? [passes] : passes.map((pass) => [pass]);
    // Is false when no PDFs are wanted. Spreading that adds nothing, so the answer then has no
    // `pdfs` field.
    const pdfs = wanted.returnPdfs && (await Promise.all(files.map((file) => passPdf(file, locale))));
    return whole({
      ...(pdfs && { pdfs: pdfs.map((pdf) => pdf.toString('base64')) }),
      passengersSpecificData: byPassenger.map(walletData),
    });
  });
}
