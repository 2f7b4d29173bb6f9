/*
 * Answers the boarding pass actions: it reads the passes of the signed-in traveller or of a
 * booking, and has passes mailed, made as PDF or prepared for the wallet. Each effect takes one
 * request action, calls a backend and returns the action that the reducers get; its last argument
 * turns a thrown error into the closing action, in some effects after telling the traveller. Lists
 * are stamped with their time of reading, and a search is merged with the passes already in the
 * state. PDF, wallet and one kind of mail share a single service call.
 */
import { now } from '@/core/backends/clock';
import { isOutOfReach, refusalOf } from '@/core/backends/failures';
import type { BoardingPassTicket, CheckInMessage, WalletPass } from '@/core/records/boardingPasses';
import { flightNumber } from '@/core/records/flights';
import { readPasses } from '@/core/records/readDepartures';
import { readRecords } from '@/core/records/reading';
import { anyText, givenText, isRecord, listOf, or, partial, record, type Shape } from '@/core/shapes';
import { wallet } from '@/platform/wallet/wallet';
import { onOwnRequest } from '../auth/ownRequest';
import { onRequest, tellAnd } from '../effects';
import { call, callForAnswer, getPatiently, path, query } from '../http';
import { tellMailSent } from '../mailSent';
import { sendMailComplete } from '../sharedActions';
import {
  add_boarding_pass_to_wallet,
  add_boarding_pass_to_wallet_failed,
  add_boarding_pass_to_wallet_success,
  download_pdf_files,
  download_pdf_files_failed,
  download_pdf_files_success,
  get_boarding_pass,
  get_boarding_pass_fail,
  get_boarding_pass_success,
  searchBoardingPasses,
  searchBoardingPassesFail,
  searchBoardingPassesSuccess,
  send_email_pdf_files,
  send_email_pdf_files_failed,
  send_email_pdf_files_success,
  sendMailTicket,
} from './actions';
import { afterLook } from './knownPasses';
import type { BoardingPassRequest, BoardingPassSearch } from './types';

/**
 * The name has no fallback, but a missing airline or flight falls back to an empty text, so a
 * message that only names its passenger is kept.
 */
const checkInMessage: Shape<CheckInMessage> = record({
  passengerName: anyText,
  airlineCode: or(anyText, ''),
  flightNumber: or(flightNumber, ''),
});

/** The backend's messages about single passengers, which stand in its answer or in a record there. */
export function listMessageOf(error: unknown): CheckInMessage[] | undefined {
  const { body } = refusalOf(error) ?? {};
  // Looks in the body, its `data` and its `error`, and joins what it finds. An error that isn't a
  // refusal has no body, so all three give nothing.
  const messages = [body, body?.data, body?.error].flatMap((said) =>
    isRecord(said) && Array.isArray(said.listMessage) ? readRecords(said.listMessage, checkInMessage) : [],
  );
  // An empty list becomes `undefined`, so callers need just one check for "no messages".
  return messages.length ? messages : undefined;
}

const PASSES = '/mobile/boardingPasses';

/**
 * The time of reading later decides which of two lists knows better, for instance about a gate.
 */
const readList = (answer: unknown, locator?: string) =>
  readPasses(answer, locator).map((pass) => ({ ...pass, readAt: now() }));

/**
 * Both backends' answers go through the same reader. A failure is only handed on as an action,
 * without a dialog.
 */
const loadOwn = onOwnRequest(
  get_boarding_pass,
  async () =>
    get_boarding_pass_success(
      await callForAnswer({
        sls: getPatiently(PASSES),
        api: getPatiently('/api/boardingPass'),
        read: readList,
      }),
    ),
  (error) => get_boarding_pass_fail(listMessageOf(error)),
);

const NOT_FOUND = 404;

/**
 * All passes of a booking, or `null` where the answer has nothing in their place. Only the serverless API knows the passes of
 * travellers who aren't signed in.
 */
const findPasses = ({ reservationLocator, passengerLastName, passengerFirstName }: BoardingPassSearch) =>
  callForAnswer({
    sls: getPatiently(PASSES, { reservationLocator, passengerLastName, passengerFirstName }),
    // An empty list is truthy and is read as "no passes"; only an answer without any content gives
    // `null`.
    read: (answer) => (answer ? readList(answer, reservationLocator) : null),
  }).catch((error: unknown) => {
    // A 404 counts as an empty answer, so the search asks once more after it too. Other errors go
    // on to the caller.
    if (refusalOf(error)?.status === NOT_FOUND) return null;
    throw error;
  });

