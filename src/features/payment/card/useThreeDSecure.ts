import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { type AnyNavigation, NavigationService } from '@/core/navigation/navigation';
import { coveredUntilLeft } from '@/core/overlay';
import { translate } from '@/core/texts/translation';
import { screen } from '@/core/theme/screen';
import { useVisit } from '@/core/useVisit';
import { withinTime } from '@/platform/timeLimit';
import type { CardAuthentication } from '@/state/payment/cardCriteria';
import { deviceDataPage } from './bankPages';
import { getStepUpIFrameDimension } from './cybersource';
import { decide } from './enrollmentDecision';
import {
  type CardHolder,
  checkEnrollment,
  type Due,
  type Enrollment,
  type SetUp,
  setUpPayerAuthentication,
} from './payerAuthentication';
import { proofOf, type ThreeDSecureResult } from './stepUpResult';

/** How long the payment service may look at the device. It takes a second or two; without an answer the traveller must get on. */
const COLLECTION_LIMIT_MS = 20_000;

interface Options {
  navigation: AnyNavigation;
  route: { params?: { threeDSecureResult?: ThreeDSecureResult } };
  onAuthenticated: (proof?: CardAuthentication) => void;
  onRefused: (message: string) => void;
}

/**
 * Has the card's bank recognise its holder before the payment: the payment service looks at the device, the
 * bank decides, and where it wants a code, its page asks for it.
 */
export function useThreeDSecure({ navigation, route, onAuthenticated, onRefused }: Options) {
  const beginVisit = useVisit();
  const [isBusy, setBusy] = useState(false);
  /** Present while the device is being looked at. */
  const [collectionPage, setCollectionPage] = useState<string>();
  const collected = useRef<() => void>(undefined);

  function refuse(message: string): void {
    setBusy(false);
    onRefused(message);
  }

  function follow(enrollment: Enrollment): void {
    const decision = decide(enrollment);
    const { stepUpUrl, accessToken, pareq } = enrollment.consumerAuthenticationInformation;
    if (decision.next === 'refuse') {
      refuse(decision.message || translate('threeDSecure_enrollment_check_failed'));
    } else if (decision.next === 'pay') {
      setBusy(false);
      onAuthenticated(decision.authentication);
    } else {
      NavigationService.navigate(
        'ThreeDSecureStepUpIFrame',
        {
          stepUpUrl,
          accessToken,
          iFrameDimension: getStepUpIFrameDimension(pareq, screen),
          previousScreenName: 'CreditInternational',
        },
        navigation,
      );
    }
  }

  /** Has the payment service look at the device, on a page of its own that nobody sees. */
  async function collectDeviceData({ deviceDataCollectionUrl, accessToken }: SetUp): Promise<void> {
    const isDone = new Promise<void>((resolve) => {
      collected.current = resolve;
    });
    setCollectionPage(deviceDataPage(deviceDataCollectionUrl, accessToken));
    await withinTime(COLLECTION_LIMIT_MS, isDone).finally(() => setCollectionPage(undefined));
  }

  async function start(holder: CardHolder, due: Due): Promise<void> {
    const isStillHere = beginVisit();
    setBusy(true);
    try {
      // The page that looks at the device closes with the form, and would never tell that it is done.
      const enrollment = await coveredUntilLeft(beginVisit, async () => {
        const setUp = await setUpPayerAuthentication(holder);
        await collectDeviceData(setUp);
        return checkEnrollment(holder, setUp, due);
      });
      if (enrollment) follow(enrollment);
      else setBusy(false);
    } catch {
      // The bank hasn't been asked, so it hasn't refused the card either.
      if (isStillHere()) refuse(translate('threeDSecure_setup_failed'));
      else setBusy(false);
    }
  }

  /** The page may send more than one message; only the first one goes on. */
  const onDeviceData = (message: string) => void (message && collected.current?.());

  const result = route.params?.threeDSecureResult;
  const receive = useEffectEvent((given: ThreeDSecureResult) => {
    // The result is taken off the route, so that coming back to the form doesn't pay again.
    navigation.setParams({ threeDSecureResult: undefined });
    setBusy(false);
    if ('isCancelled' in given) return;
    const proof = proofOf(given);
    if (proof) onAuthenticated(proof);
    else onRefused(translate('threeDSecure_step_up_challenge_failed'));
  });
  useEffect(() => {
    if (result) receive(result);
  }, [result]);

  return { isBusy, collectionPage, start, onDeviceData };
}
