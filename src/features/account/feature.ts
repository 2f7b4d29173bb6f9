/*
 * Describes the account's pages and modules to the frame as plain data, with each screen and
 * module named to fromAccountScript. The module declaration adds what each route takes as
 * parameters, so its names and the keys under pages have to agree. The satisfies check holds the
 * object to Feature without widening its type. loginWidth is worked out once, when this module is
 * evaluated, and stays between 200 and 350; at 350 the three sizes for BannerImageModalLogin come
 * to 210, 229.565 and 245.
 */
import { clamp } from 'es-toolkit';
import type { StackOf } from '@/core/navigation/routes';
import type { PreferenceProfile } from '@/core/records/account';
import { percentOfWidth } from '@/core/theme/screen';
import { fromAccountScript } from '@/features/common/lazyScripts';
import type { Feature } from '@/frame/registry';
import type { SignUpDetails } from '@/state/auth/profileRequests';
import type { PasswordReset, TransactionHistoryEntry } from '@/state/auth/types';
import type { CodeQuestion } from './register/codeQuestion';

/** The address that was typed on the login card, with which the next form begins. */
interface TypedAddress {
  email?: string;
}

/**
 * Merges into the Routes interface of the navigation module, which works because the imports above
 * make this file a module itself. A name that is declared elsewhere in Routes must have the same
 * type there, or the types no longer compile.
 */
declare module '@/core/navigation/routes' {
  interface Routes {
    /**
     * The key is userName here, but email for Register and ForgotPasswordNative, so a value that
     * is handed from one to the other has to change its key.
     */
    LoginModal: { userName?: string } | undefined;
    Register: TypedAddress | undefined;
    /**
     * Not optional: the sign-up details must be at hand before this page is opened.
     */
    CreatePass: { dataForm: SignUpDetails };
    /**
     * This route and the next two take the same parameters because CodeScreen draws all three.
     * They differ in their page entries: EmailOwnershipVerification has opensAgain false, and
     * their links name Register, ForgotPasswordNative and LoginModal.
     */
    RegistrationOtpVerification: CodeQuestion;
    ForgotPasswordOtpVerification: CodeQuestion;
    EmailOwnershipVerification: CodeQuestion;
    ForgotPasswordNative: TypedAddress | undefined;
    /**
     * Omit leaves the password out of the type, so an object literal that carries one is refused
     * by the compiler.
     */
    ChangePassword: { dataForm: Omit<PasswordReset, 'password'> } | undefined;
    LoggedInUserChangePassword: undefined;
    SocialSignupModal: undefined;
    LoginRegister: undefined;
    ForgotPassword: undefined;

    /**
     * The whole entry is the parameter, not an id with which to look it up.
     */
    TransacHisDetail: { item: TransactionHistoryEntry };
    /**
     * With an item the screen changes that profile; without parameters it begins a new one.
     */
    CreateEditAccountPreferencesScreen: { item: PreferenceProfile } | undefined;
    /**
     * Pick takes the tabs' parameters from Routes itself, so they can't drift from the
     * declarations below. A further tab has to be named here, get a page entry with tabOf 'User',
     * and be added to the list in AccountTabs, which is kept separately.
     */
    User: StackOf<Pick<Routes, 'myAccount' | 'InformationPersonal' | 'HistoryFlight'>>;
    myAccount: undefined;
    InformationPersonal: undefined;
    HistoryFlight: undefined;
  }
}

/**
 * One component for three pages, so a change to it reaches registration, the forgotten password
 * and the email check together.
 */
const CodeScreen = fromAccountScript('OtpVerificationScreen');

/** A login page is as wide as a card. */
const loginWidth = clamp(percentOfWidth(93), 200, 350);

