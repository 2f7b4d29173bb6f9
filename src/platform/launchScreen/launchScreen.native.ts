import { hide, preventAutoHideAsync } from 'expo-splash-screen';
import type { LaunchScreen } from './types';

// The launch screen stays until the app's first screen has drawn itself, or a blank one would flash between the two.
preventAutoHideAsync().catch(() => undefined);

export const launchScreen: LaunchScreen = { hide, shownForMs: () => 0 };
