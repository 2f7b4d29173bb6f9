/*
 * Collects the addresses that the sandbox serves for reading, finds those that refuse a caller
 * without a token, and checks that the app's client sends none of them while it has no sign-in
 * token.
 */
import { expect, test, vi } from 'vitest';
import { Router } from '../../../sandbox/http';
import { backendClients } from './clients';
import { bindSession } from './session';

/**
 * The spy has to be in place before the test backend is imported and adds its routes.
 */
const adding = vi.spyOn(Router.prototype, 'get');
const { connectTestBackend } = await import('@/state/testBackend');
const { sandbox } = await connectTestBackend();
const addresses = adding.mock.calls
  .map(([address]) => address.replace(/:\w+/g, 'any'))
  .filter((address) => /^\/(mobile|api)\//.test(address));

const asksNobody = async (address: string) => (await fetch(sandbox.url + address)).status !== 401;

test('nothing that belongs to an account is asked for without its token', async () => {
  // Ann is there, and the sign-in service has no word for her.
  bindSession(() => ({ token: 'session', owner: 'ann' }));
  const own: string[] = [];
  for (const address of addresses) if (!(await asksNobody(address))) own.push(address);
  expect(own).toContain('/mobile/users/trips');
  // The probes above were recorded as well, so only what follows them counts.
  const asked = sandbox.requests().length;
  await Promise.allSettled(own.map((address) => backendClients.sls.get(address)));
  const sent = sandbox.requests().slice(asked);
  expect(sent.map(({ path }) => path)).toEqual([]);
});
