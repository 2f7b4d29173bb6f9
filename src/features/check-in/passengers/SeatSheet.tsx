import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { TYPE_CALL } from '@/core/constants/enums';
import type { AnyNavigation } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { getServiceCard } from '@/features/common/services/serviceCards';
import { findAncillaryServiceDefinition } from '@/features/common/services/serviceDefinitions';
import type { CheckInPassenger, CheckInReservation } from '@/state/checkIn/types';
import { useAppSelector } from '@/state/hooks';
import type { JourneyView } from '@/state/myBooking/types';
import { KeepingContext } from '@/state/resume';
import type { SeatChoice } from '@/state/service/types';
import { BootSheet, type BootSheetHandle } from '@/ui/sheets/BootSheet';
import { busy, WhileLoading } from '@/ui/WhileLoading';

interface Props {
  ref: Ref<BootSheetHandle>;
  journey: JourneyView;
  reservation: CheckInReservation;
  /** Passengers without a seat. */
  passengers: readonly CheckInPassenger[];
  /** The seats that these passengers have chosen so far, and those that everybody has. */
  seats: readonly SeatChoice[];
  onChange: (seats: SeatChoice[]) => void;
  /** Called after the last passenger has had a turn. */
  onDone: () => void;
  navigation: AnyNavigation;
}

/** The sheet in which passengers without a seat choose one. Seats chosen before it is closed are kept. */
export function SeatSheet({
  ref,
  journey,
  reservation,
  passengers,
  seats,
  onChange,
  onDone,
  navigation,
}: Props) {
  const format = useAppSelector(({ main }) => main.formatMoney?.func) ?? String;
  const { nameType } = journey;
  const item = findAncillaryServiceDefinition(App.keyCardService.CardSeat, TYPE_CALL.CHECKIN_MORE_ANCILLARY);
  const SeatCard = getServiceCard('CardSeatCheckIn');

  return (
    <BootSheet
      ref={ref}
      coverScreen
      title={translate('choose_seat')}
      showBtn={false}
      renderContent={(close) =>
        SeatCard &&
        item && (
          <View style={styles.card}>
            {/* The card's state isn't kept for the next opening: by then other passengers may be ticked. */}
            <KeepingContext value={false}>
              <WhileLoading meanwhile={busy}>
                <SeatCard
                  navigation={navigation}
                  item={item}
                  passengers={passengers}
                  nameType={nameType}
                  journeyKey={journey.key}
                  bookingKey={journey.passengerJourneyDetails[0]?.bookingKey ?? ''}
                  reservationNumber={reservation.number}
                  reservationLocator={reservation.locator}
                  seatsChoose={{ [nameType]: seats }}
                  format={format}
                  onSeatsChooseChange={(chosen) => onChange(chosen[nameType])}
                  close={() => {
                    close();
                    onDone();
                  }}
                />
              </WhileLoading>
            </KeepingContext>
          </View>
        )
      }
    />
  );
}

const styles = StyleSheet.create({ card: { flex: 1, alignSelf: 'stretch' } });
