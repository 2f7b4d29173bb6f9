import { useIsFocused } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { ociConfirmStepTitle } from '@/core/airline/checkInSteps';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { FlightLegCard } from '@/features/common/flights/FlightLegCard';
import type { CheckInPassenger, CheckInState } from '@/state/checkIn/types';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { clearMessage } from '@/state/sharedActions';
import { Card } from '@/ui/Card';
import { Heading } from '@/ui/text/Heading';
import { CheckInPassengerCard } from '../passengers/CheckInPassengerCard';
import { seatsOf } from '../passengers/seats';
import { ChosenExtras } from './ChosenExtras';
import { ModalErrCustom } from './ModalErrCustom';

interface Props {
  data?: Partial<Pick<CheckInState, 'journey' | 'seatsChoose'>> & {
    passengers?: readonly CheckInPassenger[];
  };
  hideHeaderTitle?: boolean;
  hideJourneyDetails?: boolean;
}

/** The flight, and who is checked in for it; says whose seat was refused. */
export function InfoConfirmCheckIn({ data, hideHeaderTitle, hideJourneyDetails }: Props) {
  const listMessage = useAppSelector(({ checkIn }) => checkIn.listMessage);
  const dispatch = useAppDispatch();
  // The page of the step before draws this module, too, and stays open below: only the page in view shows the dialog.
  const isFocused = useIsFocused();
  if (!data) return null;
  const { journey, passengers = [], seatsChoose } = data;

  return (
    <View style={styles.module}>
      {!hideHeaderTitle && <Heading>{translate(ociConfirmStepTitle)}</Heading>}
      {!hideJourneyDetails && (
        <Card>
          <FlightLegCard item={journey} showClass={false} />
        </Card>
      )}
      {passengers.map((passenger) => (
        <CheckInPassengerCard
          key={passenger.passengerKey}
          data={passenger}
          seats={seatsOf(passenger, seatsChoose)}
        />
      ))}
      {passengers.length > 0 && <ChosenExtras />}
      <ModalErrCustom
        visible={isFocused && Boolean(listMessage?.length)}
        data={listMessage}
        // A message about seats that was read on one page doesn't show again on another.
        onRequestClose={() => dispatch(clearMessage())}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  module: {
    gap: Dimensions.paddingDefault,
    padding: Dimensions.paddingDefault,
    paddingBottom: 0,
  },
});