const search = onRequest(
  searchBoardingPasses,
  async ({ payload }, { getState, dispatch }) => {
    // Called after the wait, so the state is read as it is then and not as it was when the search
    // began. `list` is `undefined` after a failure and `null` when both answers were empty.
    const after = (list?: BoardingPassTicket[] | null) =>
      searchBoardingPassesSuccess(afterLook(getState().checkIn.searchedBoardingPasses, payload, list));
    try {
      // Asked again after an empty answer: one slip of the backend shouldn't put passes in doubt.
      return after((await findPasses(payload)) ?? (await findPasses(payload)));
    } catch (error) {
      // The held passes are still brought up to date when the search fails. This success comes
      // first, and the error thrown after it ends the search with the failure action.
      dispatch(after());
      throw error;
    }
  },
  (error) => searchBoardingPassesFail(listMessageOf(error), isOutOfReach(error)),
);

/**
 * Success and failure both end in `sendMailComplete`, so that action doesn't tell whether the mail
 * went out; what the traveller is told does.
 */
const mailOne = onRequest(
  sendMailTicket,
  async ({ payload }) => {
    const { ReceiverEmail: email, PassengerKey, departureKey, passengerJourneyDetailKey } = payload;
    const pass = path`/mobile/boardingPasses/${departureKey}/passengers/${PassengerKey}/passengerJourneyDetail/${passengerJourneyDetailKey}`;
    // The serverless API wants the keys in the path and the address in the query; the other takes
    // the payload as it stands, which is why its fields keep their mixed spelling.
    await call({
      sls: (client) => client.post(`${pass}/emailBoardingPass${query({ email })}`),
      api: (client) => client.post('/api/checkin/sendMailBP', payload),
    });
    tellMailSent();
    return sendMailComplete();
  },
  tellAnd(() => sendMailComplete()),
);

/**
 * Any field may be absent, as the answer depends on what the request asked for; readers below fall
 * back to empty lists.
 */
const passFiles = partial({
  /** The files as Base64 texts. */
  pdfs: listOf(givenText),
  passengersSpecificData: listOf(
    partial({
      googlePayJWT: givenText,
      encodedApplePassData: listOf(partial({ data: givenText, contentType: anyText })),
    }),
  ),
});
type PassFiles = NonNullable<ReturnType<typeof passFiles>>;

/** Asks the service that makes passes as PDF, e-mail and wallet files; the request says which are wanted, and for whom. */
const requestFiles = (request: BoardingPassRequest) =>
  callForAnswer({ velaApi: (client) => client.post('/boardingPasses', request), read: passFiles });

const mailFiles = onRequest(
  send_email_pdf_files,
  async ({ payload }) => {
    // The answer isn't looked at: no error means that the mail is on its way.
    await requestFiles(payload);
    tellMailSent();
    return send_email_pdf_files_success();
  },
  tellAnd(send_email_pdf_files_failed),
);

/**
 * An answer without files is a success with an empty list, not a failure.
 */
const downloadFiles = onRequest(
  download_pdf_files,
  async ({ payload }) => download_pdf_files_success((await requestFiles(payload))?.pdfs ?? []),
  tellAnd(download_pdf_files_failed),
);

/**
 * Reads only the first passenger and the first file, which may itself bundle several passes.
 * Either the file or the link is handed over, whichever the wallet on this platform takes; it may
 * be `undefined` if the answer lacks it.
 */
function walletPassOf({ passengersSpecificData }: PassFiles): WalletPass {
  const [passenger] = passengersSpecificData ?? [];
  const [file] = passenger?.encodedApplePassData ?? [];
  const contentType = file?.contentType;
  return wallet.takes === 'file'
    ? { appleBoardingPassBase64: file?.data, contentType }
    : { googlePayJWT: passenger?.googlePayJWT, contentType };
}

const loadForWallet = onRequest(
  add_boarding_pass_to_wallet,
  async ({ payload }) => {
    const answer = await requestFiles(payload);
    // No answer at all is a failure here, though nothing was thrown. Errors reach the same action
    // through the last argument, without a dialog.
    return answer
      ? add_boarding_pass_to_wallet_success(walletPassOf(answer))
      : add_boarding_pass_to_wallet_failed('Boarding pass data not found');
  },
  add_boarding_pass_to_wallet_failed,
);

export const boardingPassEffects = [loadOwn, search, mailOne, mailFiles, downloadFiles, loadForWallet];
