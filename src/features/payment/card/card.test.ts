import { expect, test } from 'vitest';
import { main } from '@/core/device';
import { challengePage, deviceDataPage } from './bankPages';
import { billingFrom } from './billingSource';
import { getStepUpIFrameDimension } from './cybersource';
import { decide } from './enrollmentDecision';
import { findAppropriateInitialPaymentMethod } from './initialPaymentMethod';
import { proofOf, readResult } from './stepUpResult';

/**
 * As wide as size "02", so in the first case below it is the height, 400 against 844, that tells
 * the two apart.
 */
const screen = { width: 390, height: 844 };

// The last two cases decode well and fail in JSON.parse, whose error is caught and answered with
// the whole screen.
test.each([
  ['a known size', btoa('{"challengeWindowSize":"02"}'), { width: 390, height: 400 }],
  ['no size', btoa('{}'), screen],
  ['a request that can’t be read', btoa('two by three'), screen],
  ['an empty request', '', screen],
])('the bank’s frame with %s', (_, pareq, size) => {
  expect(getStepUpIFrameDimension(pareq, screen)).toEqual(size);
});

test('without a request that can be decoded there is no bank’s frame', () => {
  // Both throw before the JSON is parsed, outside the try that would turn an error into the whole
  // screen.
  expect(() => getStepUpIFrameDimension(undefined, screen)).toThrow();
  expect(() => getStepUpIFrameDimension('not base64!', screen)).toThrow();
});

test('a change that costs nothing is booked with the card that paid before, or with the first on offer', () => {
  const method = (identifier: string, creditCard: boolean) => ({
    key: identifier,
    identifier,
    description: identifier,
    type: { creditCard },
  });
  // VO comes first but is no credit card, so a fallback that skipped the filter would show up as
  // 'VO'.
  const methods = [method('VO', false), method('VI', true), method('MC', true)];
  const methodAfter = (...paid: string[]) =>
    findAppropriateInitialPaymentMethod(methods, {
      paymentTransactions: paid.map((identifier) => ({
        paymentMethod: method(identifier, true),
        currencyAmounts: [],
      })),
    })?.identifier;
  // VO is passed over among the earlier payments and MC is found; AX matches nothing on offer, so
  // the first card, VI, is taken.
  expect([methodAfter('VO', 'MC'), methodAfter('AX')]).toEqual(['MC', 'VI']);
});

const SUCCESSFUL = 'AUTHENTICATION_SUCCESSFUL';

// The mixed rows pin the order of the checks: enrolment 'N' refuses in spite of a 'Y' from the
// check, while 'B' pays even beside an 'N' or 'U'.
test.each([
  [SUCCESSFUL, { veresEnrolled: 'Y', paresStatus: 'Y' }, 'pay'],
  [SUCCESSFUL, { veresEnrolled: 'B' }, 'pay'],
  [SUCCESSFUL, { veresEnrolled: 'B', paresStatus: 'N' }, 'pay'],
  [SUCCESSFUL, { veresEnrolled: 'B', paresStatus: 'U' }, 'pay'],
  [SUCCESSFUL, { veresEnrolled: 'Y', paresStatus: 'U' }, 'refuse'],
  [SUCCESSFUL, { veresEnrolled: 'N', paresStatus: 'Y' }, 'refuse'],
  [SUCCESSFUL, { veresEnrolled: 'Y' }, 'refuse'],
  ['PENDING_AUTHENTICATION', {}, 'challenge'],
  ['AUTHENTICATION_FAILED', {}, 'refuse'],
  ['SOMETHING_NEW', { paresStatus: 'Y' }, 'refuse'],
])('an answer %s with %j leads to: %s', (status, consumerAuthenticationInformation, next) => {
  expect(decide({ status, consumerAuthenticationInformation }).next).toBe(next);
});

test('only the result page counts, and only a recognised holder is a proof', () => {
  // The extra "/x/" shows that the last part of the path decides, wherever the page is hosted.
  const result = (query: string) => readResult(`https://air.example/x/payer-authentication-result?${query}`);
  expect(readResult('https://air.example/other?status=AUTHENTICATION_SUCCESSFUL')).toBe('ignored');
  expect(readResult('hello')).toBe('ignored');
  expect(result('status=LATER')).toBe('unknown');

  const proof = (query: string) => {
    const outcome = result(query);
    return typeof outcome === 'object' ? proofOf(outcome) : undefined;
  };
  // The encoded %2B arrives as "+" straight from the address, with no blank left to put right.
  expect(proof(`status=${SUCCESSFUL}&paresStatus=Y&cavv=a%2Bb&eci=05`)).toMatchObject({
    cavv: 'a+b',
    eci: '05',
  });
  // Some banks leave the signs of a proof as they are.
  expect(proof(`status=${SUCCESSFUL}&paresStatus=Y&xid=a+/b==&cavv=+c&ucaf=d+`)).toMatchObject({
    ...{ xid: 'a+/b==', cavv: '+c', ucaf: 'd+' },
  });
  // A successful status with a cavv is still no proof while paresStatus says 'N'.
  expect(proof(`status=${SUCCESSFUL}&paresStatus=N&cavv=a`)).toBeUndefined();
  expect(proof('status=AUTHENTICATION_FAILED')).toBeUndefined();
});

