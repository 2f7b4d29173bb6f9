import { clamp } from 'es-toolkit';
import { registerNestedRoutes } from '@/app/core/navigation';
import type { PreferenceProfile } from '@/app/core/records/account';
import type { StackOf } from '@/app/core/routes';
import { percentOfWidth } from '@/app/core/theme/screen';
import type { Feature } from '@/app/registry';
import { fromAccountScript } from '@/features/common/lazyScripts';
import type { SignUpDetails } from '@/state/auth/profileRequests';
import type { PasswordReset, TransactionHistoryEntry } from '@/state/auth/types';
import type { CodeQuestion } from './register/codeQuestion';

/** Who has typed it on the login card finds it in the next form. */
interface TypedAddress {
  email?: string;
}

declare module '@/app/core/routes' {
  interface Routes {
    LoginModal: { userName?: string } | undefined;
    Register: TypedAddress | undefined;
    CreatePass: { dataForm: SignUpDetails };
    RegistrationOtpVerification: CodeQuestion;
    ForgotPasswordOtpVerification: CodeQuestion;
    EmailOwnershipVerification: CodeQuestion;
    ForgotPasswordNative: TypedAddress | undefined;
    ChangePassword: { dataForm: Omit<PasswordReset, 'password'> } | undefined;
    LoggedInUserChangePassword: undefined;
    SocialSignupModal: undefined;
    LoginRegister: undefined;
    ForgotPassword: undefined;

    TransacHisDetail: { item: TransactionHistoryEntry };
    CreateEditAccountPreferencesScreen: { item: PreferenceProfile } | undefined;
    User: StackOf<Pick<Routes, 'myAccount' | 'InformationPersonal' | 'HistoryFlight'>>;
    myAccount: undefined;
    InformationPersonal: undefined;
    HistoryFlight: undefined;
  }
}

const CodeScreen = fromAccountScript('OtpVerificationScreen');

registerNestedRoutes(
  ['DashBoard', 'TabNavigator', 'MainStack', 'User'],
  ['myAccount', 'InformationPersonal', 'HistoryFlight'],
);

/** A login page is as wide as a card. */
const loginWidth = clamp(percentOfWidth(93), 200, 350);

/** Signing in and up, forgotten passwords, and the account itself. */
export const accountFeature: Feature = {
  screens: {
    LoginModal: fromAccountScript('LoginModal'),
    Register: fromAccountScript('Register'),
    CreatePass: fromAccountScript('CreatePass'),
    RegistrationOtpVerification: CodeScreen,
    ForgotPasswordOtpVerification: CodeScreen,
    EmailOwnershipVerification: CodeScreen,
    ForgotPasswordNative: fromAccountScript('ForgotPasswordNative'),
    ChangePassword: fromAccountScript('ChangePassword'),
    SocialSignupModal: fromAccountScript('SocialSignupModal'),
    ForgotPassword: fromAccountScript('ForgotPassword'),
  },
  personalScreens: {
    LoginRegister: fromAccountScript('LoginRegister'),
    // The frame of pages that are each somebody's own.
    User: fromAccountScript('AccountTabs'),
  },
  ownScreens: {
    LoggedInUserChangePassword: fromAccountScript('LoggedInUserChangePassword'),
    myAccount: fromAccountScript('MyAccountPage'),
    InformationPersonal: fromAccountScript('PersonalInformationPage'),
    HistoryFlight: fromAccountScript('FlightHistoryPage'),
    TransacHisDetail: fromAccountScript('TransacHisDetail'),
    CreateEditAccountPreferencesScreen: fromAccountScript('CreateEditAccountPreferencesScreen'),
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
};
