import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { loading } from '@/app/core/facade';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import { screen } from '@/app/core/theme/screen';
import { translate } from '@/app/core/translation';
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

/** The payment service answers within a second or two; without an answer the traveller must get on. */
const COLLECTION_LIMIT_MS = 20_000;

interface Attempt {
  holder: CardHolder;
  due: Due;
  setUp: SetUp;
}

interface Options {
  navigation: AnyNavigation;
  route: { name: string; params?: { threeDSecureResult?: ThreeDSecureResult } };
  onAuthenticated: (proof?: CardAuthentication) => void;
  onRefused: (message: string) => void;
}

/**
 * Has the card's bank recognise its holder before the payment: the payment service looks at the device, the
 * bank decides, and where it wants a code, its page asks for it.
 */
export function useThreeDSecure({ navigation, route, onAuthenticated, onRefused }: Options) {
  const [isBusy, setBusy] = useState(false);
  /** Present while the device is being looked at. */
  const [collectionPage, setCollectionPage] = useState<string>();
  const attempt = useRef<Attempt | undefined>(undefined);

  function reset(): void {
    attempt.current = undefined;
    setCollectionPage(undefined);
    setBusy(false);
    loading(false);
  }

  function refuse(message: string): void {
    reset();
    onRefused(message);
  }

  function follow(enrollment: Enrollment): void {
    const decision = decide(enrollment);
    const { stepUpUrl, accessToken, pareq } = enrollment.consumerAuthenticationInformation;
    if (decision.next === 'refuse') {
      refuse(decision.message || translate('threeDSecure_enrollment_check_failed'));
    } else if (decision.next === 'pay') {
      reset();
      onAuthenticated(decision.authentication);
    } else {
      loading(false);
      NavigationService.navigate(
        'ThreeDSecureStepUpIFrame',
        {
          stepUpUrl,
          accessToken,
          iFrameDimension: getStepUpIFrameDimension(pareq, screen),
          previousScreenName: route.name,
        },
        navigation,
      );
    }
  }

  async function start(holder: CardHolder, due: Due): Promise<void> {
    setBusy(true);
    loading(true);
    try {
      const setUp = await setUpPayerAuthentication(holder);
      attempt.current = { holder, due, setUp };
      setCollectionPage(deviceDataPage(setUp.deviceDataCollectionUrl, setUp.accessToken));
    } catch {
      refuse(translate('threeDSecure_setup_failed'));
    }
  }

  /** The page may send more than one message; each would start a payment of its own. */
  async function onDeviceData(message: string): Promise<void> {
    const current = attempt.current;
    if (!message || !current) return;
    attempt.current = undefined;
    setCollectionPage(undefined);
    try {
      follow(await checkEnrollment(current.holder, current.setUp, current.due));
    } catch {
      refuse(translate('threeDSecure_enrollment_check_failed'));
    }
  }

  const giveUp = useEffectEvent(() => refuse(translate('threeDSecure_setup_failed')));
  useEffect(() => {
    if (!collectionPage) return undefined;
    const timer = setTimeout(giveUp, COLLECTION_LIMIT_MS);
    return () => clearTimeout(timer);
  }, [collectionPage]);

  const result = route.params?.threeDSecureResult;
  const receive = useEffectEvent((given: ThreeDSecureResult) => {
    // Taken off the route, so that coming back to the form doesn't pay again.
    navigation.setParams({ threeDSecureResult: undefined });
    reset();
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
