/*
 * Reminds the traveller of services not chosen yet, in a row that scrolls sideways between two
 * arrows. The service state is checked against each service definition, and what remains is drawn
 * as items that lead back to the booking step for services. The arrows and the traveller's swipes
 * share one remembered scroll position, from which each arrow press moves by one item. With
 * nothing left to choose, the card disappears.
 */
import { useMemo, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import type { AncillaryServiceDefinition } from '@/core/airline/parameters';
import { toUpperCaseFirst } from '@/core/text';
import { textOr, translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfWidth } from '@/core/theme/screen';
import { useSteps } from '@/features/common/bookingSteps/openStep';
import { ServiceIcon } from '@/features/common/services/ServiceIcon';
import { getAncillaryServicesDefinition, serviceTitle } from '@/features/common/services/serviceDefinitions';
import { isFilled } from '@/state/emptyRecord';
import { useAppSelector } from '@/state/hooks';
import type { ServiceState } from '@/state/service/types';
import { ArrowButton } from '@/ui/buttons/ArrowButton';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Card } from '@/ui/Card';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';

/**
 * Item width, snapping distance and arrow step all use this value; if one differed, the list would
 * come to rest in the middle of an item. Two items take 82 percent of the width, which leaves the
 * rest to arrows and margins. It is worked out once, when the module loads.
 */
const ITEM_WIDTH = percentOfWidth(41);

/** The name of a service, as the airline's settings call it where these have words. */
const nameOf = (definition: AncillaryServiceDefinition) =>
  definition.title ? textOr(definition.title, serviceTitle(definition)) : serviceTitle(definition);

/** Whether the traveller could still have the service and hasn't chosen it. */
function isMissing({ key }: AncillaryServiceDefinition, service: ServiceState, hasReturnFlight: boolean) {
  const { ancillary, chooseAncillary, seatsChoose, insurance, CardInsurance } = service;
  // Insurance is kept apart from the flights' offers: the quote is in insurance, the choice in
  // CardInsurance. Without a filled quote it isn't counted as missing.
  if (key === App.keyCardService.CardInsurance) return isFilled(insurance) && !isFilled(CardInsurance);
  if (key === App.keyCardService.CardSeat) {
    // One seat on a flight is enough, whoever it is for. With two seats on the way out and none on
    // the way back, seats are missing if there is a return flight, and not missing otherwise.
    return !seatsChoose.departure.length || (hasReturnFlight && !seatsChoose.return.length);
  }
  const category = toUpperCaseFirst(key);
  // One flight that offers the service is enough, and a flight without offers simply counts as not
  // offering it.
  const isOffered = [ancillary.departureFlight, ancillary.arrivalFlight].some(
    (offer) => offer?.categories[category],
  );
  // An emptied list counts like no list at all, so a service that was taken back appears here
  // again.
  return isOffered && !chooseAncillary[key]?.length;
}

/** Shows before paying what hasn't been chosen yet, with a way back to it. */
export function ServiceRemain() {
  const { openStep } = useSteps();
  const service = useAppSelector((state) => state.service);
  const hasReturnFlight = useAppSelector(({ booking }) => Boolean(booking.arrivalFlight));
  const list = useRef<ScrollView>(null);
  // Kept in a ref because it changes many times during a swipe, and none of these changes needs a
  // new drawing.
  const offset = useRef(0);
  const missing = useMemo(
    () =>
      getAncillaryServicesDefinition().filter((definition) =>
        isMissing(definition, service, hasReturnFlight),
      ),
    [service, hasReturnFlight],
  );
  // The hooks above run even when nothing is missing, so this return can't move before them.
  if (!missing.length) return null;

  // With items 160 wide and the list at 320, the left arrow scrolls to 160. At 100 it would reach
  // -60, which is raised to 0.
  const step = (items: number) =>
    list.current?.scrollTo({ x: Math.max(0, offset.current + items * ITEM_WIDTH), animated: true });

  // A pressed item passes its key as a parameter of the step, under the name by which the list of
  // services looks for the card to open.
  return (
    <Card style={styles.card}>
      <View style={styles.header}>
        <View style={styles.badge}>
          <Icon name="notifi_active" size={18} color="#25A006" />
        </View>
        <AppText accessibilityRole="header" style={styles.title}>
          {translate('description_miss_ancillary').trim()}
        </AppText>
      </View>
      <View style={styles.row}>
        <ArrowButton side="left" size={14} onPress={() => step(-1)} style={styles.arrow} />
        <ScrollView
          ref={list}
          horizontal
          showsHorizontalScrollIndicator={false}
          snapToInterval={ITEM_WIDTH}
          decelerationRate="fast"
          scrollEventThrottle={16}
          onScroll={({ nativeEvent }) => {
            // Swipes and the scrolling started by the arrows both report here, so the next step
            // begins where the list really stands.
            offset.current = nativeEvent.contentOffset.x;
          }}
        >
          {missing.map((definition) => (
            <PressableArea
              key={definition.key}
              onPress={() => void openStep('ServiceBooking', { key: definition.key })}
              style={styles.item}
            >
              <ServiceIcon uri={definition.uri} size={32} />
              <AppText numberOfLines={2} style={styles.name}>
                {nameOf(definition)}
              </AppText>
            </PressableArea>
          ))}
        </ScrollView>
        <ArrowButton side="right" size={14} onPress={() => step(1)} style={styles.arrow} />
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { margin: Dimensions.paddingDefault, paddingVertical: 10 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 12 },
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 36,
    height: 36,
    borderRadius: 18,
    backgroundColor: '#25A0061a',
  },
  title: { flex: 1, fontFamily: Fonts.JambonoVN_Medium },
  row: { flexDirection: 'row', alignItems: 'center', marginTop: 6 },
  // The arrow is narrow, so that two services fit in between.
  arrow: { width: 22, height: 48 },
  item: { flexDirection: 'row', alignItems: 'center', gap: 8, width: ITEM_WIDTH, minHeight: 52, padding: 4 },
  name: { flex: 1, fontFamily: Fonts.KoHo_Medium },
});
