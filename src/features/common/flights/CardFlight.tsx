import { memo, useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getParam } from '@/core/facade';
import type { MoneyFormatter } from '@/core/money';
import type { FareOption, TravelOption } from '@/core/records/flights';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { isZoomedIn, percentOfWidth } from '@/core/theme/screen';
import { elevationShadowStyle } from '@/core/theme/shadows';
import { FlightLegList } from '@/features/common/flights/FlightLegList';
import { RouteLine, timesOf } from '@/features/common/flights/RouteLine';
import { shownPrice } from '@/state/booking/buyableFares';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { AppText } from '@/ui/text/AppText';
import { withArrivalDay } from './arrivalDay';
import { FareOptionCard } from './FareOptionCard';
import { FarePriceLabel } from './FarePriceLabel';
import { leadingFare, nameOfFamily, offeredFares, priceText, seatsLeftText } from './fares';
import type { BookedFlight } from './flightDirection';
import { SeatsLeft } from './SeatsLeft';

interface Props extends Omit<FareOptionListProps, 'name' | 'data' | 'onChoose'> {
  option: TravelOption;
  /** Whether its fares are shown. */
  isOpen: boolean;
  /** The lowest fare of the day. */
  bestDeal?: FareOption;
  onOpen: (option: TravelOption) => void;
  onChoose: (option: TravelOption, fare: FareOption) => void;
}

/** One journey of the day: when it flies, how long, and from which price. */
export const CardFlight = memo(function CardFlight(props: Props) {
  const { option, isOpen, chosenKey, bestDeal, booked, money, isReturn, familiesOnSale, onOpen, onChoose } =
    props;
  const [showsLegs, setShowsLegs] = useState(
    () => getParam('feature_show_flight_details_default')?.enabled === true,
  );
  const { fare, isOwn: isOwnFare } = leadingFare([option], booked);
  const isBest = !booked && fare && bestDeal && shownPrice(fare) <= shownPrice(bestDeal);
  const look = isBest ? 'lowestFareInDay' : 'lowestFareInTravelOption';
  const { backgroundColor, textColor } = Colors.fareOption[look];
  const showsFares = isOpen && !showsLegs;
  const due = fare && booked?.dueFor(fare);
  const caption = translate(isOwnFare ? 'own_fare' : 'Price');
  const isOwn = booked?.isSameFlight(option);

  const choose = useCallback((fare: FareOption) => onChoose(option, fare), [onChoose, option]);

  function open() {
    setShowsLegs(false);
    onOpen(option);
  }

  return (
    <View style={styles.card}>
      {isOwn && <AppText style={styles.own}>{translate('own_flight')}</AppText>}
      <View style={styles.row}>
        {/* The price is the button; the rest of the line only takes the fingers that miss it. */}
        <PressableArea
          accessible={false}
          accessibilityRole={undefined}
          tabIndex={-1}
          onPress={fare && open}
          style={styles.route}
        >
          <RouteLine
            route={withArrivalDay(option)}
            expanded={showsLegs}
            onToggle={() => setShowsLegs((was) => !was)}
          />
        </PressableArea>
        {!fare ? (
          <View style={[styles.price, styles.soldOut]}>
            <AppText style={styles.soldOutText}>{translate('sold_out')}</AppText>
            {option.fareOptions.some(({ isNonCombinable }) => isNonCombinable) && (
              <AppText style={styles.reason}>{translate('fare_not_with_way_out')}</AppText>
            )}
          </View>
        ) : (
          <PressableArea
            aria-expanded={showsFares}
            accessibilityLabel={`${caption} ${priceText(fare, money, due)} ${seatsLeftText(fare)}, ${timesOf(option)}`}
            accessibilityHint={translate('fare_terms')}
            onPress={open}
            style={[styles.price, { backgroundColor }]}
          >
            <FarePriceLabel fare={fare} money={money} due={due} caption={caption} color={textColor} />
            <SeatsLeft fare={fare} color={textColor} />
          </PressableArea>
        )}
      </View>
      {showsLegs && <FlightLegList data={option.flights} showClass={false} />}
      {showsFares && (
        <FareOptionList
          name={timesOf(option)}
          data={option.fareOptions}
          chosenKey={chosenKey}
          booked={booked}
          money={money}
          isReturn={isReturn}
          familiesOnSale={familiesOnSale}
          onChoose={choose}
        />
      )}
    </View>
  );
});

const { soldOutInLowestFareOfTravelOption: allSoldOut } = Colors.fareOption;

interface FareOptionListProps {
  /** The name of the flight whose fares these are, for screen readers. */
  name: string;
  data: readonly FareOption[];
  /** The booking key of the chosen fare. */
  chosenKey?: string;
  /** The flight that is changed. */
  booked?: BookedFlight;
  money: MoneyFormatter;
  isReturn: boolean;
  /** The fare families that show as sold out where the flight lacks them. */
  familiesOnSale?: ReadonlySet<string>;
  onChoose: (fare: FareOption) => void;
}

/** The fare families of one flight, of which one is chosen. */
function FareOptionList({ name, data, chosenKey, booked, familiesOnSale, ...card }: FareOptionListProps) {
  const offers = offeredFares(data, familiesOnSale);
  const own = offers.find(({ fare }) => fare && booked?.isSameFare(fare));

  /** How a fare compares with the one that is given up for it. */
  function noteOn(fare: FareOption | undefined) {
    if (!fare || !own?.fare) return undefined;
    if (fare === own.fare) return translate('own_fare');
    return shownPrice(fare) < shownPrice(own.fare)
      ? format(translate('less_than_own_fare'), nameOfFamily(own.family))
      : undefined;
  }

  return (
    <View style={styles.list} accessibilityRole="radiogroup" aria-label={name}>
      {offers.map(({ family, fare }) => (
        <FareOptionCard
          key={family.key}
          family={family}
          fare={fare}
          due={fare && booked?.dueFor(fare)}
          note={noteOn(fare)}
          isChosen={fare !== undefined && fare.bookingKey === chosenKey}
          {...card}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: Dimensions.paddingDefault,
    borderRadius: Dimensions.borderRadiusCard,
    backgroundColor: Colors.whiteColor,
    ...elevationShadowStyle(2),
  },
  own: {
    paddingTop: Dimensions.paddingTiny,
    paddingHorizontal: Dimensions.paddingDefault,
    fontFamily: Fonts.KoHo_SemiBold,
    color: Colors.primaryColor,
  },
  row: { flexDirection: isZoomedIn ? 'column' : 'row', alignItems: 'stretch' },
  route: { flex: isZoomedIn ? undefined : 1, justifyContent: 'center', padding: Dimensions.paddingDefault },
  price: {
    width: isZoomedIn ? '100%' : percentOfWidth(27),
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    padding: Dimensions.paddingTiny,
    borderTopRightRadius: Dimensions.borderRadiusCard,
    borderBottomRightRadius: Dimensions.borderRadiusCard,
  },
  soldOut: { backgroundColor: allSoldOut.backgroundColor },
  soldOutText: { fontFamily: Fonts.KoHo_SemiBold, color: allSoldOut.textColor },
  reason: { textAlign: 'center', fontSize: Dimensions.textSmall, color: allSoldOut.textColor },
  list: { gap: Dimensions.paddingSmall, padding: Dimensions.paddingSmall },
});
