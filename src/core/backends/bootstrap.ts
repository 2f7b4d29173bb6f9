import { main } from '@/core/device';
import { SETTING } from '@/core/settings';
import { facebookSignIn } from '@/platform/facebookSignIn/facebookSignIn';
import { googleSignIn } from '@/platform/googleSignIn/googleSignIn';
import { identity } from '@/platform/identity/identity';
import { permissions } from '@/platform/permissions/permissions';
import { backendClients, createServerlessClients } from './clients';
import { restoreFirebaseSession } from './firebaseSession';

/** The sandbox's pages that stand in for a login provider, and how they lead back into a phone's app. */
const standInFor = (provider: string) =>
  SETTING.providerPages
    ? {
        authorizationUrl: `${SETTING.providerPages}/${provider}`,
        returnUrl: `${SETTING.linking.prefixes[0]}signed-in`,
      }
    : undefined;

function configureGoogle(): void {
  const { webClientId, iOSClientId: iosClientId } = SETTING;
  googleSignIn.configure({ webClientId, iosClientId, ...standInFor('google') });
}

function configureFacebook(): void {
  const standIn = standInFor('facebook');
  facebookSignIn.configure({
    appId: SETTING.facebookAppId,
    graphUrl: standIn?.authorizationUrl,
    ...standIn,
  });
}

export const Bootstrap = {
  /** Runs before the first screen. Nothing here may keep the app from starting. */
  async load(): Promise<void> {
    const steps: (() => unknown)[] = [
      async () => {
        main.installID = await identity.installId();
      },
      async () => {
        main.deviceName = await identity.deviceName();
      },
      configureGoogle,
      configureFacebook,
      restoreFirebaseSession,
    ];
    await Promise.allSettled(steps.map(async (step) => step()));
    permissions.askForPhotosAhead().catch(() => undefined);
  },

  configServerlessService(): void {
    Object.assign(backendClients, createServerlessClients());
  },
};
