/*
 * Answers account actions with requests to the older backend and turns what comes back into
 * actions for the store. Signing in and linking a provider both end in getProfile, so the account
 * is read afresh after them. Promotions and tags become lists, empty where nothing readable came,
 * while the device locks only send and hand nothing on.
 */
import { socialLogout } from '@/core/backends/socialLogout';
import { main } from '@/core/device';
import { ToastError } from '@/core/messages';
import { readArticle } from '@/core/records/content';
import { recordsOf } from '@/core/records/reading';
import { anyNumber, anyText, mapOf, partial } from '@/core/shapes';
import { on, onRequest, reportDefect, tellAnd } from '../effects';
import { callForAnswer } from '../http';
import {
  get_all_promotion,
  get_all_promotion_fail,
  get_all_promotion_ok,
  get_all_tag_fail,
  get_all_tags,
  get_all_tags_ok,
  getProfile,
  linkAccountSocial,
  linkingSocial_fail,
  registerFingerprintFace,
  removeFingerprintFace,
  signIn,
  signInFail,
  signInSuccess,
} from './actions';
import { loginAnswer } from './loginAnswers';
import { onOwnRequest } from './ownRequest';

// Requests that only the older backend knows. The app's own pages have newer ways; an airline's pages may still ask.

const post = (path: string, body: object, options?: { endsNoSession: true }) =>
  callForAnswer({ api: (client) => client.post(path, body, options), read: (answer) => answer });

const signInWithForm = onRequest(
  signIn,
  async ({ payload }, { dispatch }) => {
    const result = loginAnswer(await post('/api/user/signInWithPassword', payload, { endsNoSession: true }));
    // Without a token nothing may reach signInSuccess: throwing here leaves the action to the
    // failure handler. The result is stored before getProfile goes out.
    if (!result?.accessToken) throw new Error('The login has brought no session');
    dispatch(signInSuccess(result));
    return getProfile();
  },
  tellAnd(signInFail),
);

const linkProvider = onOwnRequest(
  linkAccountSocial,
  async ({ payload }) => {
    await post('/api/user/linkAccountSocial', payload.data as object);
    return getProfile();
  },
  (error) => {
    // The provider's logout isn't waited for, so the failure is handed on at once.
    ToastError(error);
    void socialLogout();
    return linkingSocial_fail();
  },
);

/** Tells the backend of a device's lock. Whether it knows the device changes nothing in the app, so nobody hears of a failure. */
const deviceLock = (creator: typeof registerFingerprintFace, path: string) =>
  on(creator, async ({ payload: { userId } }) => {
    // Setting and removing a lock build the same identity, so a change to it has to reach both.
    await post(path, { mobileIdentity: main.macAddress + main.playerId, userId }).catch(reportDefect);
  });

const foundArticles = partial({
  data: recordsOf(readArticle),
  info: partial({ totalRecord: anyNumber }),
});

const loadPromotions = onOwnRequest(
  get_all_promotion,
  async ({ payload = { limit: 50, page: 1, searchTag: '' } }) => {
    // An answer that can't be read gives no articles and a total of 0, not a failure.
    const { data, info } = foundArticles(await post('/api/article/SearchAllArticleByTag', payload)) ?? {};
    return get_all_promotion_ok({ articles: data ?? [], total_articles: info?.totalRecord ?? 0 });
  },
  get_all_promotion_fail,
);

const loadTags = onOwnRequest(
  get_all_tags,
  async ({ payload = { limit: 1000, page: 1 } }) => {
    // Entries keep the answer's order, except that JavaScript lists whole-number keys such as "7"
    // first.
    const icons = mapOf(anyText)(await post('/api/article/showAllTag', payload)) ?? {};
    return get_all_tags_ok({ tags: Object.entries(icons).map(([key, icon]) => ({ key, icon })) });
  },
  get_all_tag_fail,
);

export const olderAccountEffects = [
  signInWithForm,
  linkProvider,
  deviceLock(registerFingerprintFace, '/api/user/createSecurityLock'),
  deviceLock(removeFingerprintFace, '/api/user/removeSecurityLock'),
  loadPromotions,
  loadTags,
];
