import { StyleSheet, View } from 'react-native';
import { ociChoosePassengerStepTitle } from '@/core/airline/checkInSteps';
import { NavigationService } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import type { CheckInPassenger } from '@/state/checkIn/types';
import type { SeatChoice } from '@/state/service/types';
import { Heading } from '@/ui/text/Heading';
import { CheckInPassengerCard } from './CheckInPassengerCard';
import { seatsOf } from './seats';

interface Props {
  passengers: readonly CheckInPassenger[];
  locator: string;
  journeyKey: string;
  /** Keys of the passengers who are to be checked in now. */
  ticked: readonly string[];
  seats: readonly SeatChoice[];
  onChange: (ticked: string[]) => void;
}

/** All passengers of the journey, whether they are to be checked in or have a boarding pass already. */
export function ListPassengersCheckIn({
  passengers = [],
  locator,
  journeyKey,
  ticked = [],
  seats,
  onChange,
}: Props) {
  const toggle = ({ passengerKey }: CheckInPassenger) =>
    onChange(
      ticked.includes(passengerKey)
        ? ticked.filter((key) => key !== passengerKey)
        : [...ticked, passengerKey],
    );

  function press(passenger: CheckInPassenger) {
    const { passengerKey, isCheckin, surName, name } = passenger;
    if (isCheckin) {
      NavigationService.navigate('BoardingPassViewer', {
        reservationLocator: locator,
        passengerLastName: surName,
        passengerFirstName: name,
        passengerKey,
        journeyKey,
      });
    } else toggle(passenger);
  }

  return (
    <View style={styles.list}>
      <Heading>{translate(ociChoosePassengerStepTitle)}</Heading>
      {passengers.map((passenger) => (
        <CheckInPassengerCard
          key={passenger.passengerKey}
          data={passenger}
          seats={seatsOf(passenger, seats)}
          isChecked={ticked.includes(passenger.passengerKey)}
          onPress={() => press(passenger)}
          onCheckAgain={() => toggle(passenger)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: Dimensions.paddingDefault, padding: Dimensions.paddingDefault },
});
