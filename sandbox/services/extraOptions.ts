/*
 * Works out which extras can be bought with a fare, where on the way each is had, and what it
 * costs, then writes them as records for the app. offersFor filters the list of extras and asks
 * placesFor for the places; optionRecord turns each offer into a record with price and texts.
 * Nothing is stored: a purchase key names fare, extra and place, and findExtraOffer finds the
 * offer again by building the fare's offers anew. What is listed and what can be found therefore
 * depend on the same rules.
 */
import { createdAt } from '../data/createdAt';
import type { Airport } from '../data/network';
import { regional } from '../flights/aircraft';
import { bookingKeyOf, type Fare, findFare } from '../flights/bookingKey';
import { weekday } from '../flights/days';
import type { Itinerary } from '../flights/itineraries';
import { type Amount, amountRecord, fromDollars } from '../flights/money';
import { airline, type Flight } from '../flights/timetable';
import type { Manners } from '../manners/manners';
import { inLanguage, languagesFrom } from '../texts/text';
import { dishes } from './dishes';
import { type Extra, extras, isFreeBag, severalItems } from './extras';
import { serviceAmount } from './serviceAmount';

/** What an extra is bought for: the whole way, one flight, or something at an airport. */
type Place = { cityPair: string } | { flight: Flight } | { airport: Airport };

export interface ExtraOffer {
  fare: Fare;
  extra: Extra;
  place: Place;
  purchaseKey: string;
}

/**
 * Affects only texts and picture addresses; prices and keys are the same for every reader.
 */
export interface Reader {
  language: string;
  /** The address on which pictures are found. */
  origin: string;
}

type Listing = Pick<Manners, 'soldByFlight' | 'listsSoldOut'>;

/**
 * Sold-out dishes come after everything that can be bought.
 */
export function extraOptions(fare: Fare, reader: Reader, { soldByFlight, listsSoldOut }: Listing) {
  const offers = offersFor(fare, soldByFlight).map((offer) => optionRecord(offer, reader));
  return listsSoldOut ? [...offers, ...soldOutDishes(fare, reader)] : offers;
}

/**
 * Only flights with a galley are considered, so one without lists no dishes at all rather than
 * sold-out ones. The applicability has to follow the spread, since optionRecord sets available to
 * true.
 */
const soldOutDishes = (fare: Fare, reader: Reader) =>
  extras
    .filter(({ category, included }) => category === 'Meals' && !included)
    .flatMap((extra) =>
      fare.itinerary
        .filter((flight) => hasGalley(flight) && !isServed(extra, flight))
        .map((flight) => ({
          ...optionRecord({ fare, extra, place: { flight }, purchaseKey: '' }, reader),
          purchaseApplicability: { available: false, package: false },
        })),
    );

/**
 * The key doesn't say how the extra was sold, so both ways are searched: a bag for the whole way
 * ends in a city pair, one for a single flight in that flight's key. Sold-out dishes are in
 * neither list and can't be found.
 */
export function findExtraOffer(purchaseKey: string): ExtraOffer | undefined {
  const fare = findFare(purchaseKey.split(':')[0] ?? '');
  return (
    fare && [...offersFor(fare), ...offersFor(fare, true)].find((offer) => offer.purchaseKey === purchaseKey)
  );
}

/**
 * By distance, the 12 dollars of a 20 kg bag become 18 when a flight leaves the country and 30
 * when one is longer than 4500 km.
 */
export function extraPrice({ fare, extra }: ExtraOffer): Amount {
  // A gift is neither taxed nor dearer on a longer way.
  return extra.category === 'Canopo'
    ? amountRecord({ base: fromDollars(extra.dollars, fare.currency) }, fare.currency)
    : serviceAmount(extra.dollars, fare.itinerary, fare);
}

/** The older backend writes the same offers, only their articles differently. */
export function olderExtraOptions(fare: Fare, reader: Reader, listing: Listing) {
  return extraOptions(fare, reader, listing).map((option) => ({
    ...option,
    ancillaryItem: olderItemRecord(option.ancillaryItem),
  }));
}

/**
 * Extras without details have no post, and it stays undefined here.
 */
export const olderItemRecord = ({
  ancillaryPost,
  ...item
}: ReturnType<typeof extraOptions>[number]['ancillaryItem']) => ({
  ...item,
  ancillaryPost: ancillaryPost && olderPostRecord(ancillaryPost),
});

/** The extras that are offered with a fare; `isByFlight`: bags, priority and all else are sold for each flight by itself. */
export function offersFor(fare: Fare, isByFlight = false): ExtraOffer[] {
  // The order of the extras is kept. An extra without places yields no offers and drops out in the
  // last step.
  return extras
    .filter(({ fares }) => fares?.includes(fare.family.code) ?? true)
    .filter((extra) => !isOutdone(extra, fare))
    .flatMap((extra) =>
      placesFor(extra, fare.itinerary, isByFlight).map((place) => {
        // The booking key must come first and hold no colon, because findExtraOffer takes all
        // before the first colon as the fare.
        const purchaseKey = [bookingKeyOf(fare), extra.key, placeKey(place)].join(':');
        return { fare, extra, place, purchaseKey };
      }),
    );
}

function placeKey(place: Place): string {
  if ('cityPair' in place) return place.cityPair;
  return 'flight' in place ? place.flight.key : place.airport.code;
}

