/*
 * Declares what this feature adds to the app: its pages, the paths of links to them, the modules
 * that pages can be built from, and sizes for some of those modules. Screens and modules are named
 * by strings and handed to the script loaders, so none of them is imported here; what comes from
 * the feature's own folders is types alone. The route types are merged into the app's shared list,
 * while the object below carries the values. `satisfies` checks that object against `Feature` yet
 * keeps its exact keys and literals for whoever imports it.
 */
import type { StackOf } from '@/core/navigation/routes';
import type { DestinationSuggestion } from '@/core/records/destinations';
import { percentOfHeight } from '@/core/theme/screen';
import { fromContentScript, fromContentWithTexts } from '@/features/common/lazyScripts';
import type { Feature } from '@/frame/registry';
import type { FaqDetailParams } from './faq/ListDetailFAQ';
import type { FlightStatusDetailParams } from './flightStatus/ModuleFlightStatusDetail';

/**
 * Declaration merging adds these names to the shared `Routes`, so that navigating to them is
 * type-checked elsewhere too. It has no effect at run time: a new page needs its entry in `pages`
 * below as well.
 */
declare module '@/core/navigation/routes' {
  interface Routes {
    /**
     * A stack picks its inner pages from `Routes` itself, so their parameters are written once, in
     * their own entries. An inner page therefore needs both: its own entry and its name in the
     * stack's `Pick`.
     */
    News: StackOf<Pick<Routes, 'NewsDetail'>>;
    FAQ: StackOf<Pick<Routes, 'FAQDetail'>>;
    /**
     * The type comes from the component that reads the parameters, so a change there is checked
     * against the callers.
     */
    FAQDetail: FaqDetailParams;
    /**
     * Undefined marks a page that takes no parameters.
     */
    Notification: undefined;
    Onboarding: undefined;
    FlightStatusFrom: StackOf<Pick<Routes, 'FlightStatusResult' | 'FlightStatusDetail'>>;
    FlightStatusScreen: undefined;
    FlightStatusResult: undefined;
    FlightStatusDetail: FlightStatusDetailParams;
    CargoTracking: undefined;
    Destination: StackOf<Pick<Routes, 'DestinationDetails'>>;
    /**
     * Having its own entry beside the stack lets a caller name this page directly, as the list of
     * suggestions does when a card is pressed.
     */
    DestinationDetails: {
      /**
       * Optional, so the type obliges the page to cope with being opened without a place.
       */
      destination?: DestinationSuggestion;
    };
  }
}

/**
 * Turns three percentages of the screen's height into lengths: `ofHeight(13, 15, 18)` gives 13, 15
 * and 18 percent of it. The calls stand in the object literal, so they are worked out once, when
 * this module is first evaluated. `as const` keeps the result a tuple of exactly three. Entries
 * written as plain lists, such as `[4, 6, 8]`, don't pass through here and stay the numbers they
 * are.
 */
const ofHeight = (size0: number, size1: number, size2: number) =>
  [percentOfHeight(size0), percentOfHeight(size1), percentOfHeight(size2)] as const;

/** The pages on which there is something to read or to look up, and the home page below its fares. */
export const contentFeature = {
  pages: {
    News: { screen: fromContentWithTexts('NewsStack'), isStack: true, main: {} },
    FAQ: { screen: fromContentScript('FaqStack'), isStack: true, main: {} },
    Notification: {
      screen: fromContentWithTexts('NotificationScreen'),
      main: { title: 'titleNotification' },
    },
    Onboarding: {
      screen: fromContentScript('OnboardingScreen'),
      above: 'sheet',
      opensAgain: false,
      link: true,
    },
    FlightStatusFrom: { screen: fromContentScript('FlightStatusStack'), isStack: true, main: {} },
    CargoTracking: {
      screen: fromContentScript('CargoTracking'),
      above: { title: 'cargo_tracking' },
      opensAgain: true,
      link: true,
    },
    Destination: { screen: fromContentScript('DestinationStack'), isStack: true, main: {} },
  },
  links: {
    FAQDetail: 'FAQ/FAQDetail',
    FlightStatusScreen: 'FlightStatusFrom/FlightStatusScreen',
    FlightStatusResult: 'FlightStatusFrom',
    FlightStatusDetail: 'FlightStatusFrom',
    DestinationDetails: 'Destination',
  },
  modules: {
    Address: fromContentScript('Address'),
    BuyService: fromContentScript('BuyService'),
    Destination: fromContentScript('Destination'),
    FeaturedInformation: fromContentScript('FeaturedInformation'),
    MenuHome: fromContentScript('MenuHome'),
    MenuSuggestionHome: fromContentScript('MenuSuggestionHome'),
    ModuleSlogan: fromContentScript('ModuleSlogan'),
    Reward: fromContentScript('Reward'),
    SocialHomePage: fromContentScript('SocialHomePage'),
    SuggestionArticlesSection: fromContentScript('SuggestionArticlesSection'),
    Tutorial: fromContentScript('Tutorial'),
    UsefulLinks: fromContentScript('UsefulLinks'),

    PostSlider: fromContentScript('PostSlider'),
    NewGroupChildVertical: fromContentScript('NewGroupChildVertical'),
    NewGroupChildHorizontal: fromContentScript('NewGroupChildHorizontal'),
    FAQ: fromContentScript('FAQ'),
    ListDetailFAQ: fromContentScript('ListDetailFAQ'),
    NotificationList: fromContentScript('NotificationList'),

    ModuleFlightStatusForm: fromContentScript('ModuleFlightStatusForm'),
    ModuleFlightStatusResult: fromContentScript('ModuleFlightStatusResult'),
    ModuleFlightStatusDetail: fromContentScript('ModuleFlightStatusDetail'),
    DestinationBookingForm: fromContentScript('DestinationBookingForm'),
    DestinationSuggestions: fromContentScript('DestinationSuggestions'),
    DestinationDetailsHeader: fromContentScript('DestinationDetailsHeader'),

    OnboardingHeader: fromContentScript('OnboardingHeader'),
    OnboardingPromoImage: fromContentScript('OnboardingPromoImage'),
    OnboardingPromoCard: fromContentScript('OnboardingPromoCard'),
    OnboardingAction: fromContentScript('OnboardingAction'),
  },
  moduleSizes: {
    Destination: [4, 6, 8],
    Address: ofHeight(13, 15, 18),
    BuyService: ofHeight(27, 30, 33),
    Reward: ofHeight(18, 20, 25),
    SocialHomePage: ofHeight(8, 20, 23),
    ModuleSlogan: ofHeight(8, 13, 15),
    NewGroupChildVertical: [1, 3, 5],
    PostSlider: ofHeight(30, 38, 40),
  },
} satisfies Feature;
