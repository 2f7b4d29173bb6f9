/*
 * Draws one chosen journey as a coloured card with its price, route and flight details, and below
 * them the price split into sections that open and close. getPriceSections turns the journey, the
 * passenger counts and the travellers into sections, groups and lines, and the components here
 * only format and lay these out. Buttons lead back to the step where a flight or a service can be
 * changed. Which sections are open is the only state kept here, and each card has its own.
 */
import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import type { TravelOption } from '@/core/records/flights';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfWidth } from '@/core/theme/screen';
import { useSteps } from '@/features/common/bookingSteps/openStep';
import { withArrivalDay } from '@/features/common/flights/arrivalDay';
import { flightNumbers } from '@/features/common/flights/flightNumbers';
import type { SelectedFlight } from '@/state/booking/types';
import { useAppSelector } from '@/state/hooks';
import { filterInfantPass } from '@/state/service/choices';
import type { ChosenJourney } from '@/state/trip/journeys';
import { priceOfJourney } from '@/state/trip/price';
import { Accordion } from '@/ui/Accordion';
import { BandCard } from '@/ui/BandCard';
import { AppText } from '@/ui/text/AppText';
import { ChangeButton } from './ChangeButton';
import { getPriceSections, type PriceGroup } from './priceBreakdown';
import { SectionHeader } from './SectionHeader';

interface Props {
  /**
   * Carries the flight, its fare, the extras, the seats and the offers. Its index counts from 1.
   */
  journey: ChosenJourney;
  /**
   * A finished text, which also tells screen readers what the change button is for.
   */
  title: string;
  backgroundHeader: string;
  /** Leads back to where the flight was chosen. */
  onEdit: () => void;
}

const { cardSummaryTextColor, cardSummaryPriceColor, planeIconColor } = Colors.flightInfoSummaryCard;

/**
 * Both places take an equal share of the width around the plane, so the plane stays in the middle
 * however long the names are.
 */
function Route({ from, to }: TravelOption) {
  return (
    <View style={styles.route}>
      <AppText style={styles.place}>{`${from.name} (${from.code})`}</AppText>
      <Image source={App.iconFlight} style={styles.plane} />
      <AppText style={[styles.place, styles.end]}>{`${to.name} (${to.code})`}</AppText>
    </View>
  );
}

function describeFlight({ flight, fareOption }: SelectedFlight): string {
  // The times are read from the result of withArrivalDay and not from the flight itself, so that
  // whatever it does to them shows in the text.
  const { fromDateTime, fromTimeHours, toTimeHours, flights } = withArrivalDay(flight);
  const family = fareOption.fareType.identifier.toUpperCase();
  // Gives date, hours, flight numbers and fare family with bars between them. The family is in
  // capitals, so Eco ends the text as ECO.
  return [fromDateTime, `${fromTimeHours}-${toTimeHours}`, flightNumbers(flights), family].join(' | ');
}

/** One chosen flight with everything that is paid for it. */
export function JourneySummary({ journey, title, backgroundHeader, onEdit }: Props) {
  const pax = useAppSelector(({ booking }) => booking.pax);
  const passengers = useAppSelector(({ booking }) => booking.passengers);
  const formatMoney = useAppSelector(({ main }) => main.formatMoney);
  // Starts empty, so a card shows just the headings and sums of its sections until one is opened.
  const [openSections, setOpenSections] = useState<readonly number[]>([]);
  const { flight, fareOption } = journey.flight;

  // The card's own price comes from priceOfJourney, apart from the sections' totals, so a change
  // to how prices are reckoned must reach both. Sections are keyed by title, which works because
  // the three titles differ. A section without groups, such as the services when none were chosen,
  // passes undefined for isOpen: its header then has no arrow and its content is empty.
  return (
    <BandCard
      title={title}
      color={backgroundHeader}
      titleColor={cardSummaryTextColor}
      action={
        <>
          <AppText style={styles.total}>{formatMoney?.func(priceOfJourney(journey, pax))}</AppText>
          <ChangeButton of={title} color={cardSummaryTextColor} onPress={onEdit} />
        </>
      }
    >
      <View style={styles.body}>
        <Route {...flight} />
        <AppText isDetail>{describeFlight(journey.flight)}</AppText>
        <Accordion
          sections={getPriceSections({
            index: journey.index,
            pax,
            fareOption,
            services: journey.extras,
            seats: journey.seats,
            included: journey.offers?.free?.PackageItems,
            travellers: filterInfantPass(passengers),
          })}
          activeSections={openSections}
          onChange={setOpenSections}
          expandMultiple
          keyExtractor={(section) => section.title}
          sectionContainerStyle={styles.section}
          renderHeader={(section, _, isOpen) => (
            <SectionHeader
              title={translate(section.title)}
              amount={formatMoney?.func(section.total)}
              isOpen={section.groups.length ? isOpen : undefined}
            />
          )}
          renderContent={({ groups }) =>
            groups.length > 0 && (
              <View style={styles.lines}>
                {groups.map((group) => (
                  <PriceGroupLines key={group.title ?? ''} journeyIndex={journey.index} {...group} />
                ))}
              </View>
            )
          }
        />
      </View>
    </BandCard>
  );
}

/** Lines of the price under the service that they belong to. */
function PriceGroupLines({ journeyIndex, title, serviceKey, lines }: PriceGroup & { journeyIndex: number }) {
  const { openStep } = useSteps();
  const formatMoney = useAppSelector(({ main }) => main.formatMoney);
  // Lines at zero, such as extras that the fare includes, were not bought one by one, so their
  // group gets no change button.
  const costsSomething = lines.some(({ price }) => price !== 0);

  // App.Canopo is changed in the payment step and all else in the service step. The journey's
  // index goes along so that the step can open at the right flight.
  const edit = () =>
    void openStep(serviceKey === App.Canopo ? 'Payment' : 'ServiceBooking', {
      key: serviceKey,
      journeyIndex,
    });

  // A group without a title, such as the fares or the VAT, has neither heading nor button, and its
  // lines are not indented.
  return (
    <View style={styles.group}>
      {title && (
        <View style={styles.line}>
          <AppText style={styles.title}>{title}</AppText>
          {costsSomething && <ChangeButton of={title} onPress={edit} />}
        </View>
      )}
      {lines.map(({ name, price }) => (
        <View key={`${name} ${price}`} style={[styles.line, title !== undefined && styles.indented]}>
          <AppText style={styles.name}>{name}</AppText>
          <AppText style={styles.price}>{formatMoney?.func(price)}</AppText>
        </View>
      ))}
    </View>
  );
}

/**
 * The name takes the free width and wraps there, which keeps the prices at the right edge.
 */
const styles = StyleSheet.create({
  total: { fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textMedium, color: cardSummaryPriceColor },
  body: { gap: 8, padding: Dimensions.paddingDefault },
  route: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  place: { flex: 1, fontFamily: Fonts.KoHo_SemiBold },
  end: { textAlign: 'right' },
  plane: { width: percentOfWidth(4.5), height: percentOfWidth(4.5), tintColor: planeIconColor },
  section: { marginTop: 6, borderRadius: Dimensions.borderRadius, backgroundColor: '#FAFAFA' },
  lines: { gap: 8, padding: 10 },
  group: { gap: 6 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  indented: { paddingLeft: 12 },
  title: { flex: 1, fontFamily: Fonts.KoHo_SemiBold },
  name: { flex: 1, fontSize: Dimensions.textSmall },
  price: { fontFamily: Fonts.KoHo_Medium, fontSize: Dimensions.textSmall },
});
