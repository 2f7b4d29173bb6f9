import type { Dispatch, UnknownAction } from '@reduxjs/toolkit';
import { cloneDeep } from 'es-toolkit';
import { identity } from '@/platform/identity/identity';
import { App } from './airline/app';
import type { RemoteParameters } from './airline/parameters';
import { PassengerCategory } from './constants/enums';
import type { ModalRequest } from './dialog';
import { drawOverlayWith, holdOverlay } from './overlay';
import type { CmsPage } from './records/content';
import type { AirportGroup, AirportLanguage, AirportRecord, RemoteParameter } from './records/reference';
import { setVisibleModal } from './rootActions';
import type { Shape } from './shapes';
import { Colors } from './theme/colors';

/** What the root component knows. The store lies above this module, so it is handed in. */
export interface RootSnapshot {
  pages: readonly CmsPage[];
  params: readonly RemoteParameter[];
  departures: readonly AirportGroup[];
  codePushUpdateInfo?: { detail?: { appVersion: string; appBuildNumber: string } };
  dispatch: Dispatch<UnknownAction>;
}

type ParameterKey = keyof RemoteParameters;

function createActionsMain({ pages, params, departures, codePushUpdateInfo, dispatch }: RootSnapshot) {
  function getParamByKey<Key extends ParameterKey>(
    key: Key,
    valueOnly?: true,
  ): RemoteParameters[Key] | undefined;
  function getParamByKey<Key extends ParameterKey>(
    key: Key,
    valueOnly: false,
  ): RemoteParameter<RemoteParameters[Key]> | undefined;
  /** A copy, so that nobody changes the stored parameter. */
  function getParamByKey(key: ParameterKey, valueOnly = true): unknown {
    const parameter = cloneDeep(params.find(({ parameterKey }) => parameterKey === key));
    return valueOnly ? parameter?.parameterValue : parameter;
  }

  function getPlaceByCode(code: string | undefined): AirportRecord | undefined {
    const wanted = code?.toUpperCase();
    return departures[0]?.list.find(({ airportID }) => airportID.toUpperCase() === wanted);
  }

  return {
    /** Shows or hides the overlay, for callers who can't await the work that it stands for. All others use `covered`. */
    loading: holdOverlay,
    showModal: (request: ModalRequest) => dispatch(setVisibleModal(request)),

    getPageByKey: (code: string) => pages.find(({ pageCode }) => pageCode === code),
    getParamByKey,
    getPlaceByCode,

    /** The airport's name in the given language, else in the one that comes first. */
    getTranslatePlace(code: string | undefined, languageCode?: string): AirportLanguage | undefined {
      const names = getPlaceByCode(code)?.airportLanguages;
      return languageCode ? names?.find((name) => name.languageCode === languageCode) : names?.[0];
    },

    /** An update loaded over the air has a version of its own. */
    getAppVersionInfo() {
      const { appVersion, appBuildNumber } = codePushUpdateInfo?.detail ?? identity;
      return { appVersion, appBuildNumber, appVersionDisplayString: `v${appVersion} (${appBuildNumber})` };
    },

    getAdultCategoryPassengerTypeCodes: () =>
      App.passengerTypeCodes
        .filter(({ category }) => category === PassengerCategory.Adult)
        .map(({ key, code }) => ({ key, code })),

    isAdultCategory: (key: string) =>
      App.passengerTypeCodes.some((type) => type.key === key && type.category === PassengerCategory.Adult),
  };
}

export type ActionsMain = ReturnType<typeof createActionsMain>;

let actionsMain: ActionsMain | undefined;

export function actionsMainInit(snapshot: RootSnapshot): void {
  drawOverlayWith(snapshot.dispatch);
  actionsMain = createActionsMain(snapshot);
}

/** Absent until the root component has mounted. Fetch it at each use: it changes with the root's data. */
export const getActionsMain = () => actionsMain;

/** A dialog's only button is its main one. */
const withMainButton = (request: ModalRequest): ModalRequest =>
  request.isShowBtnRight === false ? { backgroundColorBtnLeft: Colors.accentColor, ...request } : request;

export const showModal = (request: ModalRequest) => {
  actionsMain?.showModal({ status: true, ...withMainButton(request) });
};

/** Says something that only has to be read. */
export const tell = (content: string | undefined, request?: ModalRequest) =>
  showModal({ isShowBtnRight: false, ...request, content });

/** The value of a remote parameter; absent when the backend doesn't send it, or hasn't yet. */
export const getParam = <Key extends ParameterKey>(key: Key) => actionsMain?.getParamByKey(key);

/** Reads a parameter whose name is itself a setting, so that only the caller knows what it should hold. */
export const getNamedParam = <Value>(name: string | undefined, shape: Shape<Value>): Value | undefined =>
  shape(getParam(name as ParameterKey));
