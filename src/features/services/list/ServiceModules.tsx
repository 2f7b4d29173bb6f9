/*
 * Lists the services for the chosen flights above a button that leads on, and opens one of their
 * cards when the route's parameters name it. Flights, passengers and offers are read from the
 * store and turned into rows. Whether the insurance row shows depends on a separate quote, which
 * is asked for from here too. A request for the insurance card therefore waits until that quote is
 * in the store.
 */
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { Colors } from '@/core/theme/colors';
import { useOnceSeen, useWhileSeen } from '@/core/useWhileSeen';
import { askForInsurance } from '@/features/common/bookingSteps/insuranceQuote';
import { useSteps } from '@/features/common/bookingSteps/openStep';
import { openService } from '@/features/common/services/openService';
import { ServiceItem } from '@/features/common/services/ServiceItem';
import { ServicesHeading } from '@/features/common/services/ServicesHeading';
import { getAncillaryServicesDefinition } from '@/features/common/services/serviceDefinitions';
import { listServiceRows } from '@/features/common/services/serviceRow';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { PageAction } from '@/frame/pages/PageAction';
import { isFilled } from '@/state/emptyRecord';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { useAsk } from '@/state/useAsk';

/** The extras for the chosen flights. None of them has to be taken. */
export function ServiceModules({ navigation, route }: ModuleProps) {
  const { openStepAfter } = useSteps();
  const departureFlight = useAppSelector(({ booking }) => booking.departureFlight);
  const arrivalFlight = useAppSelector(({ booking }) => booking.arrivalFlight);
  const passengers = useAppSelector(({ booking }) => booking.passengers);
  const offers = useAppSelector(({ service }) => service.ancillary);
  useInsuranceQuote();
  const isInsuranceOffered = useAppSelector(({ service }) => isFilled(service.insurance));
  // Null means that no answer is there yet. Any other value counts as known, even one with nothing
  // in it, which isFilled turns down as an offer.
  const isInsuranceKnown = useAppSelector(({ service }) => service.insurance !== null);

  // The insurance row keeps its place among the others; just its show flag is replaced, by what
  // the quote says.
  const rows = useMemo(
    () =>
      listServiceRows(getAncillaryServicesDefinition(), offers, { departureFlight, arrivalFlight }).map(
        (row) => (row.key === App.keyCardService.CardInsurance ? { ...row, show: isInsuranceOffered } : row),
      ),
    [offers, departureFlight, arrivalFlight, isInsuranceOffered],
  );
  const context = { departureFlight, arrivalFlight, passengers, typeCall: route?.params?.typeCall };

  const wanted: string | undefined = route?.params?.key;
  // Another screen may ask for a card, once. The price of an insurance may still be on its way.
  const isReady = wanted !== App.keyCardService.CardInsurance || isInsuranceKnown;
  useWhileSeen(() => {
    if (!wanted || !isReady) return;
    // The request is cleared before the card opens, so that coming back to this list doesn't open
    // it again. The values read from route in this drawing are still at hand below.
    navigation?.setParams({ key: undefined, journeyIndex: undefined });
    const row = rows.find(({ key }) => key === wanted);
    // Journey 2 begins with the way back; any other number, or none, names no first trip.
    const firstTrip = route?.params?.journeyIndex === 2 ? 'return' : undefined;
    // A key without a row opens nothing, though the request is used up all the same.
    if (row) openService(row, { ...context, firstTrip });
  }, [wanted, isReady]);

  // Placed after the hooks, whose order must not depend on whether a flight is chosen.
  if (!departureFlight) return null;
  return (
    <View style={styles.list}>
      <ServicesHeading count={rows.length} style={styles.heading} />
      {rows.map((row) => (
        <ServiceItem key={row.key} item={row} {...context} />
      ))}
      <PageAction onPress={() => void openStepAfter('ServiceBooking')} />
    </View>
  );
}

/** Asks what an insurance costs, and once more whenever it is somebody else who flies, or elsewhere. */
function useInsuranceQuote(): void {
  const { getState } = useAppStore();
  const ask = useAsk();
  const { departureFlight, arrivalFlight, passengers } = useAppSelector(({ booking }) => booking);
  // No quote is asked for before there is an outbound flight. The request gets getState rather
  // than values from this drawing, so it can read the state as it is when it runs.
  useOnceSeen(
    () => departureFlight && askForInsurance(ask, getState),
    [departureFlight, arrivalFlight, passengers],
  );
}

const styles = StyleSheet.create({
  list: { paddingTop: 14 },
  heading: { color: Colors.chooseService.headerTextColor },
});
