import type { ParamListBase, RouteProp } from '@react-navigation/native';
import { Suspense, useEffect, useRef, useState } from 'react';
import { translate } from '@/app/core/translation';
import { OwnTrip } from '@/state/trip/OwnTrip';
import { isTripStack } from '@/state/trip/openTrips';
import { ActivityIndicator } from '@/ui/ActivityIndicator';
import { NotFound } from '@/ui/NotFound';
import { Notice } from '@/ui/Notice';
import { Boundary } from '../Boundary';
import { NavigationService } from '../core/navigation';
import { findScreen } from '../registry';

const PATIENCE_MS = 5000;

/** Stands in until the screen's script is there. Without a connection it says so and leaves a way back. */
function ScreenOnItsWay() {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, []);

  if (!isLate) return <ActivityIndicator backgroundColor="transparent" />;
  return (
    <Notice
      text={translate('load_data_fail')}
      action={translate('go_back')}
      onPress={() => NavigationService.goBack()}
    />
  );
}

const FailedForGood = () => (
  <Notice
    text={translate('error')}
    action={translate('go_back')}
    onPress={() => NavigationService.goBack()}
  />
);

/** Draws the screen that a feature registered for the route. Its script loads when it is first shown. */
export function LazyScreen(props: { route: RouteProp<ParamListBase>; navigation: unknown }) {
  const { name } = props.route;
  const Screen = findScreen(name) ?? NotFound;
  const hasTriedAgain = useRef(false);
  return (
    <Boundary
      instead={(tryAgain) => {
        // What fails again will go on failing, and the page may have no header to leave it by.
        if (hasTriedAgain.current) return <FailedForGood />;
        const onPress = () => {
          hasTriedAgain.current = true;
          tryAgain();
        };
        return <Notice text={translate('error_try_again')} action={translate('try')} onPress={onPress} />;
      }}
    >
      <Suspense fallback={<ScreenOnItsWay />}>
        <OwnTrip stack={isTripStack(name) ? name : undefined}>
          <Screen {...props} />
        </OwnTrip>
      </Suspense>
    </Boundary>
  );
}
