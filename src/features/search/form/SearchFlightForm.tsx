/*
 * Builds the flight search form and starts the search. The type of trip, passengers, discount code
 * and lowest-fare choice are kept here, the days in useTripDates and the pairs of several flights
 * in useCityPairs, while the airports and the cabin class come from the booking state. A change of
 * type goes through chooseType, which asks first if entered pairs would be lost. The search button
 * leads to one of two handlers, which check the entries and either show a problem or pass the
 * search on.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { getParam, showModal } from '@/core/facade';
import { lazily } from '@/core/lazily';
import { answers, showAlert } from '@/core/messages';
import { NavigationService } from '@/core/navigation/navigation';
import { dateFormat, translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { isZoomedIn, percentOfWidth } from '@/core/theme/screen';
import { ThemeVariants } from '@/core/theme/variants';
import { BookingType, getFlightTypes } from '@/core/trips';
import { useWhileSeen } from '@/core/useWhileSeen';
import { BookingFormCard } from '@/features/common/searchFields/BookingFormCard';
import { FlightTypeSelector } from '@/features/common/searchFields/FlightTypeSelector';
import { prepareSheets } from '@/features/common/sheetParts';
import { useFlightSearch } from '@/features/common/useFlightSearch';
import { openTrip } from '@/frame/navigation/openTrip';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { preload } from '@/frame/registry';
import { useEndedSessions } from '@/state/auth/useEndedSessions';
import { setBookingType, setCabinClass, setDataBookingCheapest } from '@/state/booking/actions';
import { defaultCabinClass } from '@/state/booking/reducer';
import { useAppDispatch, useAppSelector, useAppStore } from '@/state/hooks';
import { keptEntries, useKeptState } from '@/state/resume';
import { Button } from '@/ui/buttons/Button';
import { AppTextInput } from '@/ui/fields/AppTextInput';
import { CheckBox } from '@/ui/fields/CheckBox';
import { AppText } from '@/ui/text/AppText';
import { busy, WhileLoading } from '@/ui/WhileLoading';
import { hasEntries, problemOf } from '../multiCity/cityPairs';
import { useCityPairs } from '../multiCity/useCityPairs';
import { useMultiCitySearch } from '../multiCity/useMultiCitySearch';
import { CabinClassSelector } from './CabinClassSelector';
import { CurrencyBox } from './CurrencyBox';
import { cabinClassPlace, checkIfFlightTypeHasCabinClassSelector } from './cabinClasses';
import { PassengersAndClass } from './PassengersAndClass';
import { PreferenceProfileLink } from './PreferenceProfileLink';
import { initialCounts, travellersOf } from './passengers';
import { RouteAndDates } from './RouteAndDates';
import { SearchFormLinks } from './SearchFormLinks';
import { missingTravellers, readSearch } from './searchCriteria';
import { useBestDeal } from './useBestDeal';
import { useChange } from './useChange';
import { useCurrency } from './useCurrency';
import { useTripDates } from './useTripDates';

const MultiCityBookingCityPairList = lazily(
  () => import('../multiCity/MultiCityBookingCityPairList'),
  'MultiCityBookingCityPairList',
);

/** How long home needs until it has what it shows itself. */
const UNTIL_IDLE_MS = 1500;

/** Fetches what the pickers and the calendar need first: fetched with the press, it would hold them up. */
function prepareNext() {
  prepareSheets();
  preload('FormDepartureArrivalBooking', 'FullScreenModal');
  // Fetched ahead just where trips with several flights are offered; elsewhere the list would be
  // loaded for nothing.
  if (getParam('feature_multi_city_booking')?.enabled) MultiCityBookingCityPairList.preload();
  // The result is dropped. The call is there so that the first formatting of a weekday is done
  // before the calendar needs it.
  dateFormat(new Date(), '%A');
}

