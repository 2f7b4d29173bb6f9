/** Two colours or more, in drawing order. */
export type GradientColors = readonly [string, string, ...string[]];

// The airline's own colours. Everything below refers to them, so a new brand changes these lines only.
const brand = '#0B5F66';
/**
 * Both stops of the home header, header bar and default ticket class gradients are this one
 * colour, so they look flat. It is also the text on the pale lowest-fare label of a travel option,
 * so it has to stay dark enough to read there.
 */
const brandDark = '#07434A';
/**
 * Used once, as the end of the splash gradient that starts at `brand`. The splash texts and
 * loading indicator are white, so both ends must stay dark.
 */
const brandDarkest = '#052D33';
/**
 * Serves both as a ground, under the white text of an active outlined radio button, and as a text
 * colour for service prices, flight numbers, disclaimers and sold-out fares. A new value must keep
 * contrast in both roles.
 */
const secondary = '#0B788C';
/**
 * Reaches `activeColor` and the cheapest fare in the calendar. The greens of seats and completed
 * ticks are written out separately and do not follow it.
 */
const good = '#1B7A3D';

/**
 * Stands for texts on brand-coloured grounds as well as for backgrounds of cards and tabs, so
 * changing it moves both at once.
 */
const white = '#ffffff';
/**
 * Not what `Colors.black` gives: that key holds `ink`. This value comes out as `txtMainColor` and
 * in many component entries.
 */
const black = '#000000';
/**
 * The softer black behind `Colors.black`, also used for the currency and cabin class selectors of
 * the home search.
 */
const ink = '#333333';
/**
 * Marks the borders of both flight status tabs and nothing else in the table.
 */
const orange = '#ff8334';
/**
 * First of the three stops of a selected seat, and the colour of a checked radio button in the
 * `radio` look.
 */
const amber = '#F9A51A';
/**
 * Both the first and the third gradient colour, so a gradient through all three brightens in the
 * middle and returns to where it began.
 */
const yellow = '#fcb831';
/**
 * The middle of that three-colour gradient, and the last stop of a selected seat.
 */
const brightYellow = '#FFDD00';
/**
 * Also the ground of a progress step not yet active, on which the icon is drawn in `brand`.
 * `ltGray` is a separate, lighter value.
 */
const grayLight = '#E7E7E7';
/**
 * As `Colors.gray` it also draws the hairline border that `elevationShadowStyle` gives when the
 * theme has no shadows.
 */
const gray = '#6D6E71';
/**
 * Has to show up on `brand`, because the progress indicator draws its progress in this colour on
 * that ground.
 */
const grayMedium = '#B3B3B3';
/**
 * The default page background, the home search form and the floating footer share it, so they run
 * into each other without a visible edge.
 */
const pageGround = '#F3F3F3';
/**
 * A colour keyword, not a hex value. Inactive tabs and radio buttons with it let whatever lies
 * behind them show through.
 */
const transparent = 'transparent';

/**
 * Repeats one colour so that it fits where a gradient is expected: `plain('#D91A21')` gives three
 * equal stops and draws as a flat area. Three matches the stops of `selected_seat`, so the seat
 * kinds listed below all have the same length.
 */
const plain = (color: string): GradientColors => [color, color, color];

/** Colours of a seat cell by kind of seat. The remote parameters replace and add kinds. */
const seatKinds: Record<string, readonly string[]> = {
  luxurious_chair: plain('#D91A21'),
  standard_seat: plain('#23a203'),
  wide_leg_chair: plain('#208AEC'),
  front_row_seat: plain('#6D09BB'),
  selected_seat: [amber, '#FBB612', brightYellow],
  has_people: plain('#D1D3D4'),
  unavailable: plain('#D1D3D4'),
  available_seat: plain('#23a203'),
};

/** The badge of a seat with an infant stands among the kinds, with a form of its own. */
const seat = Object.assign(seatKinds, {
  infant_seat_icon: { borderColor: brand, backgroundColor: white, iconColor: brand },
});

/**
 * Has the same keys as the seat kinds, but only for those that set a text colour. Looking up
 * `standard_seat` gives undefined although the type promises a string, so a reader needs a
 * fallback of its own. `Colors` holds this very object, so an entry written to it later shows at
 * the next read.
 */
const seatCellTextColor: Record<string, string> = {
  unavailable: white,
  selected_seat: white,
};

