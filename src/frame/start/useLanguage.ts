import { useEffect, useRef } from 'react';
import { configTranslation } from '@/core/texts/translation';
import { deviceLocale } from '@/platform/deviceLocale/deviceLocale';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { setLang } from '@/state/sharedActions';
import { getDataLang } from '@/state/system/actions';

/** Loads the texts of the chosen language, and until somebody chooses one, the device's own. */
export function useLanguage(): void {
  const dispatch = useAppDispatch();
  const language = useAppSelector((state) => state.system.language);
  const listCodes = useAppSelector((state) => state.system.listCodes);
  const listCodesFetched = useAppSelector((state) => state.system.listCodesFetched);
  const dataLangs = useAppSelector((state) => state.system.dataLangs);
  const asked = useRef('');

  useEffect(() => {
    if (!language || !listCodes.length || asked.current === language) return;
    asked.current = language;
    if (!dataLangs[language]) dispatch(getDataLang(language));
    configTranslation(language, dataLangs);
  }, [language, listCodes, dataLangs, dispatch]);

  useEffect(() => {
    const [first] = listCodes;
    if (!first || !listCodesFetched || listCodes.includes(language)) return;
    deviceLocale.layOutFor(listCodes);
    dispatch(setLang({ language: deviceLocale.bestOf(listCodes) ?? first }));
  }, [language, listCodes, listCodesFetched, dispatch]);

  useEffect(() => {
    if (listCodesFetched) deviceLocale.keepLayoutFor(listCodes);
  }, [listCodes, listCodesFetched]);

  useEffect(() => {
    if (dataLangs[language]) deviceLocale.speak(language);
  }, [language, dataLangs]);
}
