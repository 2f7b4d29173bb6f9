import type { ImageSourcePropType } from 'react-native';
import appleLogo from '@/assets/images/common/social_apple.png';
import facebookLogo from '@/assets/images/common/social_facebook.png';
import googleLogo from '@/assets/images/common/social_google.png';
import { facebookSignIn } from '@/platform/facebookSignIn/facebookSignIn';
import { googleSignIn } from '@/platform/googleSignIn/googleSignIn';
import { platformName } from '../device';

/** Firebase's identifiers of the sign-in methods. */
export const FIREBASE_SUPPORTED_PROVIDERS = {
  Google: 'google.com',
  Apple: 'apple.com',
  Facebook: 'facebook.com',
  EmailPassword: 'password',
} as const;
export type SocialProvider = 'google.com' | 'apple.com' | 'facebook.com';

const { Google, Apple, Facebook, EmailPassword } = FIREBASE_SUPPORTED_PROVIDERS;

/** Members of the loyalty club sign in through its bank; only the airline's backend knows this method. */
export const CLUB_PROVIDER = 'aurel';

/** Name of the function that signs in with a provider. */
export type SignInHandler = 'loginApple' | 'fbLogin' | 'ggLogin';

type Platform = 'ios' | 'android';

const phones: Platform[] = ['ios', 'android'];

export interface SocialLoginButton {
  keyLogin: SignInHandler;
  key: SocialProvider;
  uri: ImageSourcePropType;
  os: Platform[];
}

/** The sign-in buttons in their order. Start-up takes out the providers that the airline doesn't offer. */
export const socialLogin: SocialLoginButton[] = [
  { keyLogin: 'loginApple', key: Apple, uri: appleLogo, os: ['ios'] },
  { keyLogin: 'fbLogin', key: Facebook, uri: facebookLogo, os: phones },
  { keyLogin: 'ggLogin', key: Google, uri: googleLogo, os: phones },
];

export interface SocialAccount {
  key: SocialProvider;
  icon: ImageSourcePropType;
  /** Translation key. */
  title: string;
  handler_key: SignInHandler;
  os: Platform[];
}

/** The accounts that a signed-in traveller can link to their own. */
export const socials: readonly SocialAccount[] = [
  { key: Google, icon: googleLogo, title: 'google', handler_key: 'ggLogin', os: phones },
  { key: Facebook, icon: facebookLogo, title: 'facebook', handler_key: 'fbLogin', os: phones },
  { key: Apple, icon: appleLogo, title: 'apple', handler_key: 'loginApple', os: ['ios'] },
];

const isReady: Readonly<Record<SocialProvider, () => boolean>> = {
  [Google]: googleSignIn.isReady,
  [Facebook]: facebookSignIn.isReady,
  [Apple]: () => true,
};

/** Whether this device can ask a provider: the buttons of all others would lead nowhere. */
export const canAsk = ({ key, os }: Pick<SocialLoginButton, 'key' | 'os'>) =>
  os.includes(platformName()) && isReady[key]();

/** The failures of Firebase Authentication that the app tells apart. */
export const firebaseAuthErrorCode = {
  accountExistWithDiffCredential: 'auth/account-exists-with-different-credential',
} as const;

/** Translation key of each provider's name. Only these providers can create an account by e-mail. */
export const firebaseSupportedSocialLoginProviders: Readonly<Record<string, string>> = {
  [Google]: 'auth_method_google',
  [Facebook]: 'auth_method_facebook',
  [Apple]: 'auth_method_apple',
};

/** Translation key of every sign-in method's name. */
export const signinMethodName: Readonly<Record<string, string>> = {
  ...firebaseSupportedSocialLoginProviders,
  [EmailPassword]: 'auth_method_password',
};
