import { type RouteProp, usePreventRemove } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getParam } from '@/core/facade';
import { answers } from '@/core/messages';
import { type AnyNavigation, isClosedUnasked, NavigationService } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { useQuestionOverPage } from '@/frame/hooks/useQuestionOverPage';
import { backButton } from '@/platform/backButton/backButton';
import { useEndedSessions } from '@/state/auth/useEndedSessions';
import { Webview } from '@/ui/web/Webview';
import { WebviewLoading } from '@/ui/web/WebviewLoading';
import { challengePage } from './bankPages';
import type { FrameSize } from './cybersource';
import { readResult, type ThreeDSecureResult } from './stepUpResult';

export interface ChallengeParameters {
  stepUpUrl?: string;
  accessToken?: string;
  iFrameDimension: FrameSize;
  /** The card form's route, which waits for the outcome. */
  previousScreenName: 'CreditInternational';
}

interface Props {
  navigation: AnyNavigation;
  route: RouteProp<{ ThreeDSecureStepUpIFrame: ChallengeParameters }>;
}

const LOOK_AGAIN_MS = 500;

/** The page on which the card's bank asks its holder for a code. */
export function ThreeDSecureStepUpIFrame({ navigation, route }: Props) {
  const { stepUpUrl, accessToken, iFrameDimension, previousScreenName } = route.params ?? {};
  const [page] = useState(() =>
    stepUpUrl && accessToken && iFrameDimension
      ? challengePage(stepUpUrl, accessToken, iFrameDimension)
      : undefined,
  );
  const [isProcessing, setProcessing] = useState(false);
  const [outcome, setOutcome] = useState<ThreeDSecureResult>();

  // The guard is lifted with the next drawing; only then can the screen be left.
  useEffect(() => {
    if (outcome) {
      NavigationService.navigate(previousScreenName, { threeDSecureResult: outcome }, navigation);
    }
  }, [outcome, previousScreenName, navigation]);

  // The booking closes with the session, and the card form below goes along once it is in view.
  const hasOwnerLeft = useEndedSessions() > 0;
  useEffect(() => {
    if (hasOwnerLeft) setOutcome({ isCancelled: true });
  }, [hasOwnerLeft]);

  // After a wrong code a browser's "Back" would lead to the page before in the bank's frame, which is gone. Nothing tells of that page.
  useEffect(() => {
    const timer = setInterval(() => backButton.take(() => undefined)(), LOOK_AGAIN_MS);
    return () => clearInterval(timer);
  }, []);

  const ask = useQuestionOverPage();
  usePreventRemove(!outcome, ({ data: { action } }) => {
    if (isClosedUnasked()) return navigation.dispatch(action);
    ask({
      title: translate('title_alert'),
      content: translate('threeDSecure_step_up_confirm_out'),
      ...answers.leaving(),
      actionRight: () => setOutcome({ isCancelled: true }),
    });
  });

  function receive(message: string) {
    const result = readResult(message);
    if (result === 'ignored') return;
    setProcessing(result !== 'unreadable');
    if (typeof result === 'object') setOutcome(result);
  }

  const callback = getParam('feature_3ds_cybersource')?.stepUpChallengeCallbackUrl;
  return (
    <View style={styles.screen}>
      {page && (
        <Webview
          html={page}
          onMessage={({ nativeEvent }) => receive(nativeEvent.data)}
          onNavigationStateChange={({ url }) => callback && url.startsWith(callback) && setProcessing(true)}
        />
      )}
      {isProcessing && <WebviewLoading />}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