/** The places on the way where an extra can be had; none means that it isn't offered. */
function placesFor(extra: Extra, itinerary: Itinerary, isByFlight: boolean): Place[] {
  const { from } = itinerary[0];
  // The last flight gives the destination, so a way with a change is named by its two ends, as in
  // DAD-CDG, and not by the stop.
  const { to } = itinerary.at(-1) ?? itinerary[0];
  const cityPair = { cityPair: `${from.code}-${to.code}` };
  const wholeWay = isByFlight ? itinerary.map((flight) => ({ flight })) : [cityPair];
  switch (extra.category) {
    case 'Meals':
      // Dishes go by flight whatever isByFlight says.
      return itinerary.filter((flight) => isServed(extra, flight)).map((flight) => ({ flight }));
    case 'Bus':
      // A stop on the way gets no bus; only the first and last airports count.
      return [from, to].filter(({ code }) => code === extra.airport).map((airport) => ({ airport }));
    case 'Priority':
      return isByFlight ? wholeWay : [{ airport: from }];
    case 'Canopo':
      return [cityPair];
    case 'Pet in Cabin':
      // A single flight abroad rules out the pet for the whole way.
      return itinerary.every(({ route }) => route.domestic) ? wholeWay : [];
    default:
      return wholeWay;
  }
}

const hasGalley = ({ aircraft }: Flight) => aircraft !== regional;

/** Whether a dish is served on a flight: on Sundays those to Da Nang only carry the first one. */
function isServed(extra: Extra, flight: Flight): boolean {
  if (!hasGalley(flight)) return false;
  // Weekday 0 is Sunday.
  const onlyFirst = flight.to.code === 'DAD' && weekday(flight.day) === 0;
  // The Sunday dish is whichever stands first in dishes, so reordering that list changes it. Meals
  // included in the fare stay.
  return !onlyFirst || extra.included === true || extra.key === dishes[0]?.key;
}

/** Whether an extra is the only bag that somebody can have: small aircraft have room for one of each traveller. */
export const isOnlyBag = ({ fare, extra }: Pick<ExtraOffer, 'fare' | 'extra'>): boolean =>
  extra.category === 'Baggage' && fare.itinerary.some(({ aircraft }) => aircraft === regional);

/**
 * "Checked bag 20kg" gives 20. A name without a weight gives NaN, which is never less or equal, so
 * isOutdone keeps such a bag.
 */
const kilosOf = ({ name }: Extra) => Number(/(\d+)kg/.exec(name)?.[1]);

/** Whether a bag would only take the place of the fare's free one, and hold no more. */
function isOutdone(extra: Extra, fare: Fare): boolean {
  // Bags that cost nothing stay, or the free bag would outdo itself.
  if (!extra.dollars || !isOnlyBag({ fare, extra })) return false;
  const free = extras.find((one) => isFreeBag(one) && one.fares?.includes(fare.family.code));
  // Beside a free 20 kg bag, the paid one of 20 kg goes while 30 and 40 kg stay. The oversize bag
  // goes whatever its weight.
  return free !== undefined && (extra.key === 'bag-oversize' || kilosOf(extra) <= kilosOf(free));
}

export function optionRecord(offer: ExtraOffer, reader: Reader) {
  const { extra, purchaseKey, place } = offer;
  // One small aircraft on the way lowers the limit for every bag: the 20 kg bag falls from three
  // for each passenger to one.
  const isOnly = isOnlyBag(offer);
  return {
    key: `${extra.key}:${placeKey(place)}`,
    purchaseKey,
    ancillaryItem: {
      key: extra.key,
      name: extra.name,
      description: extra.description ?? extra.name,
      ancillaryCategory: {
        name: extra.category,
        purchaseConditions: { allowMultipleItems: !isOnly && severalItems[extra.category] },
      },
      purchaseConditions: { maximumPerPassengerCount: isOnly ? 1 : extra.mostPerPassenger },
      ancillaryOptionType: {
        airportOption: 'airport' in place,
        cityPairOption: 'cityPair' in place,
        flightOption: 'flight' in place,
      },
      ancillaryPost: postRecord(extra, reader),
    },
    ancillaryCharges: [{ chargeType: { code: 'SR' }, currencyAmounts: [extraPrice(offer)] }],
    requirementLocation: locationRecord(place, reader),
    purchaseApplicability: { available: true, package: extra.included === true },
  };
}

function locationRecord(place: Place, { language }: Reader) {
  if ('cityPair' in place) return { cityPair: { identifier: place.cityPair } };
  if ('flight' in place) {
    return { flight: { flightNumber: place.flight.number, airlineCode: { code: airline } } };
  }
  const { code, city } = place.airport;
  return { airport: { code, name: inLanguage(city, language) } };
}

/**
 * One content for each language that languagesFrom gives; without details the result is undefined.
 */
function postRecord({ key, name, title, details }: Extra, { language, origin }: Reader) {
  return (
    details && {
      ancillaryItemKey: key,
      ancillaryItemName: name,
      createdAt,
      contents: languagesFrom(language).map((languageCode) => ({
        title: inLanguage(title, languageCode),
        imageUrl: `${origin}/pictures/${details.picture}`,
        content: inLanguage(details.html, languageCode),
        languageCode,
        createdAt,
      })),
    }
  );
}

function olderPostRecord(post: NonNullable<ReturnType<typeof postRecord>>) {
  return {
    ancillaryKey: post.ancillaryItemKey,
    ancillaryName: post.ancillaryItemName,
    ancillaryCreated: post.createdAt,
    ancillaryPostDetail: post.contents.map(({ title, imageUrl, content, languageCode, createdAt }) => ({
      ancillaryPostDetailTitle: title,
      ancillaryPostDetailImage: imageUrl,
      ancillaryPostDetailContent: content,
      ancillaryPostDetailCreatedAt: createdAt,
      languageCode,
    })),
  };
}
