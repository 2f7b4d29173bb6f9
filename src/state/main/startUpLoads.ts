import { isAnyOf, type UnknownAction } from '@reduxjs/toolkit';
import { airport_fail, airport_ok, getAirports } from '../booking/actions';
import type { RootState } from '../rootState';
import { requestAppBoot, setLang } from '../sharedActions';
import { fail, fetchCode, fetchLang, getDataLang, getLanguages } from '../system/actions';
import * as actions from './actions';

interface StartUpLoad {
  /** Stands in the main slice's `message` while the load has nothing to show for itself. */
  code: string;
  begins: (action: UnknownAction) => boolean;
  isInVain: (action: UnknownAction) => boolean;
  /** Asks for this load alone. */
  again: (known: { language: string; countryCode: string }) => UnknownAction;
}

/** The loads without which the app can't start. An empty answer is as useless as none. */
const startUpLoads: StartUpLoad[] = [
  {
    code: 'PARAM_FAIL',
    begins: actions.getParams.match,
    isInVain: (action) =>
      actions.get_param_fail.match(action) || (actions.get_param_ok.match(action) && !action.payload.length),
    again: () => actions.getParams(),
  },
  {
    code: 'CURRENCY_FAIL',
    begins: actions.fetchCurrency.match,
    isInVain: (action) =>
      actions.currency_fail.match(action) ||
      (actions.currency_ok.match(action) && !action.payload.data.length),
    again: ({ countryCode }) => actions.fetchCurrency({ countryCode }),
  },
  {
    code: 'COUNTRY_FAIL',
    begins: isAnyOf(requestAppBoot, actions.getCountries),
    isInVain: (action) =>
      actions.country_fail.match(action) || (actions.country_ok.match(action) && !action.payload.data.length),
    again: () => actions.getCountries(),
  },
  {
    code: 'CABIN_CLASS_FAIL',
    begins: isAnyOf(requestAppBoot, actions.getCabinClasses),
    isInVain: (action) =>
      actions.getCabinClassesFail.match(action) ||
      (actions.getCabinClassesSuccess.match(action) && !action.payload.length),
    again: () => actions.getCabinClasses(),
  },
  {
    code: 'AIR_PORT_FAIL',
    begins: isAnyOf(requestAppBoot, setLang, getAirports),
    isInVain: (action) =>
      airport_fail.match(action) ||
      (airport_ok.match(action) && !action.payload.data.some(({ list }) => list.length)),
    again: () => getAirports(),
  },
  {
    code: 'PAGE_FAIL',
    begins: isAnyOf(actions.getPages, setLang),
    isInVain: (action) =>
      actions.get_page_fail.match(action) ||
      (actions.get_page_ok.match(action) && !action.payload.pages.length),
    again: () => actions.getPages(),
  },
  {
    code: 'DICTIONARY_FAIL',
    begins: getDataLang.match,
    isInVain: (action) =>
      (fail.match(action) && action.meta.load === 'dictionary') ||
      (fetchLang.match(action) && !Object.keys(action.payload.dataLangs).length),
    again: ({ language }) => getDataLang(language),
  },
  {
    code: 'LANGUAGE_FAIL',
    begins: isAnyOf(requestAppBoot, getLanguages),
    isInVain: (action) =>
      (fail.match(action) && action.meta.load === 'languages') ||
      (fetchCode.match(action) && !action.payload.listCodes.length),
    again: () => getLanguages(),
  },
];

/**
 * Keeps the codes of the loads that ended in vain. A load that begins again takes back its own code
 * only: the currencies may be asked for long after another load has failed.
 */
export function reduceLoadMessage(message: string, action: UnknownAction): string {
  return startUpLoads.reduce((codes, { code, begins, isInVain }) => {
    const inVain = isInVain(action);
    if (!inVain && !begins(action)) return codes;
    return codes.replace(code, '') + (inVain ? code : '');
  }, message);
}

/** Whether the start-up should offer to try again. Without the language list a known language will do. */
export function startUpLoadFailed({ main, system }: Pick<RootState, 'main' | 'system'>): boolean {
  const message = system.language ? main.message.replace('LANGUAGE_FAIL', '') : main.message;
  return message.includes('FAIL');
}

/**
 * Asks once more for what has failed, and for nothing else: what is there stays, and on a slow line something may still be
 * on its way.
 */
export function missingLoads({ main, system }: Pick<RootState, 'main' | 'system'>): UnknownAction[] {
  const { language } = system;
  const { countryCode = '' } = main;
  return startUpLoads
    .filter(({ code }) => main.message.includes(code))
    .map(({ again }) => again({ language, countryCode }));
}
