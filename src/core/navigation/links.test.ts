/*
 * Runs safeOpenUrl against a stubbed window to pin down which links reach window.open, which go to
 * location.assign and which open nothing.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { safeOpenUrl } from './links';

const open = vi.fn();
const assign = vi.fn();

beforeEach(() => {
  vi.resetAllMocks();
  vi.stubGlobal('window', { open, location: { assign } });
  vi.spyOn(console, 'log').mockReturnValue();
});

it.each([
  ['https://marenne.example/news', 'https://marenne.example/news'],
  ['zalo://0905123456', 'https://zalo.me/0905123456'],
  ['javascript:alert(1)', undefined],
  [' javascript://x/%0aalert(1)', undefined],
  ['data:text/html,<script>alert(1)</script>', undefined],
  ['unknownapp://page', undefined],
  ['Home', undefined],
  ['', undefined],
])('%s opens %s', async (link, opened) => {
  await safeOpenUrl(link);
  expect(open.mock.calls.map(([address]) => address)).toEqual(opened ? [opened] : []);
  expect(assign).not.toHaveBeenCalled();
});

it('hands a phone number to the system', async () => {
  await safeOpenUrl('tel:+842363123456');
  expect(assign).toHaveBeenCalledWith('tel:+842363123456');
});
