/*
 * Follows links through openLink to one of three ends: a page opened by NavigationService, an
 * address handed to systemLinks, or the otherwise callback. Navigation is mocked, while the
 * parsing of links runs for real on two registered pages. The last case starts from a remote
 * parameter instead of a link.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { actionsMainInit } from '@/core/facade';
import { bindLanguage } from '@/core/texts/languageInUse';
import { systemLinks } from '@/platform/linking/linking';
import { type AnyNavigation, NavigationService } from './navigation';
import { getOnPressLinkByParamKey, openLink } from './openLink';
import { pageFacts } from './pageFacts';

vi.mock('./navigation', () => {
  // navigate and open share this mock, so a web page opened through navigate is recorded among the
  // same calls as a page opened by name.
  const open = vi.fn();
  const [yes, no] = [() => true, () => false];
  return {
    NavigationService: {
      navigate: open,
      open,
      canOpen: yes,
      isWithinReach: yes,
      isInView: no,
      isOpen: no,
      // With no first page known, openPage falls back to the screen's own name, hence { screen:
      // 'News' } for News.
      firstPageOf: () => undefined,
    },
  };
});

const navigation = {} as AnyNavigation;
const open = vi.mocked(NavigationService.open);
const outside = vi.spyOn(systemLinks, 'open').mockResolvedValue();
const otherwise = vi.fn();

beforeEach(() => {
  // This clears the recorded calls but keeps the implementations, which the mocked navigation
  // needs in the next case.
  vi.clearAllMocks();
  vi.spyOn(console, 'log').mockReturnValue();
  vi.spyOn(console, 'warn').mockReturnValue();
  pageFacts.set('News', { link: true });
  pageFacts.set('NewsDetail', { address: 'NewsDetail/:id' });
});

const article = ['NewsDetail', { id: 'menu' }] as const;
const webPage = ['Webview', { url: 'https://marenne.example', isPublic: true }] as const;

it.each([
  ['News', true, ['News', { screen: 'News' }]],
  ['marenne://NewsDetail/menu', true, article],
  ['/NewsDetail/menu', false, article],
  ['https://marenne.example', true, webPage],
  [' //marenne.example', true, webPage],
  ['https://marenne.example', false, 'https://marenne.example'],
  ['tel:+842363123456', false, 'tel:+842363123456'],
  ['mailto:club@marenne.example', true, 'mailto:club@marenne.example'],
  ['Nowhere', true, undefined],
])('a link to %s, in the app: %s, opens %o', (link, isInApp, opened) => {
  openLink(link, { isInApp, navigation, otherwise });
  expect(open.mock.lastCall?.slice(0, 2)).toEqual(Array.isArray(opened) ? opened : undefined);
  expect(outside.mock.lastCall?.[0]).toBe(Array.isArray(opened) ? undefined : opened);
  expect(otherwise).toHaveBeenCalledTimes(opened ? 0 : 1);
});

it("prefers the current language's link of a parameter", () => {
  // link_internal '1' equals String(LINK_IN_APP), so 'News' is taken for a page name; without that
  // it would go to safeOpenUrl.
  const parameterValue = { link: 'https://marenne.example/en', 'vi-VN': 'News', link_internal: '1' };
  const params = [{ parameterKey: 'TermOfUse', parameterValue }];
  actionsMainInit({ pages: [], params, departures: [], dispatch: vi.fn() });
  bindLanguage(() => 'vi-VN');
  getOnPressLinkByParamKey('TermOfUse', navigation)();
  expect(open.mock.lastCall?.slice(0, 2)).toEqual(['News', { screen: 'News' }]);
});
