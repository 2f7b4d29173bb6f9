// What can be read and looked up, as one script: news, questions, the inbox, the rest of the home page, the status
// of flights and parcels, and places to fly to.

import { prepareSheets } from '@/features/common/sheetParts';
import { contentEffects } from '@/state/contentEffects';
import { addEffects } from '@/state/effects';
import { store } from '@/state/store';

// Runs while this module loads, so whoever awaits an `import()` of it gets the components only
// after the effects have been added to the store. A module is evaluated once, so further imports
// don't add them again. The modules exported below are evaluated before this line, wherever the
// exports stand: their top-level code can't count on these effects yet, only what runs later, such
// as a render. A static import from elsewhere would pull this whole area into the importer's own
// script and add the effects there and then.
addEffects(store, contentEffects);
// Called here and not in a component, so that it has been called before the first of the
// components below is drawn, whichever that is.
prepareSheets();

export { CargoTracking } from '@/features/content/cargo/CargoTracking';
export {
  DestinationStack,
  FaqStack,
  FlightStatusStack,
  NewsStack,
} from '@/features/content/contentStacks';
export { DestinationBookingForm } from '@/features/content/destinations/DestinationBookingForm';
export { DestinationDetailsHeader } from '@/features/content/destinations/DestinationDetailsHeader';
export { DestinationSuggestions } from '@/features/content/destinations/DestinationSuggestions';
export { FAQ } from '@/features/content/faq/FAQ';
export { ListDetailFAQ } from '@/features/content/faq/ListDetailFAQ';
export { ModuleFlightStatusDetail } from '@/features/content/flightStatus/ModuleFlightStatusDetail';
export { ModuleFlightStatusForm } from '@/features/content/flightStatus/ModuleFlightStatusForm';
export { ModuleFlightStatusResult } from '@/features/content/flightStatus/ModuleFlightStatusResult';
export { NotificationList } from '@/features/content/inbox/NotificationList';
export { NotificationScreen } from '@/features/content/inbox/NotificationScreen';
export { Address } from '@/features/content/modules/Address';
export { BuyService } from '@/features/content/modules/BuyService';
export { Destination } from '@/features/content/modules/Destination';
export { FeaturedInformation } from '@/features/content/modules/FeaturedInformation';
export { MenuHome } from '@/features/content/modules/MenuHome';
export { MenuSuggestionHome } from '@/features/content/modules/MenuSuggestionHome';
export { ModuleSlogan } from '@/features/content/modules/ModuleSlogan';
export { Reward } from '@/features/content/modules/Reward';
export { SocialHomePage } from '@/features/content/modules/SocialHomePage';
export { SuggestionArticlesSection } from '@/features/content/modules/SuggestionArticlesSection';
export { Tutorial } from '@/features/content/modules/Tutorial';
export { UsefulLinks } from '@/features/content/modules/UsefulLinks';
export { NewGroupChildHorizontal, NewGroupChildVertical } from '@/features/content/news/NewsGroups';
export { PostSlider } from '@/features/content/news/PostSlider';
export {
  OnboardingAction,
  OnboardingHeader,
  OnboardingPromoCard,
  OnboardingPromoImage,
} from '@/features/content/onboarding/OnboardingModules';
export { OnboardingScreen } from '@/features/content/onboarding/OnboardingScreen';
