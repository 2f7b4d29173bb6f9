import { StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { areNumbered } from '@/core/trips';
import { FlightLegCard } from '@/features/common/flights/FlightLegCard';
import { numberedFlight } from '@/features/common/flights/numberedFlight';
import { CollapseView } from '@/ui/CollapseView';
import type { ShownJourney } from './newFlight';

interface Props {
  departureJourney?: object;
  returnJourney?: object;
  journeys?: readonly ShownJourney[];
  showClass?: boolean;
  /** Whether the journeys show only once their title is pressed. */
  isFolded?: boolean;
}

/** The journeys that are being paid for; one that has left isn't among them. */
export function ModuleInfoFlightGroup({
  departureJourney,
  returnJourney,
  journeys = [],
  showClass,
  isFolded,
}: Props) {
  if (!departureJourney && !returnJourney) return null;
  const hasNumbers = areNumbered(journeys.map(({ cityPair }) => cityPair));
  const titleOf = ({ isDeparture }: ShownJourney, position: number) =>
    hasNumbers ? numberedFlight(position, journeys.length) : translate(isDeparture ? 'trip' : 'return_trip');
  return (
    <View style={styles.module}>
      <CollapseView title={translate('info_flight')} visible={isFolded}>
        <View style={styles.journeys}>
          {journeys.map(
            (journey, position) =>
              !journey.deadline && (
                <FlightLegCard
                  key={journey.key}
                  item={journey}
                  titleTrip={titleOf(journey, position)}
                  showClass={showClass}
                  style={[styles.journey, journey.isEditingJourney && styles.changed]}
                />
              ),
          )}
        </View>
      </CollapseView>
    </View>
  );
}

const styles = StyleSheet.create({
  module: { margin: Dimensions.paddingDefault, marginBottom: 0 },
  journeys: { gap: 8, padding: Dimensions.paddingDefault, paddingTop: 0 },
  journey: {
    borderWidth: 1,
    borderRadius: Dimensions.borderRadius,
    borderColor: Colors.separator,
  },
  changed: { borderColor: Colors.primaryColor },
});
