/*
 * Lets tests talk to a running sandbox over real HTTP and builds the payment data that they send.
 * Calling connect registers the hooks that start, reset and close the sandbox, so it belongs at
 * the top of a test file or in a describe block, not inside a test. The client it returns is
 * filled in only when the first hook has run. The helpers below it are plain functions without
 * state: a method and a card go together into a payment, and charges can be added up.
 */
import { afterAll, afterEach, beforeAll, beforeEach, expect, vi } from 'vitest';
import { type Sandbox, startSandbox } from './sandbox';

/** A sandbox in its usual state before each test, on the same morning each time. */
export function connect() {
  // The cast hides that there is no sandbox until beforeAll has run. Requests read it from this
  // object at the time of the call, so call and ok may be taken out of the client early, but
  // sandbox may not: a copy taken then stays undefined.
  const client = { call, ok, sandbox: undefined as unknown as Sandbox };

  // Without a body, JSON.stringify gives undefined and nothing is sent, which GET needs. With form
  // set, fetch labels the body as a URL-encoded form by itself; JSON goes out without a content
  // type of its own.
  async function call(method: string, path: string, body?: unknown, form = false) {
    // Redirects aren't followed, so a test can check the status and the location header itself.
    const response = await fetch(client.sandbox.url + path, {
      method,
      redirect: 'manual',
      headers: { 'accept-language': 'vi-VN' },
      body: form ? new URLSearchParams(body as { [name: string]: string }) : JSON.stringify(body),
    });
    // A body can be read only once, so it is taken as text first and parsed afterwards if it is
    // JSON.
    const text = await response.text();
    const isJson = response.headers.get('content-type')?.includes('json');
    return { status: response.status, body: isJson ? JSON.parse(text) : text, headers: response.headers };
  }

  /** What a request that succeeds brings back, without its envelope. */
  async function ok(...args: Parameters<typeof call>) {
    const { status, body } = await call(...args);
    // Only 200 counts as success here, not 201 or 204. The body serves as the message, so a failed
    // test shows what the sandbox answered.
    expect(status, JSON.stringify(body)).toBe(200);
    // An answer without data, or with null in it, comes back whole; 0, false and an empty list
    // count as data.
    return body.data ?? body;
  }

  // One sandbox serves all tests of this client; what keeps them apart is the reset before each.
  beforeAll(async () => {
    client.sandbox = await startSandbox();
  });
  beforeEach(() => {
    client.sandbox.reset();
    // Only Date is replaced, and it stands still at this moment unless a test moves it. Timers
    // stay real, because requests over the network could hang if they were faked as well.
    vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2032-05-01T08:00:00Z') });
  });
  afterEach(() => {
    vi.useRealTimers();
  });
  afterAll(() => client.sandbox.close());
  return client;
}

/**
 * What a payment names as its method; pass one of these as the first argument of payWith.
 */
export const methods = {
  mastercard: { key: 'payment-method-mc', identifier: 'MC', description: 'Mastercard' },
  visa: { key: 'payment-method-vi', identifier: 'VI', description: 'Visa' },
  maya: { key: 'payment-method-maya', identifier: 'MAYA', description: 'Maya' },
  voucher: { key: 'payment-method-vo', identifier: 'VO', description: 'Voucher' },
};

/**
 * Without a proof, threeDSecure is sent as null rather than left out, since JSON keeps null but
 * drops undefined.
 */
export const card = (number: string, proof?: string) => ({
  creditCard: {
    number,
    expiryMonth: 12,
    expiryYear: 39,
    verificationNumber: '987',
    threeDSecure: proof ? { universalCardholderAuthenticationField: proof } : null,
  },
});

/**
 * Gives a list with a single payment for all passengers, in one currency entry. The total is 0
 * unless the caller states it.
 */
export const payWith = (paymentMethod: object, paymentMethodCriteria: object, totalAmount = 0) => [
  { paymentMethod, paymentMethodCriteria, currencyAmounts: [{ totalAmount }], allPassengers: true },
];

/**
 * Counts only the first currency entry of each charge. Charges of 300 and 200 and one with an
 * empty list make 500; no charges make 0.
 */
export const sum = (charges: readonly { currencyAmounts: { totalAmount: number }[] }[]) =>
  charges.reduce((total, { currencyAmounts }) => total + (currencyAmounts[0]?.totalAmount ?? 0), 0);
