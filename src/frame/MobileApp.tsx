import { useEffect, useState } from 'react';
import { Platform } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { Bootstrap } from '@/core/backends/bootstrap';
import { fonts } from '@/platform/fonts/fonts';
import { withinTime } from '@/platform/timeLimit';
import { readKeptTab } from '@/state/resume';
import { persistor, store } from '@/state/store';
import { AppRoot } from './AppRoot';
import { PhoneColumn } from './PhoneColumn';
import { askForParameters } from './start/askForParameters';

/** Fonts and device facts get this long; then the app starts without them, and uses them once they come. */
const LIMIT_MS = 10_000;

/** Makes ready what the first screen needs. The state of the last run comes first: the rest of the start-up reads it. */
async function prepare(): Promise<void> {
  // A browser draws with its own letters until it has them.
  const canWrite = Platform.OS === 'web' || fonts.load().catch(() => undefined);
  await persistor.restored;
  const device = Promise.all([Bootstrap.load(), canWrite]);
  await Promise.allSettled([readKeptTab(), withinTime(LIMIT_MS, device)]);
  // The first screen could ask for these, but drawing it takes a slow phone half a second.
  askForParameters(store);
}

/** Draws nothing until the state of the last run is back, so no screen ever sees the app without it. */
export function MobileApp() {
  const [isReady, setReady] = useState(false);
  useEffect(() => void prepare().then(() => setReady(true)), []);
  if (!isReady) return null;

  return (
    <GestureHandlerRootView style={{ flex: 1 }}>
      <SafeAreaProvider>
        <Provider store={store}>
          <PhoneColumn>
            <AppRoot />
          </PhoneColumn>
        </Provider>
      </SafeAreaProvider>
    </GestureHandlerRootView>
  );
}
