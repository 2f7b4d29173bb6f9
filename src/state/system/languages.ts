import { covered, showModal } from '@/app/core/facade';
import { readLanguage } from '@/app/core/records/reference';
import { type TranslationDictionary, translate } from '@/app/core/translation';
import { type EffectApi, on, onRequest } from '../effects';
import { callForRecords, reading } from '../http';
import { requestAppBoot, setLang } from '../sharedActions';
import { fail, fetchCode, fetchLang, getDataLang, getLanguages } from './actions';

export const loadLanguages = onRequest(
  [requestAppBoot, getLanguages],
  async () => {
    const languages = await callForRecords({
      sls: '/mobile/languages',
      api: '/api/language/getAll',
      read: readLanguage,
    });
    return fetchCode({
      listCodes: languages.map(({ languageCode }) => languageCode),
      langs: languages.map((language) => ({
        title: language.languageName || language.languageCode,
        key: language.languageCode,
        icon: { uri: language.languageEnsign },
        fallbackLanguageCode: language.languageSub,
      })),
    });
  },
  (error) => fail(error, 'languages'),
);

interface ServerTranslation {
  key: string;
  contents?: { languageCode: string; content?: string }[];
}

interface TranslationKey {
  translateKeys?: { keyCode: string; languageCode: string; translateKeyCode?: string }[];
}

/** The texts in the language and its fallback, the fallback's first: later ones win in the dictionary. */
const toTranslationKey =
  (language: string, fallbackLanguage?: string) =>
  ({ key, contents = [] }: ServerTranslation): TranslationKey => ({
    translateKeys: [fallbackLanguage, language].flatMap((code) =>
      contents
        .filter(({ languageCode }) => languageCode === code)
        .map(({ languageCode, content }) => ({ keyCode: key, languageCode, translateKeyCode: content })),
    ),
  });

/** Keys with their texts. Without one, a key says nothing. */
const readTexts = (received: unknown) =>
  ((received as TranslationKey).translateKeys ?? []).flatMap(({ keyCode, translateKeyCode }) =>
    translateKeyCode && typeof translateKeyCode === 'string' ? [[keyCode, translateKeyCode] as const] : [],
  );

async function fetchDictionary({ getState }: EffectApi, longestSilence?: number) {
  const texts = await callForRecords({
    sls: reading('/mobile/translations', longestSilence),
    adapt: (key: ServerTranslation) => {
      const { language, fallbackLanguageCode } = getState().system;
      return toTranslationKey(language, fallbackLanguageCode)(key);
    },
    api: reading('/api/language/getKeysByLanguage', longestSilence),
    read: readTexts,
  });
  const dataLangs: TranslationDictionary = Object.fromEntries(texts.flat());
  if (!Object.keys(dataLangs).length) throw new Error('There are no texts');
  return fetchLang({ dataLangs });
}

/** The texts of all languages may take a minute, and without them nobody gets in. */
const PATIENCE_AT_START_MS = 75_000;

/** The start-up screen shows by itself that something loads; later the page waits for its new texts. */
export const loadDictionary = onRequest(
  getDataLang,
  (_, api) => {
    const isChange = Object.keys(api.getState().system.dataLangs).length > 0;
    return isChange ? covered(() => fetchDictionary(api)) : fetchDictionary(api, PATIENCE_AT_START_MS);
  },
  (error) => fail(error, 'dictionary'),
);

/**
 * A language whose texts can't be had is given up for the one that the app speaks. During the start-up there is
 * none yet, and its screen tells about the failure.
 */
export const returnToSpokenLanguage = on(fail, ({ meta }, { getState, dispatch }) => {
  const { language, dataLangs, languages } = getState().system;
  const spoken = languages.find(({ key }) => dataLangs[key]);
  if (meta.load !== 'dictionary' || !spoken || spoken.key === language) return;
  dispatch(setLang({ language: spoken.key }));
  showModal({
    title: translate('error'),
    content: translate('load_data_fail'),
    titleBtnRight: translate('try'),
    isShowBtnRight: true,
    actionRight: () => dispatch(setLang({ language })),
  });
});
