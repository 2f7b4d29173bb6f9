const { existsSync } = require('node:fs');
const { join } = require('node:path');

// The native builds read this file by themselves, without the settings that Expo's commands load.
const settings = join(__dirname, '.env.local');
if (existsSync(settings)) process.loadEnvFile(settings);

/** Its native parts build neither for Android nor for iOS without help, which the README describes. */
const SUPPORT_CHAT = 'react-native-zendesk-messaging';
const hasSupportChat = process.env.EXPO_PUBLIC_SUPPORT_CHAT === 'true';

module.exports = {
  dependencies: {
    ...(!hasSupportChat && { [SUPPORT_CHAT]: { platforms: { android: null, ios: null } } }),
    // Reports saved files to Android's list of downloads, which an iPhone doesn't have.
    'react-native-blob-util': { platforms: { ios: null } },
    // Version 2.1 doesn't compile for Android with React Native 0.86; a link does its job there.
    'react-native-wallet-manager': { platforms: { android: null } },
  },
};
