/*
 * Evaluates the settings module under different page origins and build variables, and checks the
 * addresses and the switch that come out. The module computes its values once, while it is
 * imported, so the stubs must be in place before the import.
 */
import { afterEach, expect, it, vi } from 'vitest';

async function settingsOn(page: string | undefined, env: Record<string, string> = {}) {
  // Without this, a second call would get the cached module, with the values of the call before.
  vi.resetModules();
  vi.stubGlobal('location', page && { origin: page });
  for (const [key, value] of Object.entries(env)) vi.stubEnv(`EXPO_PUBLIC_${key}`, value);
  return (await import('./settings')).SETTING;
}

afterEach(() => {
  vi.unstubAllEnvs();
  vi.unstubAllGlobals();
});

it('calls the server that the page came from unless a build names another', async () => {
  const page = 'https://app.marenne.example';
  expect(await settingsOn(page)).toMatchObject({ baseServerlessUrl: page, ipEchoUrl: page, returnUrl: page });
  expect(await settingsOn(page, { BASE_SERVERLESS_URL: 'https://api.marenne.example/' })).toMatchObject({
    baseServerlessUrl: 'https://api.marenne.example',
    returnUrl: page,
  });
});

it('looks for the sign-in service and the cards’ bank where a phone finds the backends', async () => {
  const sandbox = 'http://192.168.1.5:8080';
  const sameOrigin = { FIREBASE_AUTH_EMULATOR: '/', THREEDSECURE_DDC_ORIGINS: '/' };
  // With no page origin, "/" resolves to the base address, to which the provider pages add
  // "/identity".
  expect(await settingsOn(undefined, { BASE_SERVERLESS_URL: sandbox, ...sameOrigin })).toMatchObject({
    firebase: { emulatorUrl: sandbox },
    providerPages: `${sandbox}/identity`,
    threeDSecureDDCOrigins: sandbox,
  });
});

it('adds the story catalogue for the exact text "true" only', async () => {
  const enabled = async (text: string) =>
    (await settingsOn(undefined, { STORYBOOK_ENABLED: text })).storybookEnabled;
  // The calls run one after another because they share the stubbed environment and the module
  // cache.
  expect([await enabled('true'), await enabled('TRUE'), await enabled('1')]).toEqual([true, false, false]);
});
