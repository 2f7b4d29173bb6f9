import { backendClients } from '@/app/core/clients';
import { main } from '@/app/core/device';
import { ToastError } from '@/app/core/messages';
import type { Article } from '@/app/core/records/content';
import { socialLogout } from '@/app/core/socialLogout';
import { on, onRequest, reportDefect, tellAnd } from '../effects';
import type { Enveloped } from '../http';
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
import { onOwnRequest } from './ownRequest';
import type { LoginResult } from './types';

// What the older backend alone can do. The app's own pages have newer ways; an airline's pages may still ask.

const post = async <Answer>(path: string, body: object, options?: { endsNoSession: true }) =>
  (await backendClients.api.post<Enveloped<Answer>>(path, body, options)).data.data;

const signInWithForm = onRequest(
  signIn,
  async ({ payload }, { dispatch }) => {
    const result = await post<LoginResult>('/api/user/signInWithPassword', payload, { endsNoSession: true });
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
    ToastError(error);
    void socialLogout();
    return linkingSocial_fail();
  },
);

/** Whether the device is known there changes nothing here, so nobody hears of a failure. */
const deviceLock = (creator: typeof registerFingerprintFace, path: string) =>
  on(creator, async ({ payload: { userId } }) => {
    await post(path, { mobileIdentity: main.macAddress + main.playerId, userId }).catch(reportDefect);
  });

const loadPromotions = onOwnRequest(
  get_all_promotion,
  async ({ payload = { limit: 50, page: 1, searchTag: '' } }) => {
    const found = await post<{ data: Article[]; info?: { totalRecord?: number } }>(
      '/api/article/SearchAllArticleByTag',
      payload,
    );
    return get_all_promotion_ok({ articles: found.data, total_articles: found.info?.totalRecord ?? 0 });
  },
  get_all_promotion_fail,
);

const loadTags = onOwnRequest(
  get_all_tags,
  async ({ payload = { limit: 1000, page: 1 } }) => {
    const icons = await post<Record<string, string>>('/api/article/showAllTag', payload);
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
