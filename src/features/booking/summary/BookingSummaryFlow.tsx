import { useIsFocused, useNavigation } from '@react-navigation/native';
import { ScrollView, StyleSheet } from 'react-native';
import type { AnyNavigation } from '@/app/core/navigation';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { Fonts } from '@/app/core/theme/fonts';
import { translate } from '@/app/core/translation';
import { useEscape } from '@/app/hooks/useEscape';
import { useAppSelector } from '@/state/hooks';
import { Background } from '@/ui/Background';
import { Gradient } from '@/ui/pictures/Gradient';
import { AppText } from '@/ui/text/AppText';
import { InsuranceSummary } from './InsuranceSummary';
import { JourneySummary } from './JourneySummary';
import { PassengerSummary } from './PassengerSummary';
import { returnTo, returnToCopy, returnToOutbound } from './returnTo';

const { cardDepartureSummaryHeaderColor, cardArrivalSummaryHeaderColor, footer } =
  Colors.flightInfoSummaryCard;

/** Everything that has been chosen so far, with the way back to each choice. */
export function BookingSummaryFlow() {
  const navigation = useNavigation<AnyNavigation>();
  useEscape(useIsFocused());
  const { departureFlight, arrivalFlight, pax, passengers } = useAppSelector(({ booking }) => booking);
  const { selectedFlights, travelOptions } = useAppSelector(({ booking }) => booking.multiCityBooking);
  const { chosenAncillaries, chosenSeats } = useAppSelector(({ service }) => service.multiCityBooking);
  const { chooseAncillary, seatsChoose, ancillary, CardInsurance } = useAppSelector(({ service }) => service);
  const total = useAppSelector(({ payment }) => payment.totalPrice);
  const formatMoney = useAppSelector(({ main }) => main.formatMoney);

  const shared = { pax, services: chooseAncillary };

  return (
    <Background>
      <ScrollView contentContainerStyle={styles.content}>
        <PassengerSummary passengers={passengers} />
        {departureFlight && (
          <JourneySummary
            {...shared}
            data={departureFlight}
            index={1}
            title={translate('flight_departure')}
            backgroundHeader={cardDepartureSummaryHeaderColor}
            seats={seatsChoose.departure}
            included={ancillary.departureFlight?.free?.PackageItems}
            onEdit={() => returnToOutbound(navigation)}
          />
        )}
        {arrivalFlight && (
          <JourneySummary
            {...shared}
            data={arrivalFlight}
            index={2}
            title={translate('flight_return')}
            backgroundHeader={cardArrivalSummaryHeaderColor}
            seats={seatsChoose.return}
            included={ancillary.arrivalFlight?.free?.PackageItems}
            onEdit={() => returnTo('FlightArrival')}
          />
        )}
        {selectedFlights.map((flight, leg) => (
          <JourneySummary
            key={flight.key}
            pax={pax}
            services={chosenAncillaries}
            data={flight}
            index={leg + 1}
            title={`${translate('flying')} ${leg + 1}`}
            backgroundHeader={cardDepartureSummaryHeaderColor}
            seats={chosenSeats.filter(({ journey }) => journey.index === leg + 1)}
            onEdit={() => returnToCopy(travelOptions[leg]?.navigationKey, navigation)}
          />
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
});
