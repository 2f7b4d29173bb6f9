/*
 * Offers a switch for the biometric login, if the app allows it and the device supports it.
 * Whether it is on is read from the key on the device, not from the backend. Switching on asks for
 * the owner, makes a key and registers it; switching off deletes the key and then the
 * registration.
 */
import { useState } from 'react';
import { App } from '@/core/airline/app';
import { backendClients } from '@/core/backends/clients';
import { main } from '@/core/device';
import { ToastError } from '@/core/messages';
import { covered } from '@/core/overlay';
import { translate } from '@/core/texts/translation';
import { useWhileSeen } from '@/core/useWhileSeen';
import { biometrics } from '@/platform/biometrics/biometrics';
import { identity } from '@/platform/identity/identity';
import { path } from '@/state/http';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { CheckCircle } from '@/ui/fields/CheckCircle';
import { AccountCard } from './AccountCard';
import { AccountRow } from './AccountRow';

/** Switches the login on: the device makes a key, and the backend learns its public half. */
async function enrol(): Promise<void> {
  // The key has to exist first, since its public half is part of the request.
  const publicKey = await biometrics.createKeys();
  try {
    await backendClients.sls.put('/mobile/users/biometrics', {
      deviceId: await identity.deviceId(),
      biometryType: main.supportedBiometryType,
      publicKey,
    });
  } catch (error) {
    // A key that nobody knows would have login pages ask for a face in vain.
    await biometrics.deleteKeys();
    // Passed on so that toggle skips setOn(true) and shows the error.
    throw error;
  }
}

/**
 * A failure to delete the key or the registration is only logged, so neither keeps the other from
 * being tried. A failing deviceId still reaches toggle.
 */
async function withdraw(): Promise<void> {
  await biometrics.deleteKeys().catch(console.error);
  const deviceId = await identity.deviceId();
  await backendClients.sls.delete(path`/mobile/users/biometrics/${deviceId}`).catch(console.error);
}

/** Switches the login by face or finger on and off, on a device that knows its owner. */
export function ModuleBiometrics() {
  const [isOn, setOn] = useState(false);
  // Asks the device again, as the key may have changed since the switch was last drawn.
  useWhileSeen(() => {
    biometrics.keysExist().then(setOn, console.error);
  });
  // This comes after the hooks, which have to run in each render.
  if (!App.biometricsAuthEnabled || !main.supportedBiometryType) return null;

  const isFace = main.supportedBiometryType === 'FaceID';
  const title = translate(isFace ? 'login_face' : 'login_fingerprint');

  async function toggle() {
    try {
      if (isOn) {
        await covered(withdraw);
        setOn(false);
        return;
      }
      // The owner is confirmed before any key is made, so a refusal leaves nothing to undo.
      const isOwner = await biometrics.confirm(
        translate('biometrics_authentication_prompt'),
        translate('biometrics_authentication_fallback_prompt'),
      );
      if (!isOwner) return;
      await covered(enrol);
      // Reached only when the key is made and the backend has accepted it.
      setOn(true);
    } catch (error) {
      console.error(error);
      ToastError(error);
    }
  }

  return (
    <AccountCard header={translate('biometrics')}>
      <PressableArea
        accessibilityRole="switch"
        accessibilityLabel={title}
        aria-checked={isOn}
        onPress={() => void toggle()}
      >
        <AccountRow icon={isFace ? 'facial' : 'fingerprint'} title={title}>
          <CheckCircle isChecked={isOn} />
        </AccountRow>
      </PressableArea>
    </AccountCard>
  );
}
