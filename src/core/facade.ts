import type { Dispatch, UnknownAction } from '@reduxjs/toolkit';
import { cloneDeep } from 'es-toolkit';
import { backButton } from '@/platform/backButton/backButton';
import { identity } from '@/platform/identity/identity';
import { App } from './airline/app';
import type { RemoteParameters } from './airline/parameters';
import { PassengerCategory } from './constants/enums';
import type { ModalRequest } from './dialog';
import { navigationRef } from './navigation/navigation';
import type { CmsPage } from './records/content';
import type { AirportGroup, AirportLanguage, AirportRecord, RemoteParameter } from './records/reference';
import { setLoading, setVisibleModal } from './rootActions';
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

/** How many pieces of work are awaited under the loading overlay; `isHeld` says that somebody has asked for it by `loading`. */
let unfinished = 0;
let isHeld = false;
/** How many open layers say themselves what is awaited: the overlay would make their words hard to read. */
let speaking = 0;
/** What the work under way says of itself. */
const words: string[] = [];

const drawOverlay = (dispatch: Dispatch<UnknownAction>) =>
  dispatch(setLoading({ status: isHeld || (unfinished > 0 && !speaking), text: words.at(-1) }));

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
    loading(status: boolean): void {
      isHeld = status;
      drawOverlay(dispatch);
    },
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
let send: Dispatch<UnknownAction> | undefined;

export function actionsMainInit(snapshot: RootSnapshot): void {
  send = snapshot.dispatch;
  actionsMain = createActionsMain(snapshot);
}

/** Absent until the root component has mounted. Fetch it at each use: it changes with the root's data. */
export const getActionsMain = () => actionsMain;

/** Lays the loading overlay over the page until the work is done; with several at once, until the last one is. */
export async function covered<Result>(work: () => Promise<Result>): Promise<Result> {
  unfinished += 1;
  if (send) drawOverlay(send);
  try {
    return await work();
  } finally {
    unfinished -= 1;
    if (send) drawOverlay(send);
  }
}

/** `covered` for work that takes so long that travellers want to know what is awaited: `text` says it. */
export const coveredSaying = <Result>(text: string, work: () => Promise<Result>): Promise<Result> => {
  words.push(text);
  return covered(() => work().finally(() => words.splice(words.indexOf(text), 1)));
};

type OnceEnded = (end: () => void) => void;

/**
 * `covered` until the traveller leaves the page, as `onceLeft` tells: then nothing comes back, and no overlay lies over the next
 * page. Where no page lies below, a step back would leave the app; there it only ends the work, and the page is as it was.
 */
export function coveredUntilLeft<Result>(
  onceLeft: OnceEnded,
  work: (onceEnded: OnceEnded) => Promise<Result>,
): Promise<Result | undefined> {
  const ends: (() => void)[] = [];
  let isUnderWay = true;
  const onceEnded: OnceEnded = (end) => {
    ends.push(end);
    onceLeft(() => {
      if (isUnderWay) end();
    });
  };
  const endAll = () => {
    for (const end of ends) end();
  };
  const isLowest = navigationRef.isReady() && !navigationRef.canGoBack();
  const release = isLowest ? backButton.take(endAll) : undefined;
  return covered(
    () =>
      new Promise<Result | undefined>((resolve, reject) => {
        onceEnded(() => resolve(undefined));
        work(onceEnded).then(resolve, reject);
      }),
  ).finally(() => {
    isUnderWay = false;
    release?.();
  });
}

/** Hides the overlay while a layer takes its place. Gives back the function that ends this. */
export function coverInstead(): () => void {
  speaking += 1;
  if (send) drawOverlay(send);
  return () => {
    speaking -= 1;
    if (send) drawOverlay(send);
  };
}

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
