import { useEffect, useRef } from 'react';
import { showModal } from '@/app/core/facade';
import { configTranslation, translate } from '@/app/core/translation';
import { deviceLocale } from '@/platform/deviceLocale/deviceLocale';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { setLang } from '@/state/sharedActions';
import { getDataLang } from '@/state/system/actions';

/**
 * Loads the texts of the chosen language, and chooses one that the airline offers when there is none.
 * During the start-up its screen tells about a failure; later this does.
 */
export function useLanguage(hasStarted: boolean): void {
  const dispatch = useAppDispatch();
  const { language, listCodes, listCodesFetched, dataLangs } = useAppSelector((state) => state.system);
  const hasFailed = useAppSelector((state) => state.main.message.includes('DICTIONARY_FAIL'));
  const asked = useRef('');

  useEffect(() => {
    if (!language || !listCodes.length || asked.current === language) return;
    asked.current = language;
    dispatch(getDataLang(language));
    configTranslation(language, dataLangs);
  }, [language, listCodes, dataLangs, dispatch]);

  useEffect(() => {
    const [first] = listCodes;
    if (!first || !listCodesFetched || listCodes.includes(language)) return;
    deviceLocale.layOutFor(listCodes);
    dispatch(setLang({ language: first }));
  }, [language, listCodes, listCodesFetched, dispatch]);

  useEffect(() => {
    if (dataLangs[language]) deviceLocale.speak(language);
  }, [language, dataLangs]);

  useEffect(() => {
    if (!hasStarted || !hasFailed) return;
    showModal({
      status: true,
      title: translate('error'),
      content: translate('load_data_fail'),
      titleBtnRight: translate('try'),
      isShowBtnRight: true,
      actionRight: () => dispatch(getDataLang(language)),
    });
  }, [hasStarted, hasFailed, language, dispatch]);
}
