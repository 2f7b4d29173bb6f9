import { useEffect } from 'react';
import { AppState } from 'react-native';
import { main } from '@/core/device';
import { biometrics } from '@/platform/biometrics/biometrics';
import { trackingConsent } from '@/platform/trackingConsent/trackingConsent';

/** Reads what this device offers, and asks for consent to tracking where the system wants that. */
export function useDevice(): void {
  useEffect(() => {
    biometrics
      .supportedType()
      .then((type) => {
        main.supportedBiometryType = type;
      })
      .catch(() => undefined);

    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') trackingConsent.askOnce();
    });
    return () => subscription.remove();
  }, []);
}
