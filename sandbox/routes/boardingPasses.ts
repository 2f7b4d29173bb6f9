import { signedIn } from '../accounts/session';
import { ownBookings } from '../accounts/trips';
import { departuresWithPasses, findPasses, type PassKeys } from '../checkIn/boardingPasses';
import { olderDepartureRecord } from '../checkIn/departures';
import { passPdf } from '../checkIn/passPdf';
import { walletData } from '../checkIn/walletPass';
import { data, done, type Router, refuse, type SandboxRequest, whole } from '../http';
import { findReservation } from '../reservations/reservation';
import type { SandboxState } from '../state';
import { notFound, refusing } from './refusing';

interface FilesRequest {
  sendEmail?: boolean;
  emailRecipient?: string;
  mergePdfs?: boolean;
  returnPdfs?: boolean;
  locale?: string;
  passengers?: readonly PassKeys[];
}

/** Boarding passes: those of a traveller or of a booking, and each as a file, by e-mail and for wallets. */
export function registerBoardingPassRoutes(router: Router, state: SandboxState): void {
  const ownDepartures = (request: SandboxRequest) =>
    departuresWithPasses(ownBookings(state, signedIn(request, state)));

  router.get(
    '/mobile/boardingPasses',
    refusing((request) => {
      const { reservationLocator, passengerFirstName: first, passengerLastName: last } = request.query;
      if (reservationLocator === undefined) return data(ownDepartures(request));
      const reservation = findReservation(state, reservationLocator, { first, last });
      return reservation ? data(departuresWithPasses([reservation])) : notFound();
    }),
  );
  router.get(
    '/api/boardingPass',
    refusing((request) => data(ownDepartures(request).map(olderDepartureRecord))),
  );

  const mailed = (keys: PassKeys, email: string | undefined) =>
    findPasses(state, keys).length && email ? done() : refuse(404, 'There is no such boarding pass.');
  router.post(
    '/mobile/boardingPasses/:departure/passengers/:passenger/passengerJourneyDetail/:detail/emailBoardingPass',
    ({ params, query }) => mailed({ passengerJourneyDetailKey: params.detail }, query.email),
  );
  router.post('/api/checkin/sendMailBP', ({ body }) => {
    const { ReceiverEmail, ...keys } = (body ?? {}) as PassKeys & { ReceiverEmail?: string };
    return mailed(keys, ReceiverEmail);
  });

  router.post('/boardingPasses', async ({ body }) => {
    const wanted = (body ?? {}) as FilesRequest;
    const { locale = 'en', passengers = [] } = wanted;
    const byPassenger = passengers.map((keys) => findPasses(state, keys));
    const passes = byPassenger.flat();
    if (!passes.length || byPassenger.some(({ length }) => !length))
      return refuse(404, 'There is no such boarding pass.');
    if (wanted.sendEmail && !wanted.emailRecipient) return refuse(400, 'Where shall the e-mail go?');
    const files = wanted.mergePdfs ? [passes] : passes.map((pass) => [pass]);
    const pdfs = wanted.returnPdfs && (await Promise.all(files.map((file) => passPdf(file, locale))));
    return whole({
      ...(pdfs && { pdfs: pdfs.map((pdf) => pdf.toString('base64')) }),
      passengersSpecificData: byPassenger.map(walletData),
    });
  });
}