/** The colour table. Only the seat colours change while the app runs: read them while drawing. */
export const Colors = {
  primaryColor: brand,
  primaryColorDark: brandDark,
  secondaryColor: secondary,
  accentColor: brand,
  textOnPrimary: white,
  bottomTabbarColor: brand,
  homeHeaderBarContentColor: white,
  accountTopTabTextColor: white,
  /** An empty text leaves the logo as it is. */
  splashScreenLogoTintColor: '',
  splashScreenTextColor: white,
  splashLoadingIndicatorColor: white,
  grayLight,
  black: ink,
  whiteColor: white,
  grayMedium,
  gray,
  ltGray: '#F1F1F1',
  activeColor: good,
  cancellation: white,
  dangerous: '#cf222e',
  txtMainColor: black,
  txtMainColorWhite: white,
  firstGradientColor: yellow,
  secondGradientColor: brightYellow,
  thirdGradientColor: yellow,
  separator: '#E5E5E5',
  border: '#BCBEC0',
  borderColor: '#CACACA',
  inactiveDotColor: '#C4C4C4',
  tickUncompleted: '#FBB612',
  tickCompleted: '#2A9C02',
  defaultBackground: pageGround,
  btnRipple: { color: '#00000033' },

  /** A single text gives a plain background. */
  splashBackgroundColor: [brand, brandDarkest] as string | GradientColors,
  homeHeaderBarColors: [brandDark, brandDark] as GradientColors,
  headerBarColors: [brandDark, brandDark] as GradientColors,
  defaultTicketClassColors: [brandDark, brandDark] as GradientColors,
  tickCompletedGradient: ['#AAFA6B', '#459B02'] as GradientColors,

  seat,
  seatCellTextColor,

  boardingPass: {
    headerColor: brand,
    noteTextColor: '#484848',
  },
  checkCircle: {
    active: { backgroundGradientColor: [brand, brand] as GradientColors, tickColor: white },
    inactive: { backgroundGradientColor: [white, white] as GradientColors, tickColor: white },
  },
  progressStepColor: {
    bgActive: brand,
    bgInactive: grayLight,
    iconActive: white,
    iconInactive: brand,
  },
  home: {
    searchFlight: {
      backgroundColor: pageGround,
      searchButton: { backgroundColor: brand, textColor: white },
      currencySelector: { textColor: ink, borderColor: white },
      cabinClassSelector: { textColor: ink, borderColor: white },
      findLowestFareCheckbox: { textColor: black, borderColor: gray, checkmarkColor: secondary },
    },
  },
  flightTypesRadio: {
    outlined: {
      inactive: { backgroundColor: transparent, textColor: black },
      active: { backgroundColor: secondary, textColor: white },
    },
    text: { inactive: { textColor: grayMedium }, active: { textColor: black } },
    radio: { borderColor: white, checkedColor: amber, textColor: white },
    underlined: {
      inactive: { textColor: '#6D6E71', borderColor: '#D3D3D3' },
      active: { textColor: black, borderColor: brand },
    },
  },
  bestDeals: { titleTextColor: black, arrowColor: black },
  searchFlight: {
    leg: {
      planeIconColor: brand,
      locatorColor: brand,
      departureIconColor: brand,
      arrivalIconColor: brand,
      valueColor: brand,
      airportColor: black,
      labelColor: black,
    },
  },
  headerReservation: {
    backgroundColor: plain(brand),
    textColor: white,
    reservationLocatorColor: white,
    statusColor: white,
  },
  flightHistoryDetail: {
    flightInfo: {
      departureCardHeaderColor: brand,
      departureCardHeaderTextColor: white,
      priceColor: brand,
    },
    passengerInfo: { planeIconColor: brand },
    priceDetail: { textColor: brand, planeIconColor: brand },
  },
  drawerMenu: { backgroundColor: brand, textColor: white },
  tabFlightStatus: {
    tabRoute: { backgroundColor: white, textColor: black, textColorActive: black, borderColor: orange },
    tabFlightNumber: {
      backgroundColor: white,
      textColor: black,
      textColorActive: black,
      borderColor: orange,
    },
    results: { flightNumberColor: secondary },
  },
  appProgressIndicator: { backgroundColor: brand, progressColor: grayMedium },
  chooseService: {
    headerTextColor: brand,
    serviceItem: { priceColor: secondary, planeIconColor: brand },
  },
  headerBooking: {
    textColor: black,
    iconFromColor: brand,
    iconToColor: brand,
    placeTextColor: black,
    totalPrice: {
      buttonColor: brand,
      totalTextColor: white,
      totalAmountColor: white,
      viewButtonColor: white,
    },
    notificationIconBackgroundColor: transparent,
  },
  flightInfoSummaryCard: {
    cardDepartureSummaryHeaderColor: brand,
    cardArrivalSummaryHeaderColor: brand,
    cardSummaryTextColor: white,
    cardSummaryPriceColor: white,
    planeIconColor: brand,
    footer: { backgroundColorGradient: [brand, brand] as GradientColors, textColor: white },
  },
  travelOptionsTab: {
    activeTab: { backgroundColor: brand, textColor: white },
    inactiveTab: { backgroundColor: transparent, textColor: black },
    arrow: { backgroundColor: brand, iconColor: white },
  },
  fareOption: {
    airplaneIconColor: brand,
    amountColor: brand,
    lowestFareInTravelOption: { backgroundColor: '#E3F1F2', textColor: brandDark },
    lowestFareInDay: { backgroundColor: brand, textColor: white },
    soldOutInFareOption: { backgroundColor: '#ECECEC', textColor: secondary },
    soldOutInLowestFareOfTravelOption: { backgroundColor: '#ECECEC', textColor: '#6D6E71' },
  },
  ancillaryItem: { amountColor: brand, titleColor: black, addIconColor: brand },
  floatingFooter: { backgroundColor: pageGround, amountColor: black, textColor: black },
  calendar: {
    selectedDate: { backgroundColor: brand, borderColor: brand },
    cheapestBaseFareColor: good,
  },
  booking: { passengerForm: { disclaimerColor: secondary } },
  travelDocument: {
    accordionHeader: { backgroundColor: '#f1f1f1', textColor: black },
    removeButton: { textColor: secondary },
    disclaimerColor: { backgroundColor: '#FEF3CD', textColor: black },
  },
  inlineAlert: {
    info: { backgroundColor: '#cce5ff', color: '#004085' },
    warning: { backgroundColor: '#ffe6cc', color: '#874601' },
    success: { backgroundColor: '#d4edda', color: '#155724' },
  },
  address: { backgroundColor: white, textColor: brand },
};
