/*
 * Looks for an update, downloads it and restarts the app with it, telling the progress at each
 * step. Only the check has a time limit; the download may take longer. An error on the way is
 * logged and becomes a status, so callers of `sync` need no catch for it.
 */
import * as ExpoUpdates from 'expo-updates';
import { Platform } from 'react-native';
import { withinTime } from '../timeLimit';
import type { Updates } from './types';

const LAUNCH_SCREEN: ExpoUpdates.ReloadScreenOptions = {
  image: require('@/assets/images/app/splash_icon.png'),
  backgroundColor: '#0B5F66',
};

/** The app opens without a newer version where nobody says whether there is one. */
const LIMIT_MS = 10_000;

async function download(onPercent: (percent: number) => void): Promise<void> {
  const subscription = ExpoUpdates.addUpdatesStateChangeListener(({ context }) => {
    // Rounds down, so 0.999 gives 99; missing progress counts as 0.
    onPercent(Math.floor((context.downloadProgress ?? 0) * 100));
  });
  try {
    await ExpoUpdates.fetchUpdateAsync();
  } finally {
    // Runs after a failed fetch too, so the listener doesn't outlive its download.
    subscription.remove();
  }
}

export const updates: Updates = {
  hasStore: true,
  async sync(onProgress) {
    if (!ExpoUpdates.isEnabled) return 'UP_TO_DATE';
    try {
      onProgress({ status: 'CHECKING_FOR_UPDATE', percent: 0 });
      const { isAvailable, isRollBackToEmbedded } = await withinTime(
        LIMIT_MS,
        ExpoUpdates.checkForUpdateAsync(),
      );
      // A rollback to the embedded code comes without an available update, yet has to be fetched
      // and started as well.
      if (!isAvailable && !isRollBackToEmbedded) return 'UP_TO_DATE';
      onProgress({ status: 'DOWNLOADING_PACKAGE', percent: 0 });
      await download((percent) => onProgress({ status: 'DOWNLOADING_PACKAGE', percent }));
      onProgress({ status: 'INSTALLING_UPDATE', percent: 100 });
      await ExpoUpdates.reloadAsync({ reloadScreenOptions: LAUNCH_SCREEN });
      return 'UPDATE_INSTALLED';
    } catch (error) {
      console.error(error);
      return 'UNKNOWN_ERROR';
    }
  },
  running() {
    const { manifest } = ExpoUpdates;
    const app = 'extra' in manifest ? manifest.extra?.expoClient : undefined;
    if (ExpoUpdates.isEmbeddedLaunch || !app?.version) return undefined;
    const build = Platform.OS === 'ios' ? app.ios?.buildNumber : app.android?.versionCode;
    // A version code of 42 becomes '42', a missing one an empty text.
    return { appVersion: app.version, appBuildNumber: String(build ?? '') };
  },
};
