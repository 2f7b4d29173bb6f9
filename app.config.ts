import type { ExpoConfig } from 'expo/config';

const setting = (key: string, fallback = '') => process.env[`EXPO_PUBLIC_${key}`] || fallback;

/** Grows with every release; the backends and the stores tell builds of one version apart by it. */
const BUILD_NUMBER = 1;

const APP_ID = setting('APP_ID', 'air.marenne.passenger');

/** What the native projects are made from. Everything that the running app reads is in src/app/core/settings.ts. */
const config: ExpoConfig = {
  name: 'Marenne Air',
  slug: 'marenne-air',
  version: '1.0.0',
  orientation: 'portrait',
  scheme: setting('DEEPLINK_SCHEME', 'marenne'),
  icon: './src/assets/images/app/icon.png',
  userInterfaceStyle: 'light',
  ios: {
    bundleIdentifier: APP_ID,
    buildNumber: String(BUILD_NUMBER),
    supportsTablet: true,
    usesAppleSignIn: true,
    infoPlist: {
      NSUserTrackingUsageDescription: 'Allow tracking so that we can show you offers that suit you.',
      NSFaceIDUsageDescription: 'Sign in with your face instead of a password.',
    },
  },
  android: {
    package: APP_ID,
    versionCode: BUILD_NUMBER,
    adaptiveIcon: {
      foregroundImage: './src/assets/images/app/adaptive-icon.png',
      backgroundColor: '#0B5F66',
    },
  },
  web: { bundler: 'metro', output: 'single', favicon: './src/assets/images/app/favicon.png' },
  plugins: [
    ['expo-splash-screen', { image: './src/assets/images/app/splash.png', backgroundColor: '#0B5F66' }],
    ['expo-location', { locationWhenInUsePermission: 'Find the airport nearest to you.' }],
    ['expo-media-library', { savePhotosPermission: 'Save boarding passes to your photos.' }],
    'expo-secure-store',
    'expo-local-authentication',
    'expo-apple-authentication',
  ],
  extra: { buildNumber: BUILD_NUMBER },
  experiments: { tsconfigPaths: true },
};

export default config;