/** The flight search, with which every new booking begins. */
export function SearchFlightForm({ navigation, route }: Pick<ModuleProps, 'navigation' | 'route'>) {
  const dispatch = useAppDispatch();
  const store = useAppStore();
  const isBookingDone = useAppSelector((state) => state.booking.final);
  const cabinClass = useAppSelector((state) => state.booking.cabinClass);
  // Not read for its content: it is the dependency that makes the effect below prepare everything
  // again when the texts change.
  const texts = useAppSelector((state) => state.system.dataLangs);

  const currency = useCurrency();
  const { dates, setDates, reset: resetDates } = useTripDates();
  const [typeFlight, setTypeFlight] = useKeptState<BookingType>('search.type', () => BookingType.RoundTrip);
  const isMultiCity = typeFlight === BookingType.MultiCity;
  const cityPairs = useCityPairs();
  const [pax, setPax] = useKeptState('search.pax', initialCounts);
  const [discountCode, setDiscountCode] = useKeptState('search.code', () => '');
  const [searchLowestPrice, setSearchLowestPrice] = useKeptState('search.cheapest', () => false);

  // The form's own typeFlight leads and the booking state follows, so code that reads the type
  // from the store sees the one shown here.
  useWhileSeen(() => {
    dispatch(setBookingType({ type: typeFlight }));
  }, [typeFlight]);

  // Days and passengers go back to their start, while the type of trip, the discount code and the
  // lowest-fare choice stay. The pairs start anew just for several flights; for the other types
  // chooseType clears them on leaving.
  function reset() {
    resetDates();
    setPax(initialCounts());
    if (isMultiCity) cityPairs.reset();
  }
  // The flag changes twice, to true and later back to false. The condition lets the first change
  // alone reset the form, so entries made since then survive the second.
  useChange(isBookingDone, () => isBookingDone && reset());
  // The code field gets a defaultValue and no value, so it doesn't follow the state. When a
  // session ends, emptying the state alone would leave the typed code on screen; clear() removes
  // it there too.
  const codeField = useRef<TextInput>(null);
  useChange(useEndedSessions(), () => {
    setDiscountCode('');
    codeField.current?.clear();
  });
  // Each of several flights has a class of its own, so a new class in the booking state has to be
  // handed on to the pairs.
  useChange(cabinClass, cityPairs.followClass);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another language names the months anew
  useEffect(() => {
    // If the form goes away or the texts change within 1.5 seconds, the cleanup cancels this
    // timer, so the preparation isn't run for a form that is gone or twice in a row.
    const timer = setTimeout(prepareNext, UNTIL_IDLE_MS);
    return () => clearTimeout(timer);
  }, [texts]);

  const searchFlights = useFlightSearch(navigation);
  const searchMultiCity = useMultiCitySearch(navigation);

  // goOn runs after the change and depends on it: if the user refuses to give up the pairs,
  // neither happens. Choosing the present type returns at once, also without calling goOn.
  function chooseType(type: BookingType, goOn?: () => void) {
    if (type === typeFlight) return;
    const change = () => {
      setTypeFlight(type);
      // A class that was chosen for another kind of trip would hold here unseen. Of several flights each shows its own.
      if (type === BookingType.RoundTrip && !checkIfFlightTypeHasCabinClassSelector(type)) {
        // Read from the store at this moment, since change may run long after the render, when the
        // question is answered.
        dispatch(setCabinClass(defaultCabinClass(store.getState().main.cabinClasses ?? [])));
      }
      if (type === BookingType.MultiCity) cityPairs.reset();
      else cityPairs.clear();
      // Comes last, so that nothing done above can undo what it fills in.
      goOn?.();
    };
    // A question is needed just when filled pairs would be lost. From a round trip to one way the
    // type changes at once, and so it does from several flights whose pairs hold no entries.
    if (!isMultiCity || !hasEntries(cityPairs.pairs)) {
      change();
      return;
    }
    // actionRight stands after the spread, so an action of that name from answers.removing()
    // couldn't replace it.
    showModal({
      title: translate('title_alert'),
      content: translate('remove_all_city_pair'),
      ...answers.removing(),
      actionRight: change,
    });
  }

  // A fare is for one route, which several flights don't have.
  function makeRoom(take: () => void) {
    // One way and round trip both have a single route, so the fare can be taken straight away and
    // the type stays.
    if (!isMultiCity) return take();
    // With filled pairs this asks first, so take may run later or, on a refusal, not at all. The
    // type is dispatched here because useWhileSeen above sends it no sooner than the next render.
    chooseType(BookingType.RoundTrip, () => {
      // The kind of trip comes before the route, whose currencies are offered for one kind only.
      dispatch(setBookingType({ type: BookingType.RoundTrip }));
      take();
    });
  }
  useBestDeal(route?.params?.payload, makeRoom, navigation);

  function handleMultiCitySearch() {
    const missing = missingTravellers(pax);
    // Missing travellers are reported before a problem in the pairs, one alert at a time.
    // missingTravellers gives the key of a text, which is translated here, while problemOf gives
    // words that are shown as they are.
    const problem = missing ? translate(missing) : problemOf(cityPairs.pairs);
    // With no other problem, a currency that isn't there yet ends in the general message. Past
    // this check it is known to be set.
    if (problem || !currency) {
      showAlert(problem ?? translate('error_try_again'));
      return;
    }
    // " abc1 " is sent as "ABC1"; a field left empty or filled with spaces gives an empty code.
    const promoCode = discountCode.toUpperCase().trim();
    void searchMultiCity({
      cityPairs: cityPairs.pairs,
      pax: travellersOf(pax),
      currency,
      promoCode,
      cabinClass,
    });
  }

  function handleSearchFlight() {
    // The form doesn't select the airports itself, so they are read from the store at the press,
    // as they are then.
    const { from, to } = store.getState().booking;
    const search = readSearch({
      from,
      to,
      pax,
      type: typeFlight,
      ...dates,
      currency,
      discountCode,
      cabinClass,
    });
    // readSearch returns either a problem, as the key of a text, or complete criteria. This check
    // also narrows the type, so criteria can be read below.
    if ('problem' in search) {
      showAlert(translate(search.problem));
      return;
    }
    const { criteria } = search;
    if (searchLowestPrice) {
      // Sent before the trip is opened, so the type and passengers are in the booking state when
      // the screen for the cheapest flights is drawn.
      dispatch(setDataBookingCheapest({ type: criteria.type, pax: criteria.pax }));
      const params = { payload: criteria };
      // The step to the screen is handed over as a function and happens when openTrip calls it.
      openTrip('Booking', store, () =>
        NavigationService.navigate('Booking', { screen: 'FlightCheapest', params }, navigation),
      );
      return;
    }
    void searchFlights(criteria);
  }

  // 'passengers' puts the class on the passenger sheet and 'ownBox' gives it a box beside the
  // currency; with another value neither place shows it.
  const classPlace = cabinClassPlace(typeFlight);
  const { searchButton, findLowestFareCheckbox } = Colors.home.searchFlight;

  // The switches differ when their parameter is missing: the discount code is shown unless it is
  // turned off, while the lowest-fare box has to be turned on. The profile link needs a complete
  // trip, which means one way or a round trip with a return day.
  return (
    <View style={styles.form} {...keptEntries}>
      <SearchFormLinks navigation={navigation} />
      <FlightTypeSelector
        typeFlights={getFlightTypes().map((type) => ({ ...type, label: translate(type.label) }))}
        selectedType={typeFlight}
        onChoose={({ value }) => chooseType(value)}
        variant={ThemeVariants.home.bookingForm.radioButton}
      />
      {isMultiCity ? (
        <WhileLoading meanwhile={busy}>
          <MultiCityBookingCityPairList pairs={cityPairs.pairs} onChange={cityPairs.change} />
        </WhileLoading>
      ) : (
        <RouteAndDates type={typeFlight} dates={dates} onChangeDates={setDates} navigation={navigation} />
      )}
      <PassengersAndClass pax={pax} onChangePax={setPax} hasCabinClass={classPlace === 'passengers'} />
      <View style={styles.selectors}>
        {getParam('feature_promotion')?.enabled !== false && (
          <BookingFormCard
            iconStart={{ name: 'Vector-1' }}
            // Beside the code, the boxes for the class and the currency would have no room for their words.
            style={classPlace === 'ownBox' ? styles.wholeRow : styles.promotion}
            renderContentSheetLeft={() => (
              <>
                <AppTextInput
                  ref={codeField}
                  accessibilityLabel={translate('discount_code')}
                  autoCapitalize="characters"
                  autoCorrect={false}
                  onChangeText={setDiscountCode}
                  defaultValue={discountCode}
                  style={styles.code}
                />
                {/* This text is as large as the names of the other rows; what is typed has to be larger. */}
                {!discountCode && (
                  <AppText aria-hidden style={styles.noCode}>
                    {translate('discount_code').trim()}
                  </AppText>
                )}
              </>
            )}
          />
        )}
        {classPlace === 'ownBox' && <CabinClassSelector containerStyle={styles.selector} />}
        {currency && <CurrencyBox currency={currency} containerStyle={styles.selector} />}
      </View>
      {getParam('feature_lowest_fare_finder')?.enabled && (
        <CheckBox
          isSquare
          label={translate('cheapest_price')}
          isChecked={searchLowestPrice}
          onCheckedChange={setSearchLowestPrice}
          checkMarkStyle={{
            color: findLowestFareCheckbox.borderColor,
            activeColor: findLowestFareCheckbox.checkmarkColor,
          }}
          styleContainer={styles.lowestFare}
          styleLabel={{ color: findLowestFareCheckbox.textColor }}
        />
      )}
      <Button
        title={translate('search_flight')}
        onPress={isMultiCity ? handleMultiCitySearch : handleSearchFlight}
        styleContainer={[styles.button, { backgroundColor: searchButton.backgroundColor }]}
        textStyle={{ color: searchButton.textColor }}
      />
      {!isMultiCity && (typeFlight === BookingType.OneWay || dates.dateReturn) && (
        <PreferenceProfileLink pax={pax} discountCode={discountCode} navigation={navigation} />
      )}
    </View>
  );
}

