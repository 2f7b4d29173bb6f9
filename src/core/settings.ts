import { Platform } from 'react-native';
import { identity } from '@/platform/identity/identity';

/** The address where `npm start` listens. */
const LOCAL_SANDBOX = 'http://localhost:8080';

const withoutFinalSlash = (address: string) => address.replace(/\/+$/, '');

/** Where the page came from. React Native has a `location` too, so its mere presence says nothing. */
const pageOrigin = Platform.OS === 'web' ? globalThis.location?.origin : undefined;

const baseServerlessUrl = withoutFinalSlash(
  process.env.EXPO_PUBLIC_BASE_SERVERLESS_URL || pageOrigin || LOCAL_SANDBOX,
);

/** "/" stands for the page's own origin, which isn't known when the app is built, and on a phone for the backends'. */
const ownOriginOr = (address = '') => (address === '/' ? (pageOrigin ?? baseServerlessUrl) : address);

const scheme = process.env.EXPO_PUBLIC_DEEPLINK_SCHEME || 'marenne';

/**
 * What a build is configured with; `.env.example` explains each value. Expo puts them in when it bundles the app, and only
 * where the whole name is written out.
 */
export const SETTING = {
  environment: process.env.EXPO_PUBLIC_ENV || 'development',
  baseServerlessUrl,
  ipEchoUrl: withoutFinalSlash(process.env.EXPO_PUBLIC_IP_ECHO_URL || baseServerlessUrl),

  /**
   * Where outside pages (payment, the partner bank) send the traveller back to. A phone's web view stops
   * before it loads the address; a browser can only read an address of the app's own origin.
   */
  returnUrl: withoutFinalSlash(process.env.EXPO_PUBLIC_RETURN_URL || pageOrigin || 'http://localhost'),

  /** Two letters, upper case. */
  defaultCountry: (process.env.EXPO_PUBLIC_DEFAULT_COUNTRY || 'VN').toUpperCase(),
  defaultCurrency: process.env.EXPO_PUBLIC_DEFAULT_CURRENCY || 'USD',
  defaultLocale: process.env.EXPO_PUBLIC_DEFAULT_LOCALE || 'en-US',

  /** Name of the photo album in which boarding passes and booking confirmations are saved. */
  albumName: identity.appName,
  linking: { prefixes: [`${scheme}://`] },
  mailDomain: process.env.EXPO_PUBLIC_MAIL_DOMAIN || 'marenne.example',
  storybookEnabled: process.env.EXPO_PUBLIC_STORYBOOK_ENABLED === 'true',

  firebase: {
    apiKey: process.env.EXPO_PUBLIC_FIREBASE_API_KEY || 'demo-key',
    authDomain: process.env.EXPO_PUBLIC_FIREBASE_AUTH_DOMAIN || '',
    projectId: process.env.EXPO_PUBLIC_FIREBASE_PROJECT_ID || 'demo-marenne',
    emulatorUrl: ownOriginOr(process.env.EXPO_PUBLIC_FIREBASE_AUTH_EMULATOR),
  },
  webClientId: process.env.EXPO_PUBLIC_WEB_CLIENT_ID || '',
  iOSClientId: process.env.EXPO_PUBLIC_IOS_CLIENT_ID || '',
  facebookAppId: process.env.EXPO_PUBLIC_FACEBOOK_APP_ID || '',
  /** Where the pages that stand in for Google and Facebook are: beside the stand-in of the sign-in service. */
  providerPages:
    process.env.EXPO_PUBLIC_FIREBASE_AUTH_EMULATOR &&
    `${ownOriginOr(process.env.EXPO_PUBLIC_FIREBASE_AUTH_EMULATOR)}/identity`,
  /** Part of an address that marks a profile picture as served by Facebook. Absent: none is. */
  facebookPhotoEndpoint: process.env.EXPO_PUBLIC_FB_PROFILE_PICTURE_DOMAIN || undefined,
  partnerBank: {
    oauthUrl: withoutFinalSlash(process.env.EXPO_PUBLIC_PARTNER_BANK_OAUTH_URL || baseServerlessUrl),
    clientId: process.env.EXPO_PUBLIC_PARTNER_BANK_CLIENT_ID || '',
  },

  /** Origins whose device-data messages card payments accept. Empty: none. */
  threeDSecureDDCOrigins: ownOriginOr(process.env.EXPO_PUBLIC_THREEDSECURE_DDC_ORIGINS),
  paypalSharedTokenizationKey: process.env.EXPO_PUBLIC_PAYPAL_SHARED_TOKENIZATION_KEY || '',
  netsEasyTermsUrl: process.env.EXPO_PUBLIC_NETS_EASY_TERMS_URL || '',
  /** Keys of the one item that the reservation system keeps under a key for each journey. */
  pairedItemKeys: (process.env.EXPO_PUBLIC_PAIRED_ITEM_KEYS || '')
    .split(',')
    .map((key: string) => key.trim()),
  ociIportUrl: process.env.EXPO_PUBLIC_OCI_IPORT_URL || '',
  /** With a pass's token behind it, this address opens the wallet on phones that take passes from a link. */
  walletSaveUrl: `${withoutFinalSlash(process.env.EXPO_PUBLIC_WALLET_URL || 'https://pay.google.com')}/gp/v/save/`,
  oneSignalId: process.env.EXPO_PUBLIC_ONESIGNAL_APP_ID || '',
  sentryDSN: process.env.EXPO_PUBLIC_SENTRY_DSN || '',
};

console.log('Running environment', SETTING.environment.toUpperCase());
