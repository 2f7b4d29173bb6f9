/*
 * Runs the boarding pass effects against a sandbox backend. A test makes bookings or an account in
 * the sandbox, dispatches an action, waits for the action that answers it, and then looks at the
 * check-in state, the dialog state or the requests that the sandbox has received. All tests share
 * one backend and its sandbox, and two helpers do the common work: one books and searches, the
 * other turns passes into a request for files. Scripted sandbox answers stand in for failures and
 * for records with gaps.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { strFromU8, unzipSync } from 'fflate';
import { expect, test } from 'vitest';
import { backendClients } from '@/core/backends/clients';
import type { BoardingPassTicket } from '@/core/records/boardingPasses';
import { passesIn } from '@/platform/wallet/passesIn';
import { codesInPdf } from '../../../sandbox/testCodes';
import { answerTo, isFailure } from '../effects';
import { configureServerless } from '../system/configureServerless';
import { actAs, connectTestBackend } from '../testBackend';
import {
  add_boarding_pass_to_wallet,
  add_boarding_pass_to_wallet_failed,
  download_pdf_files,
  type download_pdf_files_success,
  get_boarding_pass,
  searchBoardingPasses,
  send_email_pdf_files,
  sendMailTicket,
} from './actions';
import type { BoardingPassRequest } from './types';

const backend = await connectTestBackend();
const { sandbox } = backend;
/**
 * Dispatches and waits for the answering action, so the state can be read right after it. The
 * store is looked up on the backend at each call and not kept here.
 */
const ask = (action: UnknownAction) => answerTo(backend.store.dispatch(action));
const state = () => backend.store.getState().checkIn;
const hasDialog = () => backend.store.getState().modal.modal.status;

/**
 * Books, then searches with the locator and names that the sandbox made up for the booking, as a
 * traveller without an account would.
 */
async function passSearchOf(wish: Parameters<typeof sandbox.book>[0]): Promise<BoardingPassTicket[]> {
  const { locator, firstName, lastName } = sandbox.book(wish);
  const names = { passengerLastName: lastName, passengerFirstName: firstName };
  await ask(searchBoardingPasses({ reservationLocator: locator, ...names }));
  // The search works its result out from the passes already held, so passes of bookings from
  // earlier searches may be in the list too.
  return state().searchedBoardingPasses.filter(({ reservationLocator }) => reservationLocator === locator);
}

/**
 * All wishes are off unless a test turns them on; `wanted` is spread last and so wins over each
 * default.
 */
const requestFor = (
  tickets: readonly BoardingPassTicket[],
  wanted: Partial<BoardingPassRequest> = {},
): BoardingPassRequest => ({
  sendEmail: false,
  mergePdfs: false,
  returnPdfs: false,
  locale: 'en',
  passengers: tickets.map(({ passengerKey, passengerJourneyDetailKey, departureKey }) => ({
    passengerKey,
    passengerJourneyDetailKey,
    departureKey,
  })),
  ...wanted,
});

// Positions in `checkedIn` count from 1. The infant is fourth and not named there, yet has a pass,
// because it travels with the first adult; the third adult has none.
test('only who is checked in has a pass, and an infant doesn’t sit on the adult’s seat', async () => {
  const passes = await passSearchOf({
    route: 'DAD-SGN',
    passengers: ['adult', 'adult', 'adult', 'infant'],
    seats: true,
    checkedIn: [1, 2],
  });
  expect(passes.map(({ name }) => name)).toEqual(['Lan Tran', 'Nam Tran', 'Minh Tran']);
  const [adult, infant, other] = passes;
  // A real seat reads like 12-A, whereas a lone hyphen means no seat. The infant shares the
  // adult's passenger key, so only name and seat tell their passes apart.
  expect(adult).toMatchObject({ from: 'DAD', to: 'SGN', seat: expect.stringMatching(/^\d+-[A-K]$/) });
  expect(infant).toMatchObject({ seat: '-', key: adult?.key });
  expect(other?.seat).not.toBe(adult?.seat);
});

// First a pass whose code is only given at the desk, then scripted records with ever more missing.
test('a pass stays one without its code, and whatever else is missing takes none away', async () => {
  const atDesk = await passSearchOf({ passengers: ['adult', 'adult'], checkedIn: [1, 2], atDesk: [2] });
  expect(atDesk.map(({ BCBP }) => BCBP)).toEqual([expect.stringMatching(/^M1TRAN/), '']);

  const passengerJourneyDetail = { travelStatus: { checkedIn: true }, ancillaryPurchases: [{}] };
  // The code may stand in `extraData` or on the passenger itself. Mai has no journey detail at all
  // and still counts; only Nam, whose status says outright that he isn't checked in, is left out.
  const passengers = [
    { key: 'lan', extraData: { BCBP: 'M1' }, passengerJourneyDetail },
    { key: 'minh', extraData: null, passengerJourneyDetail },
    { key: 'mai', BCBP: 'M1' },
    { key: 'nam', passengerJourneyDetail: { travelStatus: { checkedIn: false } } },
  ];
  sandbox.answer({
    path: '/mobile/boardingPasses',
    times: 1,
    body: { data: [{ key: 'flight', passengers }] },
  });
  // The scripted records name no locator, so they get through the helper's filter only because the
  // reader is handed the one that was searched for.
  const bare = await passSearchOf({ checkedIn: [1] });
  expect(bare.map(({ passengerKey, BCBP, seat }) => [passengerKey, BCBP, seat])).toEqual([
    ['lan', 'M1', '-'],
    ['minh', '', '-'],
    ['mai', 'M1', '-'],
  ]);
});

