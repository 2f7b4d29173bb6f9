/*
 * Shows a service as a card that unfolds once something of it is chosen. `ServiceItem` reads the
 * choices from the store and summarizes them twice: in full for the texts, and without what the
 * booking already holds for the price. The result goes to `ServiceItemCard`, which knows nothing
 * of flights and wraps a `ChosenOnTrip` for each way. A press hands the row and its context to
 * `openService`; nothing here writes to the store.
 */
import { type ReactNode, useMemo } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { Images } from '@/assets/images/images';
import { App } from '@/core/airline/app';
import type { AncillaryServiceDefinition } from '@/core/airline/parameters';
import { toLowerSnakeCase } from '@/core/text';
import { rawTranslate, textOr, translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { isZoomedIn } from '@/core/theme/screen';
import { useAppSelector } from '@/state/hooks';
import { partitionDataService } from '@/state/service/choices';
import { isFree } from '@/state/trip/carryOver';
import { nothing, without } from '@/state/trip/wishes';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Card } from '@/ui/Card';
import { CheckCircle } from '@/ui/fields/CheckCircle';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';
import { openService } from './openService';
import { ServiceIcon } from './ServiceIcon';
import type { ServiceContext } from './serviceCard';
import { serviceTitle } from './serviceDefinitions';
import type { ServiceFlight, ServiceRow } from './serviceRow';
import { summarizeService } from './serviceSummary';

/** No line breaks behind a row's hyphen: one that is too long ends before the seat "10-B", not within it. */
const withWholeSeats = (text: string) => text.replace(/(\d)-/g, '$1-\u2060');

interface ChosenProps {
  /** The airports' codes; without them the text stands for the whole trip. */
  from?: string;
  /**
   * Shown only together with `from`, which alone decides whether the route is drawn.
   */
  to?: string;
  text: string;
  /**
   * Passing `undefined` gives the usual `App.iconFlight`, so a caller can choose a picture
   * conditionally.
   */
  plane?: ImageSourcePropType;
}

/** What is chosen of a service on one flight. */
export function ChosenOnTrip({ from, to, text, plane = App.iconFlight }: ChosenProps) {
  return (
    <View style={styles.trip}>
      {from && (
        <View style={styles.route}>
          <AppText style={styles.airport}>{from}</AppText>
          <Image source={plane} style={styles.plane} />
          <AppText style={styles.airport}>{to}</AppText>
        </View>
      )}
      {text !== '' && <AppText style={styles.choice}>{withWholeSeats(text)}</AppText>}
    </View>
  );
}

interface CardProps {
  /**
   * A service that isn't available but has `maskedIfNotAvailable` is paled by a layer on top. That
   * layer lets touches through, so a press still reaches `onPress`, which can then say why the
   * service can't be had.
   */
  item: AncillaryServiceDefinition & Pick<ServiceRow, 'show' | 'hasPackageItem'>;
  /** What is to be paid for the choice; absent where that is nothing more. */
  amount?: number;
  isChosen?: boolean;
  onPress: () => void;
  /** What is chosen. */
  children?: ReactNode;
}

/** A service of a list with its price; a press opens it. */
export function ServiceItemCard(props: CardProps) {
  // Without `isChosen` the amount decides, and 0 counts as chosen because only `undefined` means
  // no amount. A caller whose choice may cost nothing more passes `isChosen` itself, or the card
  // would stay folded.
  const { item, amount, isChosen = amount !== undefined, onPress, children } = props;
  // Until the store has a formatter, the bare number is shown: 12 becomes "12".
  const format = useAppSelector(({ main }) => main.formatMoney?.func) ?? String;
  // Names the translation of the subtitle. `item.subTitle` only switches that line on; its own
  // value is never displayed.
  const textKey = toLowerSnakeCase(item.key);
  return (
    <Card style={styles.card}>
      <PressableArea onPress={onPress}>
        <View style={styles.row}>
          <ServiceIcon uri={item.uri} size={36} />
          <View style={styles.text}>
            <AppText style={styles.title}>{serviceTitle(item)}</AppText>
            {item.subTitle && (
              <AppText style={styles.subtitle}>
                {rawTranslate(`ancillary_item_card_subtitle_${textKey}`)}
              </AppText>
            )}
            {item.hasPackageItem && (
              <View style={styles.included}>
                <CheckCircle isChecked size={14} />
                <AppText style={styles.subtitle}>{translate('included')}</AppText>
              </View>
            )}
            <ServiceIcon uri={item.logo} size={28} />
          </View>
          {amount !== undefined && <AppText style={styles.price}>{format(amount)}</AppText>}
          <Icon name="cheveron-right" size={14} color={Colors.gray} />
        </View>
        {isChosen && <View style={styles.trips}>{children}</View>}
      </PressableArea>
      {!item.show && item.maskedIfNotAvailable && <View pointerEvents="none" style={styles.mask} />}
    </Card>
  );
}

/**
 * Everything except `item` is passed on to `openService` as the context and from there into the
 * navigation parameters, so a prop added here travels along too.
 */
interface Props extends ServiceContext {
  item: ServiceRow;
}

const endsOf = ({ flight }: ServiceFlight) => ({ from: flight.from.code, to: flight.to.code });

