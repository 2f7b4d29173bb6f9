/*
 * Checks how a card form is judged and how it becomes the card that a payment carries. Both tests
 * start from one valid `card` and change only what a case is about. Expiry is measured against a
 * clock that the first test sets, so real time has to return after each test.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { type CardForm, cardErrors, createCriteriaInternational } from './cardCriteria';

const card: CardForm = {
  paymentMethod: { key: 'vi', identifier: 'VI', description: 'Visa' },
  cardNumber: '4111111111111111',
  nameCard: 'Lan Tran',
  dayExpiry: '12/27',
  cvv: '987',
  address: '1 Bach Dang',
  city: 'Da Nang',
  nationality: { code: 'VNM' },
  province: { code: 'DN' },
  postalCode: '550000',
  email: 'lan@marenne.example',
  phoneNumber: '901234567',
};

afterEach(() => {
  vi.useRealTimers();
});

test('the first thing that is wrong with a card is told', () => {
  const check = (changes: Partial<CardForm>, now = '2027-12-31T12:00:00') => {
    vi.setSystemTime(now);
    // `cardErrors` drops fields without an error and keeps the order number, name, expiry, code:
    // the first value is the topmost error, or undefined for a good card.
    return Object.values(cardErrors({ ...card, ...changes }))[0];
  };
  // "12/27" holds through 31 December 2027 and fails a day later. A missing payment method counts
  // as an error of the number, so it comes before the name. The last number ends in 2, which lifts
  // its Luhn sum from 30 to 31, no multiple of 10.
  expect([
    check({}),
    check({}, '2028-01-01T12:00:00'),
    check({ paymentMethod: undefined, nameCard: 'Lan' }),
    check({ nameCard: 'Lan', dayExpiry: '13/27' }),
    check({ dayExpiry: '13/27' }),
    check({ cardNumber: '4111111111111112' }),
  ]).toEqual([
    undefined,
    'card_expiry',
    'card_not_detect',
    'card_holder_fullname_prompt',
    'format_card_expiry',
    'card_number_invalid',
  ]);
});

test('a payment carries the card, the numbers that were asked for and the bank’s proof', () => {
  const collected = { phoneNumber: true, mobileNumber: false };
  const proof = { xid: 'x', cavv: 'proof', ucaf: '', eci: '02', indicator: 'spa', collectionIndicator: '2' };
  const { creditCard } = createCriteriaInternational(card, collected, proof);
  expect(creditCard).toMatchObject({
    number: '4111111111111111',
    verificationNumber: '987',
    cardHolder: 'Lan Tran',
    expiryMonth: 12,
    expiryYear: 27,
    billing: { address: { location: { country: { code: 'VNM' }, province: { code: 'DN' } } } },
    // Without the whole proof the card's bank may refuse, or the airline pays for a stolen card.
    threeDSecure: {
      transactionIdentifier: 'x',
      universalCardholderAuthenticationField: 'proof',
      electronicCommerceIndicator: '02',
      additionalParameters: { commerceIndicator: 'spa', collectionIndicator: '2' },
    },
  });
  // An empty `cavv` has to give way to `ucaf`, which `||` does and `??` wouldn't.
  const otherCard = createCriteriaInternational(card, collected, { ...proof, cavv: '', ucaf: 'its own' });
  expect(otherCard.creditCard.threeDSecure).toMatchObject({
    universalCardholderAuthenticationField: 'its own',
  });
  expect(creditCard.shipping.contactInformation).toEqual({
    ...{ name: 'Lan Tran', email: 'lan@marenne.example', phoneNumber: '901234567' },
  });
  expect(createCriteriaInternational(card, collected).creditCard.threeDSecure).toBeNull();
});
