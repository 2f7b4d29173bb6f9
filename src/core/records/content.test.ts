/*
 * Checks how a half-translated article or message is filled up from the language written first.
 * Both tests bind Vietnamese as the language in use, hand in English first, and look at the first
 * entry that comes back. Values that belong together, such as a link and its kind, must come from
 * the same language.
 */
import { expect, test } from 'vitest';
import { bindLanguage } from '../texts/languageInUse';
import { readArticle } from './content';
import { readNotification } from './notifications';

test('what a translation leaves out comes from the language that was written first', () => {
  bindLanguage(() => 'vi-VN');
  const english = {
    languageCode: 'en-US',
    title: 'To the sea',
    imageUrl: 'sea.jpg',
    actionLink: 'Destination',
    actionLinkType: 1,
    actionArticleId: 'sea-en',
    amount: '1.590',
    currencyCode: 'USD',
  };
  const read = (vietnamese: object) =>
    readArticle({
      name: 'sea',
      contents: [english, { languageCode: 'vi-VN', title: 'Ra biển', ...vietnamese }],
    })?.articleLanguages[0];

  // Zeros count as left out here: the article id 0 is read as none, and "0.00" equals 0 as a
  // number, so "1.590" is taken along with its USD.
  expect(read({ actionLink: null, actionLinkType: 0, actionArticleId: 0, amount: '0.00' })).toMatchObject({
    articleLanguageTitle: 'Ra biển',
    articleLanguageImage: 'sea.jpg',
    articleLanguageLink: 'Destination',
    articleLanguageLinkInternal: 1,
    articleIdLink: 'sea-en',
    articleLanguageMoney: '1.590',
    articleLanguageCurrentcy: 'USD',
  });
  // An article id of its own wins even though the link still comes from English.
  expect(read({ actionArticleId: 'sea-vi' })?.articleIdLink).toBe('sea-vi');
  // Not the kind of another link, nor the currency of another amount.
  const whole = read({ actionLink: 'https://marenne.example/bien', amount: 1_590_000 });
  expect(whole).toMatchObject({
    articleLanguageLink: 'https://marenne.example/bien',
    articleLanguageMoney: '1590000',
  });
  // The translation has its own link and amount but names neither kind nor currency, so both stay
  // absent instead of being borrowed.
  expect(whole?.articleLanguageLinkInternal).toBeUndefined();
  expect(whole?.articleLanguageCurrentcy).toBeUndefined();
  // Some fares cost nothing, and some are no number.
  for (const amount of ['0', '99 - 199']) {
    // "0" in both languages stays "0", as the first one has nothing better to offer. "99 - 199" is
    // NaN as a number, not 0, so it isn't taken for an amount left out.
    const contents = [
      { ...english, amount },
      { languageCode: 'vi-VN', amount },
    ];
    expect(readArticle({ contents })?.articleLanguages[0]?.articleLanguageMoney).toBe(amount);
  }
});

test('half a translated message still has its text and leads on', () => {
  bindLanguage(() => 'vi-VN');
  const english = {
    languageCode: 'en-US',
    title: 'To the sea',
    message: 'For less',
    htmlContent: '<b>For less</b>',
    actionLinkType: 'in_app_route',
    actionLink: 'Destination',
  };
  const read = (vietnamese: object) =>
    readNotification({
      id: '1',
      createdAt: '2026-03-01T05:00:00Z',
      localizedInfo: [english, { languageCode: 'vi-VN', title: 'Ra biển', ...vietnamese }],
    })?.contentMessages[0];

  const url = { type: 0, link: 'Destination' };
  // An empty message counts as missing, and plain text and HTML are then both English.
  expect(read({ message: '' })).toMatchObject({
    title: 'Ra biển',
    content: 'For less',
    contentHTML: '<b>For less</b>',
    url,
  });
  // A kind without a link is ignored: link and kind remain the English pair.
  const translated = read({ message: 'Rẻ hơn', actionLinkType: 'external_link' });
  expect(translated).toMatchObject({ content: 'Rẻ hơn', url });
  // The English HTML would contradict the translated text, so it is dropped.
  expect(translated?.contentHTML).toBeUndefined();
});
