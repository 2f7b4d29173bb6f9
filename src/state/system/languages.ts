import { covered, showModal } from '@/app/core/facade';
import type { LanguageRecord } from '@/app/core/records/reference';
import { type TranslationDictionary, translate } from '@/app/core/translation';
import { type EffectApi, on, onRequest } from '../effects';
import { call, type Enveloped } from '../http';
import { requestAppBoot, setLang } from '../sharedActions';
import { fail, fetchCode, fetchLang, getDataLang } from './actions';

interface ServerLanguage {
  code: string;
  name: string;
  fallbackLanguageCode?: string;
  flagIconUrl?: string;
  currency?: string;
  order?: number;
  isActive?: boolean;
  createdAt?: string;
}

const toLanguageRecords = (languages: ServerLanguage[] = []): LanguageRecord[] =>
  languages.map((language) => ({
    languageCode: language.code,
    languageSub: language.fallbackLanguageCode,
    languageEnsign: language.flagIconUrl,
    languageName: language.name,
    languageCurrency: language.currency,
    languageOrder: language.order,
    languageActivated: language.isActive,
    createdAt: language.createdAt,
  }));

export const loadLanguages = onRequest(
  requestAppBoot,
  async () => {
    const languages = await call({
      sls: (client) => client.get<Enveloped<ServerLanguage[]>>('/mobile/languages'),
      adapt: toLanguageRecords,
      api: (client) => client.get<Enveloped<LanguageRecord[]>>('/api/language/getAll'),
    });
    return fetchCode({
      listCodes: languages.map(({ languageCode }) => languageCode),
      langs: languages.map((language) => ({
        title: language.languageName,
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
  translateKeys: { keyCode: string; languageCode: string; translateKeyCode?: string }[];
}

/** The texts in the language and its fallback, the fallback's first: later ones win in the dictionary. */
const toTranslationKeys = (
  translations: ServerTranslation[] = [],
  language: string,
  fallbackLanguage?: string,
): TranslationKey[] =>
  translations.map(({ key, contents }) => ({
    translateKeys: [fallbackLanguage, language].flatMap((code) =>
      (contents ?? [])
        .filter(({ languageCode }) => languageCode === code)
        .map(({ languageCode, content }) => ({ keyCode: key, languageCode, translateKeyCode: content })),
    ),
  }));

const toDictionary = (keys: TranslationKey[]): TranslationDictionary =>
  Object.fromEntries(
    keys.flatMap(({ translateKeys }) =>
      translateKeys.flatMap(({ keyCode, translateKeyCode }) =>
        translateKeyCode ? [[keyCode, translateKeyCode]] : [],
      ),
    ),
  );

async function fetchDictionary({ getState }: EffectApi) {
  const keys = await call({
    sls: (client) => client.get<Enveloped<ServerTranslation[]>>('/mobile/translations'),
    adapt: (received) => {
      const { language, fallbackLanguageCode } = getState().system;
      return toTranslationKeys(received, language, fallbackLanguageCode);
    },
    api: (client) => client.get<Enveloped<TranslationKey[]>>('/api/language/getKeysByLanguage'),
  });
  const dataLangs = toDictionary(keys);
  if (!Object.keys(dataLangs).length) throw new Error('There are no texts');
  return fetchLang({ dataLangs });
}

/** The start-up screen shows by itself that something loads; later the page waits for its new texts. */
export const loadDictionary = onRequest(
  getDataLang,
  (_, api) => {
    const isChange = Object.keys(api.getState().system.dataLangs).length > 0;
    return isChange ? covered(() => fetchDictionary(api)) : fetchDictionary(api);
  },
  (error) => fail(error, 'dictionary'),
);

/**
 * A language whose texts can't be had is given up for the one that the app speaks. During the start-up there is
 * none yet, and its screen tells about the failure.
 */
export const returnToSpokenLanguage = on(fail, ({ meta }, { getState, dispatch }) => {
  const { language, fallbackLanguageCode, dataLangs, languages } = getState().system;
  const spoken = languages.find(({ key }) => dataLangs[key]);
  if (meta.load !== 'dictionary' || !spoken || spoken.key === language) return;
  dispatch(setLang({ language: spoken.key, fallbackLanguageCode: spoken.fallbackLanguageCode }));
  showModal({
    status: true,
    title: translate('error'),
    content: translate('load_data_fail'),
    titleBtnRight: translate('try'),
    isShowBtnRight: true,
    actionRight: () => dispatch(setLang({ language, fallbackLanguageCode })),
  });
});
