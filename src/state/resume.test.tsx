/*
 * Feeds a kept tab through `readKeptTab` and renders small components to static markup to see what
 * `useKeptState` gives back. The entries live in module state of `resume`, so each test begins
 * with `startWith`, which replaces them all. Static rendering runs no effects, so drawing a page
 * doesn't use up its entry.
 */
import { NavigationRouteContext } from '@react-navigation/native';
// @ts-expect-error Nobody else needs its types.
import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test, vi } from 'vitest';
import { tabStore } from '@/platform/tabStore/tabStore';
import { forgetEntries, readKeptTab, useKeptState } from './resume';

const PAGE = { key: 'Home-1', name: 'Home' };

async function startWith(entries: Record<string, unknown>): Promise<void> {
  const tab = {
    owner: '',
    pages: { routes: [PAGE] },
    search: {},
    openTrips: {},
    entries,
    isRestart: true,
  };
  vi.spyOn(tabStore, 'find').mockResolvedValue({ text: JSON.stringify(tab), wasReloaded: false });
  await readKeptTab();
}

/**
 * Needs the third argument because JSON brings a `Date` back as a string.
 */
function Day() {
  const [day] = useKeptState(
    'day',
    () => new Date('2030-01-01'),
    (kept) => new Date(kept),
  );
  return day.toISOString().slice(0, 10);
}

function Party() {
  const [party] = useKeptState('party', () => ({ adult: 1, child: 0 }));
  return `${party.adult} and ${party.child}`;
}

/**
 * The route's key becomes the first half of the entry's id, as in `Home-1 day`.
 */
const shown = (page: React.ReactElement) =>
  renderToStaticMarkup(
    <NavigationRouteContext.Provider value={PAGE}>{page}</NavigationRouteContext.Provider>,
  );

test('what a page held is there again, unless another version has kept it in another shape', async () => {
  await startWith({
    'Home-1 day': { value: '2031-05-06T00:00:00.000Z' },
    'Home-1 party': { value: { adult: 2, child: 3 } },
  });
  expect([shown(<Day />), shown(<Party />)]).toEqual(['2031-05-06', '2 and 3']);

  // An object can't stand for a date's string, nor a list for the party's record, so both begin
  // anew.
  await startWith({ 'Home-1 day': { value: { year: 2031 } }, 'Home-1 party': { value: [2, 3] } });
  expect([shown(<Day />), shown(<Party />)]).toEqual(['2030-01-01', '1 and 0']);
});

test('a page that fails with what it held is drawn once more without that', async () => {
  // `Home-12` begins with `Home-1`, too: only the space after the key keeps its entry from being
  // forgotten along with the other.
  await startWith({ 'Home-1 party': { value: {} }, 'Home-12 party': { value: {} } });
  expect(forgetEntries(PAGE.key)).toBe(true);
  expect(shown(<Party />)).toBe('1 and 0');
  expect(forgetEntries(PAGE.key)).toBe(false);
  expect(forgetEntries('Home-12')).toBe(true);
});
