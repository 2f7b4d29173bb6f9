/*
 * Renders a traveller's saved preferences as one pressable row: name and route, then e-mail and
 * marks, and on request the seat zone and the flight hours. All of it is derived from `data` at
 * each render, and a press hands the same object back to the caller.
 */
import { StyleSheet, View } from 'react-native';
import { getParam } from '@/core/facade';
import type { PreferenceProfile } from '@/core/records/account';
import { createFullName } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';

interface Props {
  data: PreferenceProfile;
  onPress: (profile: PreferenceProfile) => void;
  /** Whether to say, too, where and when the traveller likes to sit and fly. */
  expandedDetails?: boolean;
}

/** A traveller's usual trip, in a few words. */
export function PreferenceProfileRow({ data, onPress, expandedDetails = false }: Props) {
  const { passengerProfile, destination, seat, travelOptionsTimeRange: hours } = data;
  // The profile holds only the zone's key; the words to translate come from the parameter's list.
  // Without that list or a match, `zone` is undefined.
  const zone = getParam('configs_seat_zones')?.find(({ key }) => key === seat?.parameterKey);
  // Either end may be missing and is filtered out before the join, so a lone departure shows
  // without a dangling dash.
  const route = [destination?.departureAirport, destination?.arrivalAirport].map((end) => end?.code);
  // With 08:00 and 12:00 this gives "08:00 - 12:00", with a start alone "08:00", and with neither
  // an empty string, which hides the line below.
  const window = [hours?.start, hours?.end].filter(Boolean).join(' - ');

  // The `!!` before the length matters: a bare 0 would be rendered as text straight inside a View,
  // which React Native doesn't allow.
  return (
    <PressableArea onPress={() => onPress(data)} style={styles.row}>
      <View style={styles.line}>
        <AppText style={styles.name}>
          {createFullName(passengerProfile.firstName, undefined, passengerProfile.lastName)}
        </AppText>
        <AppText isStrong>{route.filter(Boolean).join(' - ')}</AppText>
      </View>
      <View style={styles.line}>
        <AppText numberOfLines={1} style={styles.email}>
          {passengerProfile.personalContactInformation?.email}
        </AppText>
        {!!data.serviceRequests?.length && (
          <Icon name="human-wheelchair" size={Dimensions.iconSmall} color={Colors.gray} />
        )}
        {data.isDefault && <AppText style={styles.default}>{translate('default')}</AppText>}
      </View>
      {expandedDetails && (
        <>
          {seat && (
            <AppText isDetail>
              {`${translate('preferences_seat_label')}: ${translate(zone?.keyLanguage)}`}
            </AppText>
          )}
          {!!window && (
            <AppText isDetail>{`${translate('preferences_flight_time_label')}: ${window}`}</AppText>
          )}
        </>
      )}
    </PressableArea>
  );
}

/**
 * Name and e-mail take the spare width, which pushes the route and the marks to the far edge. The
 * height is a minimum, so the row can grow with the expanded details.
 */
const styles = StyleSheet.create({
  row: { justifyContent: 'center', gap: 4, minHeight: 56, paddingVertical: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1, fontFamily: Fonts.KoHo_SemiBold },
  email: { flex: 1, color: Colors.gray, fontSize: Dimensions.textSmall },
  default: { color: Colors.primaryColor, fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textSmall },
});