test('a traveller’s passes come from both backends alike; a failure keeps those that are there', async () => {
  const { email } = await sandbox.account();
  actAs(email);
  sandbox.book({ route: 'DAD-SGN-DAD', checkedIn: [1], owner: email });
  sandbox.book({ route: 'DAD-HAN', checkedIn: [1], owner: 'somebody@marenne.example' });

  await ask(get_boarding_pass());
  const [pass, ...others] = state().ticketsUser;
  expect(pass).toMatchObject({
    from: 'DAD',
    to: 'SGN',
    BCBP: expect.stringMatching(/^M1TRAN/),
  });
  // Neither the way back, for which there is no pass, nor the booking of another owner may show
  // up.
  expect(others).toEqual([]);

  sandbox.answer({ path: '/mobile/boardingPasses', status: 500 });
  await ask(get_boarding_pass());
  // The whole pass is compared, its `readAt` included, so the failed call has left the old list in
  // place.
  expect(state()).toMatchObject({ ticketsUser: [pass] });
  expect(hasDialog()).toBe(false);

  configureServerless({ enabled: false, baseUrl: sandbox.url });
  await ask(get_boarding_pass());
  // With the serverless API off the other backend answers. Only the time of reading may differ, as
  // each reading stamps it anew.
  expect(state().ticketsUser).toEqual([{ ...pass, readAt: expect.any(Number) }]);
});

test('the printed codes are those of the passes', async () => {
  const passes = await passSearchOf({ route: 'DAD-SGN', passengers: ['adult', 'adult'], checkedIn: [1, 2] });
  // A function, as the same download runs twice: once answered, once refused.
  const download = () => ask(download_pdf_files(requestFor(passes, { returnPdfs: true, mergePdfs: true })));
  const { payload: files } = (await download()) as ReturnType<typeof download_pdf_files_success>;
  const codes = files.map((pdf) => codesInPdf(Buffer.from(pdf, 'base64')));
  // Merging gives one file that holds both codes, hence a list within a list.
  expect(codes).toEqual([passes.map(({ BCBP }) => BCBP)]);

  sandbox.answer({ path: '/boardingPasses', status: 500 });
  expect(isFailure(await download())).toBe(true);
  expect(hasDialog()).toBe(true);
});

test('an e-mail goes to the address that was typed', async () => {
  const [pass] = await passSearchOf({ checkedIn: [1] });
  if (!pass) throw new Error('Nobody is checked in');
  // The plus sign matters: left bare in a query it would be read as a space, and the mail would go
  // elsewhere.
  const email = 'lan+gate@marenne.example';
  await ask(send_email_pdf_files(requestFor([pass], { sendEmail: true, emailRecipient: email })));
  const { passengerKey: PassengerKey, departureKey, passengerJourneyDetailKey } = pass;
  await ask(sendMailTicket({ ReceiverEmail: email, PassengerKey, departureKey, passengerJourneyDetailKey }));
  // One request for each of the two ways to send, in the order of dispatch. The first carries the
  // address in its body, the second in its query.
  const [files, single] = sandbox.requests(/^\/boardingPasses$|emailBoardingPass/);
  expect(files).toMatchObject({ status: 200, body: { emailRecipient: email } });
  expect(single).toMatchObject({ status: 204, query: { email } });
  expect(backend.store.getState().modal.modal).toMatchObject({ status: true, icon: 'tick_complete' });
});

test('the wallet gets a link or a file with a pass for each traveller, and no dialog when there is none', async () => {
  const passes = await passSearchOf({ passengers: ['adult', 'infant'], checkedIn: [1] });
  // Asks for the adult alone; the infant's pass must come along all the same, as the codes below
  // show.
  const request = requestFor(passes.slice(0, 1));
  expect(await ask(add_boarding_pass_to_wallet(request))).toMatchObject({
    payload: {
      googlePayJWT: expect.stringMatching(/^[\w-]+\.[\w-]+\.$/),
      contentType: 'application/vnd.apple.pkpasses',
    },
  });

  // Goes past the store, because the success action carries either the link or the file, and here
  // the wallet takes the link.
  const { data } = await backendClients.velaApi.post('/boardingPasses', request);
  // biome-ignore lint/suspicious/noExplicitAny: the files as they are made
  const [{ data: base64, contentType }] = (data as any).passengersSpecificData[0].encodedApplePassData;
  // Each pass within the bundle is a zip archive of its own, with the code in its `pass.json`.
  const messages = passesIn({ base64, contentType }).map((file) => {
    const record = unzipSync(file)['pass.json'];
    return record && JSON.parse(strFromU8(record)).barcodes[0].message;
  });
  expect(messages).toEqual(passes.map(({ BCBP }) => BCBP));
  expect(passesIn({ base64, contentType: 'text/html' })).toEqual([]);

  // A 204 has no body. The effect then returns the failure itself, without an error being thrown.
  sandbox.answer({ path: '/boardingPasses', status: 204 });
  expect(await ask(add_boarding_pass_to_wallet(request))).toEqual(
    add_boarding_pass_to_wallet_failed('Boarding pass data not found'),
  );
  expect(hasDialog()).toBe(false);
});