const BUTTON_HEIGHT = 52;
/**
 * A theme that sets no width gets a button over the full width.
 */
const { radius, widthPercentage = 100 } = ThemeVariants.home.bookingForm.searchButton;
/**
 * Half of 52 gives a radius of 26 and fully round ends. The height is a minimum, so a button that
 * grows with its text keeps the 26 and has straight sides between its corners.
 */
const corners = { rounded: BUTTON_HEIGHT / 2, 'rounded-square': Dimensions.borderRadius, square: 0 };

/**
 * noCode lies over the input and lets presses through, so a tap on the words still reaches the
 * field. Beside a single selector the promotion card takes 1.6 of 2.6 parts, about 62% of the
 * width without the gap; with enlarged text it gets a row to itself.
 */
const styles = StyleSheet.create({
  form: {
    rowGap: Dimensions.paddingSmall,
    padding: Dimensions.paddingDefault,
    backgroundColor: Colors.home.searchFlight.backgroundColor,
  },
  code: { height: 44 },
  noCode: { position: 'absolute', color: Colors.gray, pointerEvents: 'none' },
  selectors: { flexDirection: 'row', flexWrap: 'wrap', gap: Dimensions.paddingSmall },
  promotion: isZoomedIn ? { width: '100%' } : { flex: 1.6 },
  wholeRow: { width: '100%' },
  selector: { flex: 1 },
  lowestFare: { minHeight: 44 },
  button: {
    alignSelf: 'center',
    width: `${widthPercentage}%`,
    minHeight: BUTTON_HEIGHT,
    marginTop: percentOfWidth(1),
    borderRadius: corners[radius],
  },
});
