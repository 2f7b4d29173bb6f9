import { createdAt } from '../data/createdAt';
import { data, type Router } from '../http';
import { dictionary } from '../texts/dictionary';
import { languageCodes } from '../texts/text';

export function registerLanguageRoutes(router: Router): void {
  router.get('/mobile/languages', () =>
    data([
      {
        code: 'en-US',
        name: 'English',
        fallbackLanguageCode: 'vi-VN',
        currency: 'USD',
        order: 1,
        isActive: true,
        createdAt,
      },
      {
        code: 'vi-VN',
        name: 'Tiếng Việt',
        fallbackLanguageCode: 'en-US',
        currency: 'VND',
        order: 2,
        isActive: true,
        createdAt,
      },
    ]),
  );

  const translations = Object.entries(dictionary).map(([key, text]) => ({
    key,
    contents: languageCodes.map((languageCode, index) => ({ languageCode, content: text[index] })),
    createdAt,
    updatedAt: createdAt,
  }));
  router.get('/mobile/translations', () => data(translations));
}