/** Signing in and up, forgotten passwords, and the account itself. */
export const accountFeature = {
  pages: {
    LoginModal: { screen: fromAccountScript('LoginModal'), above: 'sheet', opensAgain: true, link: true },
    Register: {
      screen: fromAccountScript('Register'),
      above: { title: 'register' },
      opensAgain: true,
      link: true,
    },
    CreatePass: {
      screen: fromAccountScript('CreatePass'),
      above: { title: 'create_pass' },
      opensAgain: false,
      link: 'Register',
    },
    RegistrationOtpVerification: { screen: CodeScreen, above: 'sheet', opensAgain: true, link: 'Register' },
    ForgotPasswordOtpVerification: {
      screen: CodeScreen,
      above: 'sheet',
      opensAgain: true,
      link: 'ForgotPasswordNative',
    },
    EmailOwnershipVerification: { screen: CodeScreen, above: 'sheet', opensAgain: false, link: 'LoginModal' },
    ForgotPasswordNative: {
      screen: fromAccountScript('ForgotPasswordNative'),
      above: { title: 'forgot_password' },
      opensAgain: false,
      link: true,
    },
    ChangePassword: {
      screen: fromAccountScript('ChangePassword'),
      above: { title: 'change_password' },
      opensAgain: false,
      link: 'User',
    },
    SocialSignupModal: {
      screen: fromAccountScript('SocialSignupModal'),
      above: 'sheet',
      opensAgain: false,
      link: 'LoginModal',
    },
    ForgotPassword: {
      screen: fromAccountScript('ForgotPassword'),
      above: { title: 'forgot_password' },
      opensAgain: false,
      link: true,
    },
    LoginRegister: {
      screen: fromAccountScript('LoginRegister'),
      of: 'traveller',
      above: { title: 'link_account_aurel' },
      opensAgain: false,
      link: true,
    },
    // The frame closes with the session; each page in it shows to nobody but the owner of the account.
    User: {
      screen: fromAccountScript('AccountTabs'),
      isStack: true,
      of: 'traveller',
      main: { title: 'my_account' },
    },
    LoggedInUserChangePassword: {
      screen: fromAccountScript('LoggedInUserChangePassword'),
      of: 'account',
      above: { title: 'change_password' },
      opensAgain: false,
      link: 'User',
    },
    myAccount: {
      screen: fromAccountScript('MyAccountPage'),
      of: 'account',
      tabOf: 'User',
      title: 'my_account',
    },
    InformationPersonal: {
      screen: fromAccountScript('PersonalInformationPage'),
      of: 'account',
      tabOf: 'User',
      title: 'profile',
    },
    HistoryFlight: {
      screen: fromAccountScript('FlightHistoryPage'),
      of: 'account',
      tabOf: 'User',
      title: 'flight_history',
    },
    TransacHisDetail: {
      screen: fromAccountScript('TransacHisDetail'),
      of: 'account',
      main: { title: 'title_transacHisDetail' },
      link: 'User',
    },
    CreateEditAccountPreferencesScreen: {
      screen: fromAccountScript('CreateEditAccountPreferencesScreen'),
      of: 'account',
      above: 'list',
      opensAgain: true,
      link: 'User',
    },
  },
  modules: {
    LoginWeb: fromAccountScript('LoginWeb'),
    LoginSocial: fromAccountScript('LoginSocial'),
    LoginModuleV2: fromAccountScript('LoginModuleV2'),
    BiometricModuleV2: fromAccountScript('BiometricModuleV2'),
    BannerImageModalLogin: fromAccountScript('BannerImageModalLogin'),
    BannerImageModalLoginV2: fromAccountScript('BannerImageModalLoginV2'),
    ModuleAccount: fromAccountScript('ModuleAccount'),
    ModuleAccountLink: fromAccountScript('ModuleAccountLink'),
    ModuleBiometrics: fromAccountScript('ModuleBiometrics'),
    ModuleInformationPersonal: fromAccountScript('ModuleInformationPersonal'),
    EmergencyContact: fromAccountScript('EmergencyContact'),
    ModuleAccountPreferences: fromAccountScript('ModuleAccountPreferences'),
    ModuleLoyaltyCard: fromAccountScript('ModuleLoyaltyCard'),
    LinkAurelAccount: fromAccountScript('LinkAurelAccount'),
    ModuleTransactionHistory: fromAccountScript('ModuleTransactionHistory'),
    ModuleTransactionHistoryDetail: fromAccountScript('ModuleTransactionHistoryDetail'),
  },
  moduleSizes: {
    BannerImageModalLogin: [0.6 * loginWidth, 0.6559 * loginWidth, 0.7 * loginWidth],
  },
} satisfies Feature;