/** One service of a list, with what is chosen of it there and back. */
export function ServiceItem({ item, ...context }: Props) {
  const { departureFlight, arrivalFlight, passengers } = context;
  const chooseAncillary = useAppSelector(({ service }) => service.chooseAncillary);
  const seatsChoose = useAppSelector(({ service }) => service.seatsChoose);
  const CardInsurance = useAppSelector(({ service }) => service.CardInsurance);
  // `nothing` is one shared object. A literal in its place would be new on every render and make
  // the memo below compute again each time.
  const held = useAppSelector(({ service }) => service.heldFrom) ?? nothing;
  // What a booking has already is no price to pay.
  const added = useMemo(
    () => without({ extras: chooseAncillary, seats: Object.values(seatsChoose).flat() }, held),
    [chooseAncillary, seatsChoose, held],
  );

  // Has to stay below the hooks: React needs the same ones to run on every render, also when there
  // is no flight to show.
  if (!departureFlight && !arrivalFlight) return null;

  const isInsurance = item.key === App.keyCardService.CardInsurance;
  const chosen = summarizeService(item.key, { chooseAncillary, seatsChoose, CardInsurance }, passengers);
  // Insurance also counts as chosen by its amount, so it doesn't depend on a text for either way.
  const isChosen = chosen.departure !== '' || chosen.arrival !== '' || (isInsurance && chosen.amount !== 0);

  // What is new of this service. An extra without an entry gives `undefined`, which the check for
  // the price treats like an empty list.
  const hasAdded = item.key === App.keyCardService.CardSeat ? added.seats : added.extras[item.key];
  // Flattening has mixed the seats of both ways, so all of them go under departure. That is enough
  // here because only the amount is taken from this second summary; the texts by way come from
  // `chosen`.
  const seatsAdded = { departure: [...added.seats], return: [] };
  const { amount } = summarizeService(
    item.key,
    { chooseAncillary: added.extras, seatsChoose: seatsAdded, CardInsurance },
    passengers,
  );

  /** The text with what the fare has already: at check-in nothing else says that, unless a free bag does. */
  function withFare({ fareOption }: ServiceFlight, text: string, isReturn = false): string {
    // Looked up by the fare of this very flight, so the two ways can differ. A fare without an
    // entry leaves the text as it is.
    const luggage = App.descriptionShortLuggageFare[fareOption.fareType.identifier];
    if (!luggage || !context.isCheckingIn || item.key !== App.keyNameAncillary.Baggage) return text;
    // The units come split by way, the way out at 0 and the way back at 1, so a free bag on one
    // way doesn't hide the fare's luggage on the other.
    const bags = partitionDataService(chooseAncillary[item.key])[isReturn ? 1 : 0];
    // The fare's luggage goes on a line above the choice. Empty parts are dropped: "23kg" with no
    // choice stays "23kg", without a blank line after it.
    return bags.some(isFree) ? text : [textOr(luggage, ''), text].filter(Boolean).join('\n');
  }

  // The price needs something new, the unfolding only something chosen. A bag that the booking
  // holds already is thus listed without a price. Insurance skips the test for new units, as it
  // has none in the lists. `isChosen` is worked out before `withFare` adds its line, so the fare's
  // luggage alone never unfolds the card.
  return (
    <ServiceItemCard
      item={item}
      amount={isChosen && (isInsurance || hasAdded?.length) ? amount : undefined}
      isChosen={isChosen}
      onPress={() => openService(item, context)}
    >
      {departureFlight && (
        <ChosenOnTrip
          {...endsOf(departureFlight)}
          text={withFare(departureFlight, chosen.departure)}
          plane={isInsurance ? Images.planesIcon : undefined}
        />
      )}
      {arrivalFlight && !isInsurance && (
        <ChosenOnTrip {...endsOf(arrivalFlight)} text={withFare(arrivalFlight, chosen.arrival, true)} />
      )}
    </ServiceItemCard>
  );
}

const { serviceItem } = Colors.chooseService;

/**
 * Ways wrap by their basis of 28%: three take 84% and leave room for the gaps, while four would
 * need 112%. Growing lets a single way fill the row.
 */
const styles = StyleSheet.create({
  card: { marginHorizontal: Dimensions.paddingDefault, marginBottom: 10 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: isZoomedIn ? 4 : 12,
    minHeight: 72,
    padding: isZoomedIn ? 4 : 12,
  },
  mask: {
    ...StyleSheet.absoluteFill,
    borderRadius: Dimensions.borderRadiusCard,
    backgroundColor: Colors.whiteColor,
    opacity: 0.4,
  },
  text: { flex: 1 },
  title: { fontFamily: Fonts.JambonoVN_Medium, fontSize: Dimensions.textMedium, color: Colors.txtMainColor },
  subtitle: { fontSize: Dimensions.textSmall },
  included: { flexDirection: 'row', alignItems: 'center', gap: 4, marginTop: 2 },
  price: {
    fontFamily: Fonts.JambonoVN_Medium,
    fontSize: Dimensions.textNormal,
    color: serviceItem.priceColor,
  },
  trips: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 12,
    marginHorizontal: 12,
    paddingVertical: 10,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: Colors.border,
  },
  // At this width three ways at most stand in a row.
  trip: { flexGrow: 1, flexShrink: 1, flexBasis: '28%', gap: 2 },
  route: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  airport: { fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textSmall },
  plane: { width: 14, height: 14, tintColor: serviceItem.planeIconColor },
  choice: { fontSize: Dimensions.textSmall },
});
