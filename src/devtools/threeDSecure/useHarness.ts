import { useRef, useState } from 'react';
import type { PaymentMethodRecord, PaymentTransaction } from '@/core/records/payments';
import { translate } from '@/core/texts/translation';
import { screen } from '@/core/theme/screen';
import { challengePage, deviceDataPage } from '@/features/payment/card/bankPages';
import {
  CYBS_ValidationStatuses,
  type FrameSize,
  getStepUpIFrameDimension,
} from '@/features/payment/card/cybersource';
import { decide } from '@/features/payment/card/enrollmentDecision';
import {
  type CardHolder,
  checkEnrollment,
  type Enrollment,
  type SetUp,
  setUpPayerAuthentication,
} from '@/features/payment/card/payerAuthentication';
import { proofOf, readResult } from '@/features/payment/card/stepUpResult';
import { type CardAuthentication, createCriteriaInternational } from '@/state/payment/cardCriteria';
import { makeTestBooking, passenger, quote, reserve, type TestBooking } from './testBooking';

const HarnessState = {
  SETUP: 0,
  COLLECTING_DATA: 1,
  ENROLLMENT_CHECK: 2,
  STEP_UP_CHALLENGE: 3,
  VERIFICATION: 4,
  POST_RESERVATION: 5,
  DONE: 6,
} as const;
type Step = keyof typeof HarnessState;

export interface TestCard {
  /** The card's number, its digits alone. */
  number: string;
  cardType: string;
  /** The end of the card's life, "MM/YY". */
  expiry: string;
  email: string;
}

const SECURITY_CODE = '123';

const holderOf = (card: TestCard, booking: Partial<TestBooking>): CardHolder => ({
  cardNumber: card.number,
  cardType: card.cardType,
  nameCard: `${passenger.firstName} ${passenger.lastName}`,
  dayExpiry: card.expiry,
  address: passenger.address1,
  city: passenger.locality,
  nationality: booking.country,
  province: booking.province,
  postalCode: passenger.postalCode,
  phoneNumber: passenger.phoneNumber,
  mobileNumber: passenger.phoneNumber,
  email: card.email,
});

const isComplete = (booking: Partial<TestBooking>): booking is TestBooking => Boolean(booking.methods);

/** The size of the last challenge, which holds for the next one that names none. */
let lastSize: FrameSize = screen;

const emptyRun = { result: '', locator: '', step: undefined as Step | undefined };

/** Runs a card's authentication from a booking of its own to the reservation, and shows each answer. */
export function useHarness(card: TestCard, mustReserve: boolean) {
  const [booking, setBooking] = useState<Partial<TestBooking>>({});
  const [method, setMethod] = useState<PaymentMethodRecord>();
  const [quoted, setQuoted] = useState<PaymentTransaction[]>();
  const [isBusy, setBusy] = useState(false);
  const [problem, setProblem] = useState('');
  const [run, setRun] = useState(emptyRun);
  const [page, setPage] = useState<string>();
  const setUp = useRef<SetUp>(undefined);

  const show = (change: Partial<typeof emptyRun>) => setRun((now) => ({ ...now, ...change }));

  async function busily(work: () => Promise<void>) {
    setBusy(true);
    try {
      await work();
    } catch (error) {
      setProblem(error instanceof Error ? error.message : String(error));
    } finally {
      setBusy(false);
    }
  }

  const quoteFor = (found: Partial<TestBooking>, wanted: PaymentMethodRecord | undefined) =>
    busily(async () => {
      setQuoted(undefined);
      if (wanted && isComplete(found)) setQuoted(await quote(found, card.email, wanted));
    });

  function chooseMethod(wanted: PaymentMethodRecord | undefined) {
    if (wanted?.identifier === method?.identifier) return;
    setMethod(wanted);
    void quoteFor(booking, wanted);
  }

  /** Makes the booking; `findMethod` tells which way to pay fits the card that is typed already. */
  const create = (findMethod: (methods: PaymentMethodRecord[]) => PaymentMethodRecord | undefined) =>
    busily(async () => {
      setProblem('');
      setRun(emptyRun);
      setPage(undefined);
      setMethod(undefined);
      let made: Partial<TestBooking> = {};
      setBooking(made);
      await makeTestBooking((answer) => {
        made = { ...made, ...answer };
        setBooking(made);
      });
      const wanted = findMethod(made.methods ?? []);
      setMethod(wanted);
      if (wanted) await quoteFor(made, wanted);
    });

  async function finish(proof?: CardAuthentication) {
    const [transaction] = quoted ?? [];
    if (!mustReserve || !method || !transaction || !isComplete(booking)) return;
    show({ step: 'POST_RESERVATION' });
    const form = { ...holderOf(card, booking), cvv: SECURITY_CODE, ipAddress: '0.0.0.0' };
    const collected = { phoneNumber: true, mobileNumber: true };
    const criteria = proof && createCriteriaInternational(form, collected, proof);
    const locator = await reserve(booking, card.email, method, transaction, criteria);
    show({ locator, step: 'DONE' });
  }

  const start = () =>
    busily(async () => {
      show({ result: '', locator: '', step: 'SETUP' });
      setUp.current = await setUpPayerAuthentication(holderOf(card, booking));
      setPage(deviceDataPage(setUp.current.deviceDataCollectionUrl, setUp.current.accessToken));
      show({ step: 'COLLECTING_DATA' });
    });

  function follow(enrollment: Enrollment): Promise<void> | undefined {
    const decision = decide(enrollment);
    if (decision.next === 'refuse') {
      show({ result: decision.message || translate('threeDSecure_enrollment_check_failed') });
      return undefined;
    }
    if (decision.next === 'pay') {
      if (decision.authentication) show({ result: JSON.stringify(decision.authentication) });
      return finish(decision.authentication);
    }
    const { stepUpUrl = '', accessToken = '', pareq } = enrollment.consumerAuthenticationInformation;
    lastSize = getStepUpIFrameDimension(pareq, lastSize);
    setPage(challengePage(stepUpUrl, accessToken, lastSize));
    show({ step: 'STEP_UP_CHALLENGE' });
    return undefined;
  }

  /** The first message of the unseen page ends the look at the device. */
  function onDeviceData(message: string) {
    const [amount] = quoted?.[0]?.currencyAmounts ?? [];
    if (!message || run.step !== 'COLLECTING_DATA' || !setUp.current || !amount) return;
    const begun = setUp.current;
    const due = { currency: amount.currency.code, amount: amount.totalAmount, usesMobileNumber: true };
    setPage(undefined);
    show({ step: 'ENROLLMENT_CHECK' });
    void busily(async () => follow(await checkEnrollment(holderOf(card, booking), begun, due)));
  }

  function onChallengeMessage(message: string) {
    if (!message) return;
    show({ result: message });
    if (!message.startsWith('http')) return;
    setPage(undefined);
    show({ step: 'VERIFICATION' });
    const outcome = readResult(message);
    if (typeof outcome !== 'object') return;
    const proof = proofOf(outcome);
    if (proof) {
      show({ result: JSON.stringify(outcome) });
      void busily(async () => finish(proof));
    } else if ('status' in outcome && outcome.status === CYBS_ValidationStatuses.AUTHENTICATION_FAILED) {
      show({ result: outcome.status });
    } else {
      show({ result: translate('threeDSecure_step_up_challenge_failed') });
    }
  }

  return {
    booking,
    method,
    quoted: quoted?.[0],
    isBusy,
    problem,
    ...run,
    page,
    create,
    chooseMethod,
    start,
    onDeviceData,
    onChallengeMessage,
  };
}
