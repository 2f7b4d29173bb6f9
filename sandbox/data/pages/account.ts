/*
 * Describes the pages for login, onboarding and the account as ordered lists of modules. A bare
 * string is a module that the app fills by itself, and `page` wraps it into a slot; the objects
 * bring their own texts and pictures.
 */
import { type Page, page, type Slot, textSlot } from '../page';

const welcome: Slot = {
  code: 'BannerImageModalLogin',
  size: 1,
  posts: [
    { article: { id: 'login-banner', title: ['Welcome back', 'Chào mừng trở lại'], picture: 'home-1.jpg' } },
  ],
};

/**
 * Stands between the onboarding header and the card with the longer text; that place comes from
 * the list below, not from here.
 */
const promise: Slot = {
  code: 'OnboardingPromoImage',
  posts: [
    {
      article: {
        id: 'onboarding-picture',
        title: ['Aurel', 'Aurel'],
        picture: 'home-2.jpg',
        html: ['<p><span>Every flight counts</span></p>', '<p><span>Chuyến bay nào cũng đáng giá</span></p>'],
      },
    },
  ],
};

/**
 * Modules keep the order given here. Only 'Onboarding' passes a third argument, its background
 * picture.
 */
export const accountPages: readonly Page[] = [
  page('LoginPageModal', [welcome, 'LoginWeb', 'LoginSocial']),
  page(
    'Onboarding',
    [
      'OnboardingHeader',
      promise,
      textSlot('OnboardingPromoCard', 'onboarding-promise', [
        '<div>All your trips in one place. Members of Aurel, our club, link their card and see their points.</div>',
        '<div>Mọi chuyến đi ở cùng một nơi. Hội viên câu lạc bộ Aurel liên kết thẻ để xem điểm của mình.</div>',
      ]),
      'OnboardingAction',
    ],
    'popup-welcome.jpg',
  ),
  page('MyAccount', [
    'ModuleLoyaltyCard',
    'ModuleAccount',
    'ModuleAccountLink',
    'ModuleBiometrics',
    'ModuleAccountPreferences',
    'LinkAurelAccount',
    'ModuleTransactionHistory',
  ]),
  page('PersonalInformation', ['ModuleInformationPersonal', 'EmergencyContact']),
  page('FlightHistory', ['ModuleHistoryFlight']),
  page('TransactionHistoryDetail', ['ModuleTransactionHistoryDetail']),
];
