/*
 * Checks how the sandbox answers requests while its airline is strict. Each row of the table sends
 * one request through a shared client and names the fault expected in the answer, or none where
 * the request should pass.
 */
import { expect, test } from 'vitest';
import { connect } from '../testClient';

const client = connect();
/**
 * Holds the four members that the contract requires for this search, plus the optional
 * passengerCounts, so one more key is enough to be refused.
 */
const search =
  'cityPair=DAD-SGN&departure=2032-05-10&daysAfterDeparture=5&cabinClass=Y&passengerCounts=ADT:1';

const contact = { personalContactInformation: { email: 'mai@example.com', language: { code: 'en' } } };
/**
 * The empty passport is needed: the contract lets its number be missing, but not the passport
 * itself.
 */
const newcomer = {
  locale: 'en',
  userLogonName: 'mai@example.com',
  password: 'Coast2026!',
  reservationProfile: { firstName: 'Mai', lastName: 'Lê', passport: {}, ...contact },
};

// The last column is the exact message, or undefined for an answer with status 200. Two members
// are missing from the companies request, but only identifier is named, as the check stops at the
// first.
test.each<[string, string, string, object | undefined, string | undefined]>([
  ['all that it knows', 'GET', `/RESTv1/travelOptions?${search}`, undefined, undefined],
  ['an unknown key', 'GET', `/RESTv1/travelOptions?${search}&lap=1`, undefined, 'query.lap is unknown.'],
  ['no key', 'GET', '/RESTv1/companies', undefined, 'query.identifier is missing.'],
  ['a key where none is', 'GET', '/mobile/countries?code=VNM', undefined, 'query.code is unknown.'],
  ['a whole form', 'POST', '/mobile/users/signUp', newcomer, undefined],
  [
    'an unknown member',
    'POST',
    '/mobile/users/signUp',
    { ...newcomer, reservationProfile: { ...newcomer.reservationProfile, lap: 1 } },
    'body.reservationProfile.lap is unknown.',
  ],
  [
    'the wrong kind',
    'POST',
    '/mobile/users/signUp',
    { ...newcomer, password: 2026 },
    'body.password has to be a text.',
  ],
])('a strict airline that gets %s', async (_, method, path, body, fault) => {
  client.sandbox.setManners({ strict: true });
  const answer = await client.call(method, path, body);
  expect([answer.status, answer.body.message]).toEqual([fault ? 400 : 200, fault]);
});
