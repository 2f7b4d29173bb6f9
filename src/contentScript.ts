// What can be read about the airline, as one script: news, questions, the inbox, and the rest of the home page.

export { FaqStack, NewsStack } from '@/features/content/contentStacks';
export { FAQ } from '@/features/content/faq/FAQ';
export { ListDetailFAQ } from '@/features/content/faq/ListDetailFAQ';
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
