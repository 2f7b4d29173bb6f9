import { useRef, useState } from 'react';
import { App } from '@/core/airline/app';
import { ociChoosePassengerStepTitle } from '@/core/airline/checkInSteps';
import { TYPE_CALL } from '@/core/constants/enums';
import { getParam, tell } from '@/core/facade';
import { type AnyNavigation, NavigationService, type ScreenProps } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { showParameterArticle } from '@/features/common/showArticle';
import { PageAction } from '@/frame/pages/PageAction';
import { chooseForCheckIn, set_checkin_confirmation_data } from '@/state/checkIn/actions';
import { canCheckIn, isEverybodyCheckedIn, travellersOn, wantedBy } from '@/state/checkIn/canCheckIn';
import { ensureCheckInOpen } from '@/state/checkIn/ensureCheckInOpen';
import { noChoice } from '@/state/checkIn/reducer';
import type { CheckInChoice, CheckInPassenger, CheckInReservation } from '@/state/checkIn/types';
import { useAppSelector, useAppStore } from '@/state/hooks';
import type { JourneyView } from '@/state/myBooking/types';
import type { RootState } from '@/state/rootState';
import type { SeatChoice } from '@/state/service/types';
import type { BootSheetHandle } from '@/ui/sheets/BootSheet';
import { MainPageCheckIn } from '../flow/MainPageCheckIn';
import { useCheckInReservation } from '../flow/useCheckInReservation';
import { HealthCheckQuestionnaire } from '../health/HealthCheckQuestionnaire';
import { healthQuestions, passengersToAsk } from '../health/healthQuestions';
import { sellsSeats } from './CheckInPassengerCard';
import { SeatSheet } from './SeatSheet';
import { passengersToSeat, pickSeats, seatsOf } from './seats';

/** Opens the step after the choice of passengers: travel documents, services, or the confirmation at once. */
function openNextStep(
  { advancePassengerInformationRequired }: JourneyView,
  { isMultiCityBooking, isUnclear }: CheckInReservation,
  chosen: readonly CheckInPassenger[],
  navigation: AnyNavigation,
): void {
  const params = { typeCall: TYPE_CALL.CHECKIN_MORE_ANCILLARY };
  if (advancePassengerInformationRequired && App.featureOciAdvancePassengerInformation.enabled) {
    NavigationService.navigate('CheckInAdvancePassengerInformation', params, navigation);
  } else if (
    App.featureOCIBuyAncillaries.enabled &&
    !isMultiCityBooking &&
    !isUnclear &&
    chosen.some(({ isCheckin }) => !isCheckin)
  ) {
    // The services of a longer trip are kept by journey, which their step doesn't know. None are sold after the check-in.
    NavigationService.navigate('MoreAncillary', params, navigation);
  } else NavigationService.navigate('CheckInConfirm', undefined, navigation);
}

/** Says what to do where nobody can check in here: in the airline's own words, or else as the list of flights does. */
function showOtherWay(): void {
  if (getParam('check_in_note')) void showParameterArticle('check_in_note');
  else tell(translate('unsupported_flight_trip'));
}

/** The step in which travellers are ticked who check in for the journey. */
export function CheckInChoosePassenger(props: ScreenProps<'CheckInChoosePassenger'>) {
  const { journey: chosenJourney } = props.route.params;
  const reservation = useCheckInReservation();
  // The journey as it was read last: travel documents may have been given since it was chosen.
  const journey = reservation?.journeys.find(({ key }) => key === chosenJourney.key) ?? chosenJourney;
  const { getState, dispatch } = useAppStore();
  const choiceIn = ({ checkIn }: RootState) => checkIn.entries.choices[journey.key] ?? noChoice;
  const { seats: picked, ...choice } = useAppSelector(choiceIn);
  const choose = (news: Partial<CheckInChoice>) =>
    dispatch(chooseForCheckIn({ journeyKey: journey.key, ...news }));
  const [isAskingHealth, setAskingHealth] = useState(false);
  const sheet = useRef<BootSheetHandle>(null);

  const everybody = reservation ? travellersOn(journey, reservation) : [];
  const ticked =
    choice.ticked ?? everybody.filter(({ isCheckin }) => !isCheckin).map(({ passengerKey }) => passengerKey);
  const chosen = everybody.filter(
    (passenger) => canCheckIn(passenger) && ticked.includes(passenger.passengerKey),
  );
  const { nameType } = journey;
  const toSeat = passengersToSeat(chosen, everybody, getState().service.seats[nameType]);
  /** The seats of passengers who check in now: picks of others, who are unticked by now, don't count. */
  const seatsAmong = (all: readonly SeatChoice[]) => chosen.flatMap((passenger) => seatsOf(passenger, all));
  const seats = seatsAmong(picked);

  const keepSeats = (all: readonly SeatChoice[]) =>
    choose({ seats: pickSeats(choiceIn(getState()).seats, toSeat, all) });

  function goOn() {
    if (!reservation) return;
    // Read from the store: the sheet closes before this page is drawn with the last choice.
    const seatsChoose = seatsAmong(choiceIn(getState()).seats);
    dispatch(set_checkin_confirmation_data({ passengers: chosen, journey, seatsChoose }));
    openNextStep(journey, reservation, chosen, props.navigation);
  }

  function chooseSeats() {
    setAskingHealth(false);
    if (toSeat.length && sellsSeats()) sheet.current?.open();
    else goOn();
  }

  function begin() {
    if (!journey.isSupportedOCI) return showOtherWay();
    if (!chosen.every((passenger) => ensureCheckInOpen(wantedBy(passenger, journey), getState()))) return;
    const passed = getState().checkIn.healthCheckQuestionAnsweredPaxIds;
    if (healthQuestions() && passengersToAsk(chosen, passed).length) setAskingHealth(true);
    else chooseSeats();
  }

  return (
    <MainPageCheckIn
      {...props}
      step={ociChoosePassengerStepTitle}
      moduleProps={{
        InfoConfirmCheckIn: { data: { journey }, hideHeaderTitle: true },
        ListPassengersCheckIn: {
          passengers: everybody,
          locator: reservation?.locator ?? props.route.params.bookingCode,
          journeyKey: journey.key,
          ticked,
          seats,
          onChange: (keys: string[]) => choose({ ticked: keys }),
        },
      }}
    >
      {!isEverybodyCheckedIn(reservation) && (
        <PageAction
          disabled={!chosen.length}
          onPress={begin}
          second={{ title: translate('back'), onPress: () => NavigationService.goBack(props.navigation) }}
        />
      )}
      <HealthCheckQuestionnaire
        isOpen={isAskingHealth}
        passengers={chosen}
        onPassed={chooseSeats}
        onCancel={() => setAskingHealth(false)}
      />
      {reservation && (
        <SeatSheet
          ref={sheet}
          journey={journey}
          reservation={reservation}
          passengers={toSeat}
          seats={[...everybody.flatMap(({ seatChoose }) => seatChoose), ...seats]}
          onChange={keepSeats}
          onDone={goOn}
          navigation={props.navigation}
        />
      )}
    </MainPageCheckIn>
  );
}
