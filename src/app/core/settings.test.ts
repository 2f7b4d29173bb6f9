import { afterEach, expect, it, vi } from 'vitest';

async function settingsOn(page: string | undefined, env: Record<string, string> = {}) {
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

it('adds the story catalogue for the exact text "true" only', async () => {
  const enabled = async (text: string) =>
    (await settingsOn(undefined, { STORYBOOK_ENABLED: text })).storybookEnabled;
  expect([await enabled('true'), await enabled('TRUE'), await enabled('1')]).toEqual([true, false, false]);
});
