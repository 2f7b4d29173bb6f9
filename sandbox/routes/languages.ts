import { createdAt } from '../data/createdAt';
import { data, type Router } from '../http';
import { dictionary } from '../texts/dictionary';
import { inLanguage, languageCodes, languages, languagesFrom } from '../texts/text';

export function registerLanguageRoutes(router: Router): void {
  const texts = Object.entries(dictionary);

  const records = languages.map((language, index) => ({
    ...language,
    fallbackLanguageCode: languagesFrom(language.code)[1],
    order: index + 1,
    isActive: true,
    createdAt,
  }));
  router.get('/mobile/languages', () => data(records));

  router.get('/mobile/translations', () =>
    data(
      texts.map(([key, text]) => ({
        key,
        contents: languageCodes.map((languageCode, index) => ({ languageCode, content: text[index] })),
        createdAt,
        updatedAt: createdAt,
      })),
    ),
  );

  // The older backend
  router.get('/api/language/getAll', () =>
    data(
      records.map(({ code, name, fallbackLanguageCode, currency, order, isActive }) => ({
        languageCode: code,
        languageName: name,
        languageSub: fallbackLanguageCode,
        languageCurrency: currency,
        languageOrder: order,
        languageActivated: isActive,
        createdAt,
      })),
    ),
  );
  // The older backend answers in the language that the request is in, and in no other one.
  router.get('/api/language/getKeysByLanguage', ({ language: languageCode }) =>
    data(
      texts.map(([keyCode, text]) => ({
        keyCode,
        translateKeys: [{ keyCode, languageCode, translateKeyCode: inLanguage(text, languageCode) }],
        createdAt,
        updatedAt: createdAt,
      })),
    ),
  );
}
