import { StyleSheet } from 'react-native';
import { getParam } from '@/core/facade';
import { type AnyNavigation, NavigationService } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { selectUser } from '@/state/auth/selectors';
import { defaultCabinClass } from '@/state/booking/reducer';
import type { PaxCounts } from '@/state/booking/types';
import { isFilled } from '@/state/emptyRecord';
import { useAppSelector } from '@/state/hooks';
import { Link } from '@/ui/text/Link';
import { countTravellers } from './passengers';

interface Props {
  pax: PaxCounts;
  discountCode: string;
  navigation?: AnyNavigation;
}

/**
 * A profile books a chosen route for its owner alone, so the link is for one signed-in adult. It looks for flights without a code
 * and in any class, so whoever has entered one of these searches by themselves.
 */
export function PreferenceProfileLink({ pax, discountCode, navigation }: Props) {
  const isSignedIn = useAppSelector((state) => isFilled(selectUser(state)));
  const hasRoute = useAppSelector(({ booking }) => !!booking.from && !!booking.to);
  const hasUsualClass = useAppSelector(
    ({ booking, main }) =>
      !booking.cabinClass || booking.cabinClass === defaultCabinClass(main.cabinClasses ?? []),
  );
  const isOffered = getParam('feature_user_preference_profiles')?.enabled;
  if (!isOffered || !hasRoute || !isSignedIn || pax.adult !== 1 || countTravellers(pax) > 1) return null;
  if (discountCode.trim() || !hasUsualClass) return null;

  return (
    <Link
      text={translate('use_preference_profile')}
      onPress={() =>
        NavigationService.navigate('AccountPreferencesScreen', { filterCityPair: true }, navigation)
      }
      style={styles.link}
      textStyle={styles.text}
    />
  );
}

const styles = StyleSheet.create({
  link: { alignItems: 'center', justifyContent: 'center', minHeight: 44 },
  text: { color: Colors.primaryColor, textDecorationLine: 'underline' },
});
