import { sortBy } from 'es-toolkit';
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { format } from '@/core/text';
import { dateFormat, getCurrentLocale, translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { FlightLegCard } from '@/features/common/flights/FlightLegCard';
import { CallUs } from '@/features/common/reservation/CallUs';
import { showParameterArticle } from '@/features/common/showArticle';
import { travellersOn } from '@/state/checkIn/canCheckIn';
import { checkInOpening, checkInPhase } from '@/state/checkIn/ensureCheckInOpen';
import type { CheckInReservation } from '@/state/checkIn/types';
import { useAppSelector } from '@/state/hooks';
import type { JourneyView } from '@/state/myBooking/types';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Card } from '@/ui/Card';
import { CheckDotCircle } from '@/ui/fields/CheckDotCircle';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';

interface Props {
  reservation?: CheckInReservation;
  /** Key of the chosen journey. */
  chosen?: string;
  onChange: (key: string) => void;
}

/** "03 of 12"; in Vietnamese "3 trên 12". */
const written = (count: number) =>
  getCurrentLocale().startsWith('vi') ? String(count) : String(count).padStart(2, '0').slice(-2);

function countsOf(journey: JourneyView, reservation: CheckInReservation) {
  const everybody = travellersOn(journey, reservation);
  return { all: everybody.length, checkedIn: everybody.filter(({ isCheckin }) => isCheckin).length };
}

/** How many are checked in, or when that begins. */
function Standing({ journey, all, checkedIn }: ReturnType<typeof countsOf> & { journey: JourneyView }) {
  const system = useAppSelector((state) => state.system);
  if (!checkedIn) {
    const opening = dateFormat(new Date(checkInOpening(journey, { system })), '%a, %d %b %Y, %H:%M');
    return (
      <View style={styles.state}>
        {checkInPhase(journey, { system }) === 'later' && (
          <AppText style={styles.note}>{format(translate('check_in_opens_at'), opening)}</AppText>
        )}
      </View>
    );
  }
  const text = format(translate('checked_in_pax_number'), written(checkedIn), written(all));
  return (
    <View style={styles.state}>
      <Icon name="tick_complete" size={Dimensions.iconSmall} color={Colors.tickCompleted} />
      <AppText style={styles.note}>{text}</AppText>
    </View>
  );
}

/**
 * The journeys of the booking. One that can't be checked in here says what to do instead, and a cancelled one is only
 * there to be seen.
 */
export function ListFlightCheckIn({ reservation, chosen, onChange }: Props) {
  if (!reservation) return null;
  const { journeys, cancelledJourneys } = reservation;
  return (
    <View accessibilityRole="radiogroup" style={styles.list}>
      {sortBy([...journeys, ...cancelledJourneys], ['fromMinutesLocal']).map((journey) => {
        const isChosen = journey.key === chosen;
        if (journey.isCancelled) {
          return (
            <Fragment key={journey.key}>
              <Card>
                <FlightLegCard item={journey} showClass={false} />
              </Card>
              {/* Travellers who have cancelled one journey and keep another need no help. */}
              {(journeys.includes(journey) || !journeys.length) && <CallUs style={styles.call} />}
            </Fragment>
          );
        }
        const counts = countsOf(journey, reservation);
        // A journey leads to its boarding passes, too, also when nobody can check in for it here any more.
        const opens = journey.isSupportedOCI || counts.checkedIn > 0;
        return (
          <Card key={journey.key} style={isChosen && styles.chosen}>
            <PressableArea
              accessibilityRole={opens ? 'radio' : 'button'}
              aria-checked={opens ? isChosen : undefined}
              onPress={() => (opens ? onChange(journey.key) : void showParameterArticle('check_in_note'))}
            >
              <FlightLegCard item={journey} showClass={false} />
              <View style={styles.footer}>
                {opens ? (
                  <>
                    <Standing journey={journey} {...counts} />
                    <AppText style={styles.action}>{translate('choose')}</AppText>
                    <CheckDotCircle isChecked={isChosen} />
                  </>
                ) : (
                  <>
                    <AppText style={[styles.action, styles.state]}>{translate('detail_see')}</AppText>
                    <Icon
                      name="exclamation-solid"
                      size={Dimensions.iconSmall}
                      color={Colors.tickUncompleted}
                    />
                    <AppText style={styles.note}>{translate('unsupported_flight_trip')}</AppText>
                  </>
                )}
              </View>
            </PressableArea>
          </Card>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: Dimensions.paddingDefault, padding: Dimensions.paddingDefault },
  chosen: { outlineWidth: 2, outlineColor: Colors.primaryColor, outlineStyle: 'solid' },
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    marginHorizontal: Dimensions.paddingDefault,
    borderTopWidth: 1,
    borderTopColor: Colors.separator,
  },
  call: { backgroundColor: Colors.whiteColor },
  state: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  note: { flexShrink: 1, fontSize: Dimensions.textSmall },
  action: { color: Colors.primaryColor, fontFamily: Fonts.KoHo_SemiBold },
});
