import { type Page, page, type Slot, textSlot } from '../page';

const welcome: Slot = {
  code: 'BannerImageModalLogin',
  size: 1,
  posts: [
    { article: { id: 'login-banner', title: ['Welcome back', 'Chào mừng trở lại'], picture: 'home-1.jpg' } },
  ],
};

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

export const accountPages: readonly Page[] = [
  page('LoginPageModal', [welcome, 'LoginWeb', 'LoginSocial']),
  page(
    'Onboarding',
    [
      'OnboardingHeader',
      promise,
      textSlot('OnboardingPromoCard', 'onboarding-promise', [
        '<div>Join Aurel, our club: collect points from the first flight and keep all your trips in one place.</div>',
        '<div>Gia nhập câu lạc bộ Aurel: tích điểm ngay từ chuyến bay đầu tiên và giữ mọi chuyến đi ở cùng một nơi.</div>',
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
