/*
 * Checks that pageAt finds a page with or without the app's prefix, and only by an address
 * registered in pageFacts.
 */
import { expect, test } from 'vitest';
import { pageAt } from './ownPages';
import { pageFacts } from './pageFacts';

// News gets no address here, so its bare name has to yield undefined.
pageFacts.set('NewsDetail', { address: 'NewsDetail/:id' });
pageFacts.set('Webview', { address: 'Webview' });

const article = { name: 'NewsDetail', params: { id: 'news-copenhagen' } };

test.each([
  ['marenne://NewsDetail/news-copenhagen', article],
  ['NewsDetail/news-copenhagen', article],
  ['/NewsDetail/news-copenhagen', article],
  [
    'Webview?url=https://marenne.example/a',
    { name: 'Webview', params: { url: 'https://marenne.example/a' } },
  ],
  ['https://elsewhere.example/NewsDetail/news-copenhagen', undefined],
  ['User/HistoryFlight', undefined],
  ['News', undefined],
  ['', undefined],
])('%s names a page of the app: %o', (address, page) => {
  // A partial match, since the parsed route may carry more than name and params.
  if (page) expect(pageAt(address)).toMatchObject(page);
  else expect(pageAt(address)).toBeUndefined();
});
