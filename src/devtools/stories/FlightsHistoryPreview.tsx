/*
 * Loads the traveller's trips once, parts them into upcoming and past ones and draws each as a
 * card. The page holds the records and derives its two sections from them, while a card works out
 * its badge, route and sum from its own record alone. A failed request is logged to the console
 * and leaves both sections empty.
 */
import { useEffect, useMemo, useState } from 'react';
import { SectionList, StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { backendClients } from '@/core/backends/clients';
import { dayjs } from '@/core/dates';
import { getMoneyByCode } from '@/core/money';
import { contentOf } from '@/core/records/reading';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { ActivityIndicator } from '@/ui/ActivityIndicator';
import { Button } from '@/ui/buttons/Button';
import { Card } from '@/ui/Card';
import { InputCustom } from '@/ui/fields/InputCustom';
import { Icon } from '@/ui/pictures/Icon';
import { LineDash } from '@/ui/pictures/LineDash';
import { AppText } from '@/ui/text/AppText';
import { Heading } from '@/ui/text/Heading';

interface Sum {
  totalAmount: number;
}

/**
 * The fields of the answer that this preview reads. Without an itinerary the card has no route,
 * and without a departure time no date.
 */
interface TripRecord {
  key: string;
  locator: string;
  reservationSummary: { itinerary?: string; charges: Sum; payments: Sum; refunds: Sum };
  bookingInformation: { cancellation?: unknown; currency: { code: string } };
  extraData: { departureLocalScheduledTime?: string; currencyFormat?: string };
}

/**
 * The keys are also the texts that `translate` is asked for. A badge without a colour keeps the
 * usual text colour as well, since white would be lost without a background.
 */
const badges = {
  canceled: { color: undefined, glyph: undefined },
  paid: { color: Colors.activeColor, glyph: 'notifi_checkin' },
  unpaid: { color: Colors.secondaryColor, glyph: undefined },
};

function statusOf({ reservationSummary, bookingInformation }: TripRecord): keyof typeof badges {
  // Comes before the sums, so a cancelled trip is never shown as unpaid, whatever is still open.
  if (bookingInformation.cancellation) return 'canceled';
  const { charges, refunds, payments } = reservationSummary;
  // Refunds are added, because money given back no longer covers the charges: 3000 charged, 500
  // refunded and 3000 paid leaves 500 due, hence 'unpaid'. With 3500 paid nothing is due. Paying
  // too much gives a negative sum, which counts as 'paid'.
  const due = charges.totalAmount + refunds.totalAmount - payments.totalAmount;
  return due > 0 ? 'unpaid' : 'paid';
}

/**
 * A trip without a departure time counts as past, and so does one whose time can't be read, since
 * a comparison with NaN is false.
 */
const leavesLater = ({ extraData: { departureLocalScheduledTime: time } }: TripRecord, now: number) =>
  Boolean(time) && dayjs(time).valueOf() > now;

/** Another way to show the traveller's trips, to be judged before it is built. */
export function FlightsHistoryPreview() {
  const [trips, setTrips] = useState<TripRecord[]>([]);
  // True from the start, so the first drawing already shows the indicator and not just two empty
  // sections.
  const [isLoading, setLoading] = useState(true);

  useEffect(() => {
    // The request isn't cancelled when the page goes away. This flag keeps a late answer from
    // setting state after that.
    let isShown = true;
    // `catch` stands before `finally`, so the indicator goes away after a failure too. The empty
    // list of causes below makes this run once for each mounting.
    backendClients.sls
      .get('/mobile/users/trips')
      .then((answer) => isShown && setTrips(contentOf(answer) as TripRecord[]))
      .catch(console.error)
      .finally(() => isShown && setLoading(false));
    return () => {
      isShown = false;
    };
  }, []);

  const sections = useMemo(() => {
    // One moment for both filters, so each trip falls into exactly one section, even if it departs
    // between the two passes. The parting is done again only when `trips` changes.
    const now = Date.now();
    return [
      { title: 'Upcoming Trips', data: trips.filter((trip) => leavesLater(trip, now)) },
      { title: 'Past Journeys', data: trips.filter((trip) => !leavesLater(trip, now)) },
    ];
  }, [trips]);

  // Both headings are there even when their section has no trips. The indicator comes after the
  // list and goes once the request has ended, well or badly.
  return (
    <View style={styles.page}>
      <View style={styles.search}>
        <Icon name="search" size={Dimensions.iconSmall} color={Colors.gray} />
        <View style={styles.field}>
          <InputCustom placeholder="Find your trip" />
        </View>
        <Button title="Use PNR" styleContainer={styles.pill} />
      </View>
      <SectionList
        sections={sections}
        keyExtractor={({ key }) => key}
        renderSectionHeader={({ section }) => <Heading>{section.title}</Heading>}
        renderItem={({ item }) => <TripCard trip={item} />}
        contentContainerStyle={styles.list}
      />
      {isLoading && <ActivityIndicator backgroundColor="transparent" />}
    </View>
  );
}

/**
 * Takes the whole record and keeps no state, so a card is right for whatever trip the list gives
 * it.
 */
function TripCard({ trip }: { trip: TripRecord }) {
  const { reservationSummary, bookingInformation, extraData, locator } = trip;
  const status = statusOf(trip);
  const { color, glyph } = badges[status];
  // Takes the first city pair of the itinerary. `match` gives null when there is none, and the
  // itinerary itself may be missing; both end in an empty `route`.
  const [route = ''] = reservationSummary.itinerary?.match(App.cityPairIdentifierFormat) ?? [];
  // 'HAN - SGN' gives 'HAN' and 'SGN'. An empty route leaves `to` undefined, and the card then
  // omits the whole line with the plane.
  const [from, to] = route.split(' - ');
  // May find no currency, in which case the sum stays blank.
  const money = getMoneyByCode(bookingInformation.currency.code, extraData.currencyFormat);
  const departure = extraData.departureLocalScheduledTime;

  // The sum at the foot is the total of the charges, not what is still due; that shows only in the
  // badge.
  return (
    <Card style={styles.card}>
      <View style={styles.line}>
        <AppText>{departure && dayjs(departure).format(App.defaultDateFormat)}</AppText>
        <View style={[styles.badge, color && { backgroundColor: color }]}>
          {glyph && <Icon name={glyph} size={12} color={Colors.whiteColor} />}
          <AppText style={color && styles.badgeText}>{translate(status)}</AppText>
        </View>
      </View>
      {to && (
        <View style={styles.line}>
          <AppText style={styles.code}>{from}</AppText>
          <Icon name="planes_right_black" size={Dimensions.iconNormal} color={Colors.primaryColor} />
          <AppText style={styles.code}>{to}</AppText>
        </View>
      )}
      <LineDash widthDash={4} />
      <View style={styles.line}>
        <View style={styles.ticket}>
          <View style={[styles.notch, styles.left]} />
          <AppText>{locator}</AppText>
          <View style={[styles.notch, styles.right]} />
        </View>
        <AppText style={styles.sum}>{money?.func(reservationSummary.charges.totalAmount)}</AppText>
      </View>
    </Card>
  );
}

/**
 * Width of the white circles at both ends of the locator. They are moved out by half of it, 5, so
 * that half of each lies over the gray and looks like a punched edge.
 */
const NOTCH = 10;

const styles = StyleSheet.create({
  page: { flex: 1, width: '100%' },
  search: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: Dimensions.paddingDefault },
  field: { flex: 1 },
  pill: { width: 'auto', paddingHorizontal: 16, borderRadius: 24 },
  list: { gap: 12, padding: Dimensions.paddingDefault },
  card: { gap: 12, padding: 16 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  badge: { flexDirection: 'row', alignItems: 'center', gap: 4, padding: 4, borderRadius: 4 },
  badgeText: { color: Colors.whiteColor },
  code: { fontFamily: Fonts.JambonoVN_Medium, fontSize: Dimensions.textUltraBig },
  ticket: { paddingVertical: 4, paddingHorizontal: 16, backgroundColor: Colors.ltGray },
  notch: {
    position: 'absolute',
    top: '50%',
    width: NOTCH,
    height: NOTCH,
    borderRadius: NOTCH / 2,
    backgroundColor: Colors.whiteColor,
  },
  left: { left: -NOTCH / 2 },
  right: { right: -NOTCH / 2 },
  sum: { fontFamily: Fonts.KoHo_Bold },
});
