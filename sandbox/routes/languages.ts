import { data, type Router } from '../http';
import { dictionary } from '../texts/dictionary';
import { languageCodes } from '../texts/text';
import { createdAt } from './referenceData';

export function registerLanguageRoutes(router: Router): void {
  router.get('/mobile/languages', ({ origin }) =>
    data([
      {
        code: 'en-US',
        name: 'English',
        fallbackLanguageCode: 'vi-VN',
        flagIconUrl: `${origin}/pictures/flag-en.png`,
        currency: 'USD',
        order: 1,
        isActive: true,
        createdAt,
      },
      {
        code: 'vi-VN',
        name: 'Tiếng Việt',
        fallbackLanguageCode: 'en-US',
        flagIconUrl: `${origin}/pictures/flag-vi.png`,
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