test('what the bank says of the holder reaches the payment whole, whether it has asked them or not', () => {
  // The empty cavv has to survive as '', since a value that was sent empty differs from one that
  // is absent.
  const said = { xid: 'x', cavv: '', ucaf: 'u', eci: '02', collectionIndicator: '2', indicator: 'spa' };
  const query = new URLSearchParams({ ...said, status: SUCCESSFUL, paresStatus: 'Y' });
  const asked = readResult(`https://air.example/payer-authentication-result?${query}`);
  expect(asked).toMatchObject(said);

  const consumerAuthenticationInformation = {
    ...{ xid: 'x', cavv: '', ucafAuthenticationData: 'u', eciRaw: '02', paresStatus: 'Y' },
    ...{ ucafCollectionIndicator: '2', ecommerceIndicator: 'spa' },
  };
  // toEqual also fails on an additional defined field, so paresStatus must not slip into the
  // authentication.
  expect(decide({ status: SUCCESSFUL, consumerAuthenticationInformation })).toEqual({
    next: 'pay',
    authentication: said,
  });
});

test('values of the answer can’t add anything to the pages that are made with them', () => {
  // Unescaped, the leading quote and bracket would end the value attribute and its tag, and the
  // rest would become markup.
  const token = '"><script>steal()</script>';
  for (const page of [
    deviceDataPage('https://bank.example/x', token),
    challengePage('https://bank.example/x', token, screen),
  ]) {
    // The pages carry a script of their own, so the search is for this one's beginning and not for
    // any script tag.
    expect(page).not.toContain('<script>steal');
  }
});

test('the bank’s answer comes from the present backend, too', () => {
  const { baseServerlessUrl } = main;
  // The page reads the address while it is being built, so the change has to surround that call;
  // it is undone before the expectations, which may throw.
  main.baseServerlessUrl = 'https://moved.example/api';
  const page = challengePage('https://bank.example/x', 'token', screen);
  main.baseServerlessUrl = baseServerlessUrl;
  const [, origins] = /data-origins="([^"]*)"/.exec(page) ?? [];
  // The first origin is worked out from main but comes from SETTING, so the test relies on both
  // starting with the same one. The path "/api" is dropped.
  expect(origins?.split(' ')).toEqual([new URL(baseServerlessUrl).origin, 'https://moved.example']);
});

test('whoever looks at the device may say so by a text or a record, but nobody else', () => {
  const page = challengePage('https://bank.example/x', 'token', screen);
  const [script = ''] = page.match(/(?<=<script>).*(?=<\/script>)/s) ?? [];
  const listeners: Record<string, (event: object) => void> = {};
  const told: unknown[] = [];
  // The parameter names take the place of the globals that the script uses. Its load listener is
  // stored but not called, so the document needs no more than getElementById.
  new Function('document', 'addEventListener', 'ReactNativeWebView', script)(
    { getElementById: () => ({ dataset: { origins: 'https://a.example https://b.example' } }) },
    (type: string, listener: (event: object) => void) => {
      listeners[type] = listener;
    },
    { postMessage: (data: unknown) => told.push(data) },
  );
  // The record is passed on as JSON and the empty text is dropped, which leaves two messages out
  // of three.
  for (const data of ['done', { Status: true }, ''])
    listeners.message?.({ origin: 'https://b.example', data });
  // Origins are compared whole, so one that merely begins like an allowed one is turned away.
  listeners.message?.({ origin: 'https://b.example.evil.example', data: 'done' });
  expect(told).toEqual(['done', '{"Status":true}']);
});

test('the country of the bill is that of the address; a nationality only stands in for it', () => {
  const [vietnam, spain] = [
    { code: 'VNM', name: 'Vietnam' },
    { code: 'ESP', name: 'Spain' },
  ];
  const countryOf = (...given: Parameters<typeof billingFrom>) => billingFrom(...given).nationality?.code;
  expect(countryOf({ nationality: vietnam })).toBe('VNM');
  // The profile's country outranks the passenger's nationality, which is the last candidate.
  expect(countryOf({ nationality: vietnam }, { userCountry: spain, addressLine: 'Calle Mayor 1' })).toBe(
    'ESP',
  );
});
