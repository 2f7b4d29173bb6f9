/*
 * Shows a whole booking on one scrolling page: the travellers, a card for each chosen journey, the
 * insurance if it was bought, and the total in a footer. The data comes from the store through
 * selectors, so the page keeps no copy that could grow old. Each card gets a callback that opens
 * the booking step where its choice was made. The journey cards get their title, colour and
 * callback from one helper, which tells trips of many cities from one-way and return trips.
 */
import { useIsFocused } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { CurrencyAmount } from '@/core/records/amounts';
import { formatNumber, translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { BookingType } from '@/core/trips';
import { useSteps } from '@/features/common/bookingSteps/openStep';
import { useEscape } from '@/frame/hooks/useEscape';
import { useAppSelector } from '@/state/hooks';
import { journeysOf } from '@/state/trip/journeys';
import { Background } from '@/ui/Background';
import { Card } from '@/ui/Card';
import { Gradient } from '@/ui/pictures/Gradient';
import { AppText } from '@/ui/text/AppText';
import { ChangeButton } from './ChangeButton';
import { JourneySummary } from './JourneySummary';
import { PassengerSummary } from './PassengerSummary';

/**
 * The styles at the end read the footer's colours while the module loads, so this has to stand
 * above them.
 */
const { cardDepartureSummaryHeaderColor, cardArrivalSummaryHeaderColor, footer } =
  Colors.flightInfoSummaryCard;

/** Everything that has been chosen so far, with the way back to each choice. */
export function BookingSummaryFlow() {
  const { openStep } = useSteps();
  useEscape(useIsFocused());
  const journeys = useAppSelector(journeysOf);
  const passengers = useAppSelector(({ booking }) => booking.passengers);
  const isMultiCity = useAppSelector(({ booking }) => booking.type === BookingType.MultiCity);
  const CardInsurance = useAppSelector(({ service }) => service.CardInsurance);
  // The footer takes the total from the payment state and does not add up the cards.
  const total = useAppSelector(({ payment }) => payment.totalPrice);
  // May be absent, and the amounts on this page are then left blank.
  const formatMoney = useAppSelector(({ main }) => main.formatMoney);

  /** What the journey is called, and the way back to where its flight was chosen. */
  function headingOf(index: number) {
    // Trips of many cities number their flights and share one step. Journeys count from 1 but
    // flightIndex from 0, so journey 2 opens the step with flightIndex 1.
    if (isMultiCity) {
      return {
        title: `${translate('flying')} ${index}`,
        backgroundHeader: cardDepartureSummaryHeaderColor,
        onEdit: () => void openStep('MultiCityBookingFlights', { flightIndex: index - 1 }),
      };
    }
    // Otherwise journey 1 is the way out and any other index counts as the return, and each has a
    // step of its own.
    return index === 1
      ? {
          title: translate('flight_departure'),
          backgroundHeader: cardDepartureSummaryHeaderColor,
          onEdit: () => void openStep('Flights'),
        }
      : {
          title: translate('flight_return'),
          backgroundHeader: cardArrivalSummaryHeaderColor,
          onEdit: () => void openStep('FlightArrival'),
        };
  }

  // The result of headingOf is spread into JourneySummary, so its property names must stay those
  // of that component's props. The insurance needs both a purchase key and a charge to be shown.
  return (
    <Background>
      <ScrollView contentContainerStyle={styles.content}>
        <PassengerSummary passengers={passengers} />
        {journeys.map((journey) => (
          <JourneySummary key={journey.flight.key} journey={journey} {...headingOf(journey.index)} />
        ))}
        {CardInsurance.purchaseKey && CardInsurance.chargeAmount && (
          <InsuranceSummary amount={CardInsurance.chargeAmount} />
        )}
      </ScrollView>
      <Gradient colors={footer.backgroundColorGradient} angle={180} style={styles.footer}>
        <AppText style={styles.label}>{translate('total_price')}</AppText>
        <AppText style={styles.total}>{formatMoney?.func(total)}</AppText>
      </Gradient>
    </Background>
  );
}

/**
 * The title is a translation key and is translated here, so callers must not pass a text that is
 * translated already.
 */
function Line({ title, amount }: { title: string; amount: number }) {
  return (
    <View style={styles.line}>
      <AppText style={styles.name}>{translate(title)}</AppText>
      <AppText style={styles.name}>{formatNumber(amount)}</AppText>
    </View>
  );
}

/** The insurance, which is bought once for the whole trip and so belongs to none of the flights. */
function InsuranceSummary({ amount }: { amount: CurrencyAmount }) {
  const { openStep } = useSteps();
  const formatMoney = useAppSelector(({ main }) => main.formatMoney);
  // Base and tax are added here, so the two lines at the foot of the card add up to this sum: 10
  // and 1 give 11.
  const total = formatMoney?.func(amount.baseAmount + amount.taxAmount);
  // Serves twice: as the visible name and as what the change button is said to change.
  const title = translate('insurance_service');

  // The sum stands both in the heading and beside the insurance, as that is the only service on
  // this card.
  return (
    <Card style={styles.card}>
      <View style={styles.line}>
        <AppText style={styles.heading}>{translate('other_service')}</AppText>
        <AppText style={styles.heading}>{total}</AppText>
      </View>
      <View style={styles.line}>
        <AppText style={styles.title}>{title}</AppText>
        <AppText>{total}</AppText>
        <ChangeButton of={title} onPress={() => void openStep('ServiceBooking', { key: 'CardInsurance' })} />
      </View>
      <Line title="insurance_service_base_price" amount={amount.baseAmount} />
      <Line title="insurance_service_tax" amount={amount.taxAmount} />
    </Card>
  );
}

const styles = StyleSheet.create({
  content: { gap: 14, padding: Dimensions.paddingDefault },
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: Dimensions.paddingDefault,
  },
  label: { fontFamily: Fonts.KoHo_SemiBold, fontSize: Dimensions.textMedium, color: footer.textColor },
  total: { fontFamily: Fonts.JambonoVN_Medium, fontSize: Dimensions.textHeader, color: footer.textColor },
  card: { gap: 6, padding: Dimensions.paddingDefault },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  heading: { fontFamily: Fonts.KoHo_Bold },
  title: { flex: 1, fontFamily: Fonts.KoHo_SemiBold },
  name: { fontSize: Dimensions.textSmall },
});
