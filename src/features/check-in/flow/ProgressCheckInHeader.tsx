import { StyleSheet, View } from 'react-native';
import { ociDoneStepTitle, ociMoreAncillariesStepTitle } from '@/core/airline/checkInSteps';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfWidth } from '@/core/theme/screen';
import { elevationShadowStyle } from '@/core/theme/shadows';
import { stepText } from '@/features/common/bookingPage/stepText';
import { isEverybodyCheckedIn } from '@/state/checkIn/canCheckIn';
import { useAppSelector } from '@/state/hooks';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';
import { useCheckInReservation } from './useCheckInReservation';

const { bgActive, bgInactive, iconActive, iconInactive } = Colors.progressStepColor;

/** How far the check-in has come: the present step is named, and so are its neighbours. */
export function ProgressCheckInHeader({ step }: { step: string }) {
  const reservation = useCheckInReservation();
  const sellsExtras = !reservation?.isMultiCityBooking && !reservation?.isUnclear;
  const steps = useAppSelector(({ main }) => main.checkInSteps).filter(
    ({ translate: title }) => sellsExtras || title !== ociMoreAncillariesStepTitle,
  );
  const current = steps.findIndex(({ translate: title }) => title === step);
  if (isEverybodyCheckedIn(reservation) && step !== ociDoneStepTitle) return null;

  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={`${stepText(current, steps.length)}: ${translate(step)}`}
      style={styles.bar}
    >
      {steps.map(({ translate: title, icon }, position) => {
        const isActive = position <= current;
        const isCurrent = position === current;
        const size = isCurrent ? CURRENT : OTHER;
        const isNamed = Math.abs(position - current) <= 1;
        return (
          <View key={title} style={[styles.step, isNamed && styles.named]}>
            <View style={styles.track}>
              <View style={[styles.line, position === 0 && styles.hidden]} />
              <View
                style={[
                  styles.circle,
                  { width: size, height: size, backgroundColor: isActive ? bgActive : bgInactive },
                ]}
              >
                <Icon name={icon} size={percentOfWidth(3.5)} color={isActive ? iconActive : iconInactive} />
              </View>
              <View style={[styles.line, position === steps.length - 1 && styles.hidden]} />
            </View>
            {isNamed && (
              <AppText numberOfLines={3} style={[styles.title, isCurrent && styles.current]}>
                {translate(title)}
              </AppText>
            )}
          </View>
        );
      })}
    </View>
  );
}

const CURRENT = percentOfWidth(10);
const OTHER = percentOfWidth(7);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    minHeight: CURRENT + 48,
    paddingVertical: 8,
    backgroundColor: Colors.whiteColor,
    ...elevationShadowStyle(3),
  },
  step: { flex: 1, alignItems: 'center' },
  // The titles of the steps need room, most of all in Vietnamese.
  named: { flex: 2.2 },
  track: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'stretch',
    height: CURRENT,
    marginBottom: 2,
  },
  line: { flex: 1, height: 2, backgroundColor: Colors.gray, opacity: 0.5 },
  hidden: { opacity: 0 },
  circle: { alignItems: 'center', justifyContent: 'center', borderRadius: CURRENT / 2 },
  title: {
    paddingHorizontal: 2,
    textAlign: 'center',
    fontSize: Dimensions.textSmall,
    lineHeight: 15,
    color: Colors.gray,
  },
  current: { fontFamily: Fonts.KoHo_Bold, color: Colors.black },
});
