import { createdAt } from '../data/createdAt';
import { data, type Router } from '../http';
import { dictionary } from '../texts/dictionary';
import { inLanguage, languageCodes, languages, languagesFrom } from '../texts/text';

export function registerLanguageRoutes(router: Router): void {
  const records = languages.map((language, index) => ({
    ...language,
    fallbackLanguageCode: languagesFrom(language.code)[1],
    order: index + 1,
    isActive: true,
    createdAt,
  }));
  router.get('/mobile/languages', () => data(records));

  const translations = Object.entries(dictionary).map(([key, text]) => ({
    key,
    contents: languageCodes.map((languageCode, index) => ({ languageCode, content: text[index] })),
    createdAt,
    updatedAt: createdAt,
  }));
  router.get('/mobile/translations', () => data(translations));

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
  // It answers in the language that the request is in, and in no other one.
  router.get('/api/language/getKeysByLanguage', ({ language: languageCode }) =>
    data(
      Object.entries(dictionary).map(([keyCode, text]) => ({
        keyCode,
        translateKeys: [{ keyCode, languageCode, translateKeyCode: inLanguage(text, languageCode) }],
        createdAt,
        updatedAt: createdAt,
      })),
    ),
  );
}
