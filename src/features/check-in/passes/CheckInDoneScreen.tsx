import { difference } from 'es-toolkit';
import { useLayoutEffect } from 'react';
import { ociConfirmStepTitle, ociDoneStepTitle } from '@/core/airline/checkInSteps';
import { showAlert } from '@/core/messages';
import { NavigationService, type ScreenProps } from '@/core/navigation/navigation';
import { isMissing } from '@/core/records/boardingPasses';
import { createFullName } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { useFresh } from '@/core/useFresh';
import { useWhileSeen } from '@/core/useWhileSeen';
import { useOnlyWaysOn } from '@/features/common/useOnlyWaysOn';
import { PageAction } from '@/frame/pages/PageAction';
import { selectIsSignedIn } from '@/state/auth/selectors';
import { get_boarding_pass, searchBoardingPasses } from '@/state/checkIn/actions';
import { travellersOn } from '@/state/checkIn/canCheckIn';
import { passSearchOf } from '@/state/checkIn/reservation';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { useKeptState } from '@/state/resume';
import { InlineAlert } from '@/ui/InlineAlert';
import { MainPageCheckIn } from '../flow/MainPageCheckIn';
import { useCheckInReservation } from '../flow/useCheckInReservation';
import { AllPasses } from './AllPasses';
import { passNews } from './passNews';
import { useComingCodes, useLatestPasses } from './useLatestPasses';

/** The end of the check-in: everybody's boarding passes, to be kept until the flight. */
export function CheckInDoneScreen({ navigation, route }: ScreenProps<'CheckInDone'>) {
  const dispatch = useAppDispatch();
  const hasFileService = useAppSelector(({ system }) => system.businessRules.VelaBoardingPassServiceEnabled);
  const isSignedIn = useAppSelector(selectIsSignedIn);
  const reservation = useCheckInReservation();
  const passes = useLatestPasses();
  useOnlyWaysOn(navigation);

  // Loads the passes while there is a network, so that they are found at the gate: by the booking's code, as the booking may be
  // in nobody's account, and in the account's list. A page that stays open shows the newest gate and time.
  function read() {
    if (reservation) dispatch(searchBoardingPasses(passSearchOf(reservation, passes)));
    if (isSignedIn) dispatch(get_boarding_pass());
  }
  useFresh(read);
  const isWaiting = useComingCodes(passes, read);
  // The title says that the check-in is done only when the airline has made a pass.
  const step = passes.length && passes.every(isMissing) ? ociConfirmStepTitle : ociDoneStepTitle;
  useLayoutEffect(() => navigation.setOptions({ title: step }), [navigation, step]);

  const picked = useAppSelector(({ checkIn }) => checkIn.seatsChoose);
  const news = passNews(route.params.passengers, picked ?? [], passes, isWaiting);
  const [told, setTold] = useKeptState<string[]>('told', () => []);
  useWhileSeen(() => {
    const untold = difference(news, told);
    if (!untold.length) return;
    setTold([...told, ...untold]);
    showAlert(untold.join('\n'));
  }, [news.join()]);

  const journey = useAppSelector(({ checkIn }) => checkIn.journey);
  const hasPass = (traveller: string) => !passes.length || passes.some(({ key }) => key === traveller);
  const others = (journey && reservation ? travellersOn(journey, reservation) : []).filter(
    ({ isCheckin, passengerKey: key }) =>
      !isCheckin &&
      !(hasPass(key) && route.params.passengers.some(({ passengerKey }) => passengerKey === key)),
  );
  const left = others.map(({ name, middleName, surName }) => createFullName(name, middleName, surName));

  return (
    <MainPageCheckIn
      step={step}
      isDone
      heading={
        left.length > 0 && (
          <InlineAlert type="warning" text={`${translate('not_checked_in')}: ${left.join(', ')}`} />
        )
      }
      navigation={navigation}
      route={route}
      moduleProps={{ ListTicketCheckIn: { isWaiting } }}
    >
      {hasFileService && <AllPasses />}
      <PageAction title={translate('done')} onPress={() => NavigationService.leaveStack(navigation)} />
    </MainPageCheckIn>
  );
}
