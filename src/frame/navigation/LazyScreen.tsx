import { getFocusedRouteNameFromRoute, type ParamListBase, type RouteProp } from '@react-navigation/native';
import { useRef } from 'react';
import { NavigationService } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { useAppSelector } from '@/state/hooks';
import { OwnTrip } from '@/state/trip/OwnTrip';
import { isTripStack } from '@/state/trip/openTrips';
import { NotFound } from '@/ui/NotFound';
import { Notice } from '@/ui/Notice';
import { busy, WhileLoading } from '@/ui/WhileLoading';
import { Boundary } from '../Boundary';
import { findScreen } from '../registry';

const leave = () => NavigationService.goBack();

const FailedForGood = () => (
  <Notice text={translate('error')} action={translate('go_back')} onPress={leave} />
);

/** Draws the screen that a feature registered for the route. Its script loads when it is first shown. */
export function LazyScreen(props: { route: RouteProp<ParamListBase>; navigation: unknown }) {
  const { name } = props.route;
  const Screen = findScreen(name) ?? NotFound;
  const hasTriedAgain = useRef(false);
  const saysWhatIsPaid = [name, getFocusedRouteNameFromRoute(props.route)].includes('BookingSuccess');
  // Pages look up their texts while they draw, so all open ones draw anew in another language.
  useAppSelector((state) => state.system.dataLangs);
  return (
    <Boundary
      instead={(tryAgain) => {
        // A page that fails twice will go on failing, and it may have no header to leave it by.
        if (hasTriedAgain.current) return <FailedForGood />;
        const onPress = () => {
          hasTriedAgain.current = true;
          tryAgain();
        };
        return <Notice text={translate('error_try_again')} action={translate('try')} onPress={onPress} />;
      }}
    >
      <WhileLoading meanwhile={busy} onLeave={leave} isLast={saysWhatIsPaid}>
        <OwnTrip stack={isTripStack(name) ? name : undefined}>
          <Screen {...props} />
        </OwnTrip>
      </WhileLoading>
    </Boundary>
  );
}
