import { existsSync } from 'node:fs';
import type { ExpoConfig } from 'expo/config';
import { AndroidConfig, withAndroidManifest, withPodfile } from 'expo/config-plugins';

const setting = (key: string, fallback = '') => process.env[`EXPO_PUBLIC_${key}`] || fallback;

/** Grows with every release; the backends and the stores tell builds of one version apart by it. */
const BUILD_NUMBER = 1;

const APP_ID = setting('APP_ID', 'air.marenne.passenger');
/** The oldest iOS that Expo's packages run on. */
const OLDEST_IOS = '16.4';
const FACEBOOK_APP_ID = setting('FACEBOOK_APP_ID');
const GOOGLE_IOS_CLIENT = setting('IOS_CLIENT_ID').replace('.apps.googleusercontent.com', '');

const HAS_SUPPORT_CHAT = setting('SUPPORT_CHAT') === 'true';

/** Code over the air comes from the airline's own update server, and only what the airline has signed is run. */
function updates(): ExpoConfig['updates'] {
  const url = setting('UPDATES_URL');
  if (!url) return { enabled: false };
  const codeSigningCertificate = setting('UPDATES_CERTIFICATE');
  if (!existsSync(codeSigningCertificate)) {
    throw new Error(
      'EXPO_PUBLIC_UPDATES_URL needs EXPO_PUBLIC_UPDATES_CERTIFICATE, the file of a certificate.',
    );
  }
  const codeSigningMetadata = { keyid: 'main', alg: 'rsa-v1_5-sha256' } as const;
  return { url, checkAutomatically: 'NEVER', codeSigningCertificate, codeSigningMetadata };
}

/** The project files of Firebase Analytics belong to the airline and aren't committed. */
const HAS_FIREBASE_FILES = existsSync('google-services.json') && existsSync('GoogleService-Info.plist');

/** Plugins that stop the build unless their service is configured. */
function servicePlugins(): NonNullable<ExpoConfig['plugins']> {
  const plugins: NonNullable<ExpoConfig['plugins']> = [];
  if (HAS_FIREBASE_FILES) plugins.push('@react-native-firebase/app');
  if (GOOGLE_IOS_CLIENT) {
    const iosUrlScheme = `com.googleusercontent.apps.${GOOGLE_IOS_CLIENT}`;
    plugins.push(['@react-native-google-signin/google-signin', { iosUrlScheme }]);
  }
  if (FACEBOOK_APP_ID) {
    const client = { appID: FACEBOOK_APP_ID, clientToken: setting('FACEBOOK_CLIENT_TOKEN') };
    const scheme = `fb${FACEBOOK_APP_ID}`;
    plugins.push(['react-native-fbsdk-next', { ...client, scheme, displayName: 'Marenne Air' }]);
  }
  // Release builds then send their source maps, so that a crash report names the line that failed.
  if (process.env.SENTRY_PROJECT) {
    const { SENTRY_ORG: organization, SENTRY_PROJECT: project, SENTRY_URL: url } = process.env;
    plugins.push(['@sentry/react-native/expo', { organization, project, ...(url && { url }) }]);
  }
  return plugins;
}

const ONLY_UPRIGHT = ['UIInterfaceOrientationPortrait', 'UIInterfaceOrientationPortraitUpsideDown'];

/** Why the app asks, in Vietnamese; the English texts stand with the plugins. */
const VIETNAMESE_REASONS = {
  NSFaceIDUsageDescription: 'Đăng nhập bằng khuôn mặt thay cho mật khẩu.',
  NSLocationWhenInUseUsageDescription: 'Tìm sân bay gần bạn nhất.',
  NSPhotoLibraryUsageDescription: 'Giữ thẻ lên máy bay trong một album riêng.',
  NSPhotoLibraryAddUsageDescription: 'Lưu thẻ lên máy bay vào ảnh của bạn.',
  NSMotionUsageDescription: 'Ứng dụng không dùng dữ liệu chuyển động.',
  NSUserTrackingUsageDescription: 'Cho phép theo dõi để chúng tôi giới thiệu ưu đãi hợp với bạn.',
};

