/*
 * Offers buttons that store a token, look for one and send a test event to analytics. The outcome
 * of the look goes to the console, while the event is confirmed on the screen by a snackbar.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { keepAppleRefreshToken, readAppleRefreshToken } from '@/core/backends/appleRefreshToken';
import { analytics } from '@/platform/analytics/analytics';
import { Button } from '@/ui/buttons/Button';
import { ModalSnackbar } from '@/ui/sheets/ModalSnackbar';

/**
 * Any text would do that isn't empty, as `look` asks only whether there is one.
 */
const PLACEHOLDER = 'placeholder';

/** Shows whether the device keeps Apple's token. The token itself is never shown. */
export function AppleAuthorizationTestground() {
  const [hasFired, setFired] = useState(false);

  async function look() {
    console.info((await readAppleRefreshToken()) ? 'A refresh token was found' : 'There is no refresh token');
  }

  function fire() {
    analytics.logEvent('share_image', { image_name: 'test_image_name', full_text: 'test_full_text' });
    // Tells that the event was handed over, not that it arrived. Dismissing the snackbar resets
    // this, so the next press shows it again.
    setFired(true);
  }

  return (
    <View style={styles.buttons}>
      <Button title="Set refresh token" onPress={() => void keepAppleRefreshToken(PLACEHOLDER)} />
      <Button title="Get current refresh token" onPress={() => void look()} />
      <Button title="TEST GTM EVENTS" onPress={fire} />
      <ModalSnackbar
        visible={hasFired}
        title="Fired event"
        duration={2000}
        onDismissSnackBar={() => setFired(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({ buttons: { gap: 16, width: '80%' } });
