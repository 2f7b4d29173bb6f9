import { useRef, useState } from 'react';
import { App } from '@/core/airline/app';
import { main } from '@/core/device';
import { useWhileSeen } from '@/core/useWhileSeen';
import { biometrics } from '@/platform/biometrics/biometrics';

/** Starts the sign-in by face or finger as soon as a login screen shows, once, on a device that is set up for it. */
export function useBiometricLogin(signIn: () => void): { biometricKeysExist: boolean } {
  const [biometricKeysExist, setKeysExist] = useState(false);
  const hasStarted = useRef(false);

  useWhileSeen(() => {
    if (hasStarted.current || !App.biometricsAuthEnabled || !main.supportedBiometryType) return undefined;
    let isHere = true;
    biometrics
      .keysExist()
      .catch(() => false)
      .then((exist) => {
        if (!isHere) return;
        hasStarted.current = true;
        setKeysExist(exist);
        if (exist) signIn();
      });
    return () => {
      isHere = false;
    };
  });

  return { biometricKeysExist };
}