/** What the native projects are made from. Everything that the running app reads is in src/core/settings.ts. */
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
    // Sizes are taken from the screen once, so it must not change below the app.
    requireFullScreen: true,
    usesAppleSignIn: true,
    // Boarding passes go into the wallet.
    entitlements: { 'com.apple.developer.pass-type-identifiers': ['$(TeamIdentifierPrefix)*'] },
    ...(HAS_FIREBASE_FILES && { googleServicesFile: './GoogleService-Info.plist' }),
    infoPlist: {
      NSFaceIDUsageDescription: 'Sign in with your face instead of a password.',
      'UISupportedInterfaceOrientations~ipad': ONLY_UPRIGHT,
    },
  },
  android: {
    package: APP_ID,
    versionCode: BUILD_NUMBER,
    ...(HAS_FIREBASE_FILES && { googleServicesFile: './google-services.json' }),
    // What the packages could do with more: draw over other apps (developers' builds ask by themselves), look at
    // pictures, where this app only adds some, and load files unseen.
    blockedPermissions: [
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.READ_MEDIA_VISUAL_USER_SELECTED',
      'android.permission.DOWNLOAD_WITHOUT_NOTIFICATION',
      'android.permission.ACCESS_WIFI_STATE',
    ],
    adaptiveIcon: {
      foregroundImage: './src/assets/images/app/adaptive_icon.png',
      monochromeImage: './src/assets/images/app/monochrome_icon.png',
      backgroundColor: '#0B5F66',
    },
  },
  locales: { vi: { ios: VIETNAMESE_REASONS } },
  web: { bundler: 'metro', output: 'single' },
  // Code over the air fits the native app that it was made for.
  runtimeVersion: { policy: 'appVersion' },
  updates: updates(),
  plugins: [
    // Has to come first: it adds an extension that the other plugins then configure too.
    [
      'onesignal-expo-plugin',
      {
        mode: setting('ENV') === 'production' ? 'production' : 'development',
        iPhoneDeploymentTarget: OLDEST_IOS,
      },
    ],
    ['expo-splash-screen', { image: './src/assets/images/app/splash_icon.png', backgroundColor: '#0B5F66' }],
    [
      'expo-location',
      {
        locationWhenInUsePermission: 'Find the airport nearest to you.',
        locationAlwaysPermission: false,
        locationAlwaysAndWhenInUsePermission: false,
        // Never asked for, but the package holds code for it, and the App Store then wants a reason.
        motionUsagePermission: 'The app doesn’t use motion data.',
      },
    ],
    [
      'expo-media-library',
      {
        photosPermission: 'Keep boarding passes in an album of their own.',
        savePhotosPermission: 'Save boarding passes to your photos.',
        granularPermissions: [],
      },
    ],
    [
      'expo-tracking-transparency',
      { userTrackingPermission: 'Allow tracking so that we can show you offers that suit you.' },
    ],
    // Saved boarding passes show in the Files app.
    ['expo-file-system', { enableFileSharing: true, supportsOpeningDocumentsInPlace: true }],
    ['expo-localization', { supportsRTL: true, supportedLocales: { ios: ['en', 'vi'] } }],
    'expo-secure-store',
    // Keeps the system's dark mode out of an app that is drawn light.
    'expo-system-ui',
    'expo-apple-authentication',
    [
      'expo-build-properties',
      {
        ios: {
          useFrameworks: 'static',
          deploymentTarget: OLDEST_IOS,
          enableSceneSupport: true,
          extraPods: [{ name: 'FBSDKCoreKit', version: '18.0.1' }],
        },
        android: { extraMavenRepos: HAS_SUPPORT_CHAT ? ['https://zendesk.jfrog.io/artifactory/repo'] : [] },
      },
    ],
    ...servicePlugins(),
  ],
  extra: { buildNumber: BUILD_NUMBER },
  experiments: { tsconfigPaths: true },
};

const FIREBASE_BY_PODS = '$RNFirebaseDisableSPM = true';

/** Firebase comes as Swift packages otherwise, which can't be linked into static frameworks. */
const withFirebaseByPods = (app: ExpoConfig) =>
  withPodfile(app, (project) => {
    const { modResults: podfile } = project;
    if (!podfile.contents.includes(FIREBASE_BY_PODS)) {
      podfile.contents = `${FIREBASE_BY_PODS}\n${podfile.contents}`;
    }
    return project;
  });

/** Android 16 turns and resizes every app on a tablet that doesn't refuse it by this property. */
const withUprightTablets = (app: ExpoConfig) =>
  withAndroidManifest(app, (project) => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults);
    const name = 'android.window.PROPERTY_COMPAT_ALLOW_RESTRICTED_RESIZABILITY';
    Object.assign(activity, { property: [{ $: { 'android:name': name, 'android:value': 'true' } }] });
    return project;
  });

export default withUprightTablets(withFirebaseByPods(config));
