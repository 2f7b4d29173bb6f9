import { StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { TYPE_CALL } from '@/core/constants/enums';
import { getActionsMain } from '@/core/facade';
import { createFullName, format } from '@/core/text';
import { textOr, translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { findAncillaryServiceDefinition } from '@/features/common/services/serviceDefinitions';
import type { CheckInPassenger } from '@/state/checkIn/types';
import { seatsByFlight } from '@/state/service/choiceTexts';
import type { SeatChoice } from '@/state/service/types';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Card } from '@/ui/Card';
import { CheckBox } from '@/ui/fields/CheckBox';
import { CheckSquare } from '@/ui/fields/CheckSquare';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';

interface Props {
  data: CheckInPassenger;
  /** The seats chosen for this check-in, beside those that the passenger had before. */
  seats?: readonly SeatChoice[];
  isChecked?: boolean;
  /** Called when the card is pressed; without it the card is no button. */
  onPress?: () => void;
  /** Ticks a passenger who is checked in but lacks the pass for one of the flights, which may open later than the first. */
  onCheckAgain?: () => void;
}

/** Whether travellers may choose a seat at check-in at all. */
export const sellsSeats = () =>
  findAncillaryServiceDefinition(App.keyCardService.CardSeat, TYPE_CALL.CHECKIN_MORE_ANCILLARY) !== undefined;

function detailsOf({ key, title, gender }: CheckInPassenger): string {
  const type = App.passengerTypeCodes.find((candidate) => candidate.key === key);
  const known = (values: readonly { label: string; value: string }[], value = '') => {
    const entry = values.find((candidate) => candidate.value.toLowerCase() === value.toLowerCase());
    return entry ? textOr(entry.label, entry.value) : value;
  };
  const [label, value] = getActionsMain()?.isAdultCategory(key)
    ? ['title', known(App.titles, title)]
    : ['gender', known(App.genders, gender)];
  return [value && `${translate(label)}: ${value}`, translate(type?.label)].filter(Boolean).join('   ');
}

/** One passenger of a journey: name, seat, and whether they are checked in. */
export function CheckInPassengerCard({ data, seats = [], isChecked = false, onPress, onCheckAgain }: Props) {
  const { name, middleName, surName, lap, isCheckin, flightsToCome = [] } = data;
  const seatNames = sellsSeats() ? seatsByFlight([...data.seatChoose, ...seats]) : [];
  const content = (
    <>
      <View style={styles.line}>
        <AppText isAsWritten style={styles.name}>
          {createFullName(name, middleName, surName)}
          {lap && ` + ${translate('infants')}`}
        </AppText>
        {seatNames.length > 0 && (
          <View style={styles.seat}>
            <AppText style={styles.seatLabel}>
              {`${translate('seat').trim()}: `}
              <AppText style={styles.seatName}>{seatNames.join(',\n')}</AppText>
            </AppText>
          </View>
        )}
      </View>
      <AppText isDetail>{detailsOf(data)}</AppText>
      <View style={styles.line}>
        <Icon
          name={isCheckin ? 'tick_complete' : 'exclamation-solid'}
          size={Dimensions.iconSmall}
          color={isCheckin ? Colors.tickCompleted : Colors.tickUncompleted}
        />
        <AppText style={styles.state}>{translate(isCheckin ? 'checked_in' : 'not_checked_in')}</AppText>
        {onPress &&
          (isCheckin ? (
            <AppText style={styles.action}>{translate('view_boarding_pass')}</AppText>
          ) : (
            <CheckSquare isChecked={isChecked} size={36} checkMarkStyle={{ color: Colors.gray }} />
          ))}
      </View>
    </>
  );
  return (
    <Card>
      {onPress ? (
        <PressableArea
          accessibilityRole={isCheckin ? 'button' : 'checkbox'}
          aria-checked={isCheckin ? undefined : isChecked}
          onPress={onPress}
          style={styles.card}
        >
          {content}
        </PressableArea>
      ) : (
        <View style={styles.card}>{content}</View>
      )}
      {onCheckAgain && flightsToCome.length > 0 && (
        <CheckBox
          isSquare
          label={format(translate('check_in_rest'), flightsToCome.join(', '))}
          isChecked={isChecked}
          onCheckedChange={onCheckAgain}
          checkMarkStyle={{ color: Colors.gray }}
          styleContainer={styles.again}
        />
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 4, padding: Dimensions.paddingDefault },
  again: { paddingHorizontal: Dimensions.paddingDefault, paddingBottom: Dimensions.paddingDefault },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 28 },
  name: { flex: 1, fontFamily: Fonts.KoHo_SemiBold, fontSize: Dimensions.textMedium },
  seat: {
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderWidth: 1,
    borderRadius: Dimensions.borderRadius,
    borderColor: Colors.primaryColor,
  },
  seatLabel: { color: Colors.primaryColor, fontSize: Dimensions.textSmall },
  seatName: { color: Colors.primaryColor, fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textSmall },
  state: { flex: 1, fontFamily: Fonts.KoHo_SemiBold },
  action: { color: Colors.primaryColor, fontFamily: Fonts.KoHo_SemiBold },
});
