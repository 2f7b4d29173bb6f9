import { useEffect, useState } from 'react';
import { App } from '@/app/core/constants/app';
import { main } from '@/app/core/device';
import { biometrics } from '@/platform/biometrics/biometrics';

/** Starts the sign-in by face or finger as soon as a login screen opens, on a device that is set up for it. */
export function useBiometricLogin(signIn: () => void): { biometricKeysExist: boolean } {
  const [biometricKeysExist, setKeysExist] = useState(false);

  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the screen opens
  useEffect(() => {
    if (!App.biometricsAuthEnabled || !main.supportedBiometryType) return;
    let open = true;
    biometrics
      .keysExist()
      .catch(() => false)
      .then((exist) => {
        if (!open) return;
        setKeysExist(exist);
        if (exist) signIn();
      });
    return () => {
      open = false;
    };
  }, []);

  return { biometricKeysExist };
}
