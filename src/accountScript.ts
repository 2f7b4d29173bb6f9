// All screens and modules of an account, as one script: the first of them brings the others.

import { App } from '@/core/airline/app';
import { accountTexts } from '@/core/texts/accountTexts';
import { addTexts } from '@/core/texts/translation';
import { prepareSheets } from '@/features/common/sheetParts';
import { defaultForms } from '@/forms/definitions/defaultForms';
import { tripForms } from '@/forms/definitions/tripForms';
import { accountEffects } from '@/state/accountEffects';
import { addEffects } from '@/state/effects';
import { store } from '@/state/store';

// This call and those below run as the script loads, before whoever imports it receives a page, so
// the effects are in the store by the time an account page can be drawn. A module is evaluated
// once, however many pages are taken from it, so they are added once. They work only by what they
// change elsewhere: a bundler told that this module has no side effects could drop them.
addEffects(store, accountEffects);
// By the rules of ES modules, the exports further down are loaded before this line runs, although
// they stand below it. A page among them should therefore look up its account texts while it
// draws, not in a constant at the top of its file, where they wouldn't have been added yet.
addTexts(accountTexts);
// Called for its effect alone, and here instead of in a single page, because any of the exports
// below may be the first that is shown.
prepareSheets();
// The forms of an account. Where the airline has sent its own definitions, those stand in place of all.
if (App.formInputDefinition === tripForms) App.formInputDefinition = defaultForms;

export { LinkAurelAccount } from '@/features/account/club/ClubCard';
export { ForgotPassword, LoginRegister } from '@/features/account/club/PartnerBankPage';
export { ModuleLoyaltyCard } from '@/features/account/club/TierCard';
export {
  ModuleTransactionHistoryDetail,
  TransacHisDetail,
} from '@/features/account/club/TransactionDetail';
export { ModuleTransactionHistory } from '@/features/account/club/TransactionHistory';
export { CreateEditAccountPreferencesScreen } from '@/features/account/preferences/CreateEditAccountPreferencesScreen';
export { ModuleAccountPreferences } from '@/features/account/preferences/ModuleAccountPreferences';
export { AccountTabs } from '@/features/account/profile/AccountTabs';
export {
  FlightHistoryPage,
  MyAccountPage,
  PersonalInformationPage,
} from '@/features/account/profile/accountPages';
export { EmergencyContact } from '@/features/account/profile/EmergencyContact';
export { ModuleAccount } from '@/features/account/profile/ModuleAccount';
export { ModuleAccountLink } from '@/features/account/profile/ModuleAccountLink';
export { ModuleBiometrics } from '@/features/account/profile/ModuleBiometrics';
export { ModuleInformationPersonal } from '@/features/account/profile/ModuleInformationPersonal';
export { CreatePass } from '@/features/account/register/CreatePass';
export { OtpVerificationScreen } from '@/features/account/register/OtpVerificationScreen';
export { LoggedInUserChangePassword } from '@/features/account/register/OwnPassword';
export {
  ChangePassword,
  ForgotPasswordNative,
} from '@/features/account/register/passwordPages';
export { Register } from '@/features/account/register/Register';
export { SocialSignupModal } from '@/features/account/register/SocialSignupModal';
export { BannerImageModalLogin, BannerImageModalLoginV2 } from '@/features/account/signIn/LoginBanner';
export { LoginModal } from '@/features/account/signIn/LoginModal';
export { BiometricModuleV2, LoginModuleV2 } from '@/features/account/signIn/LoginModuleV2';
export { LoginSocial } from '@/features/account/signIn/LoginSocial';
export { LoginWeb } from '@/features/account/signIn/LoginWeb';
