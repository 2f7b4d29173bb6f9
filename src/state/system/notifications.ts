import { backendClients } from '@/app/core/clients';
import { App } from '@/app/core/constants/app';
import { dayjs } from '@/app/core/dates';
import { main } from '@/app/core/device';
import type { UserProfile } from '@/app/core/records/account';
import { type PushNotification, readInboxCounts, readNotification } from '@/app/core/records/notifications';
import { readRecords } from '@/app/core/records/reading';
import { currentCredentials } from '@/app/core/session';
import { dateFormat } from '@/app/core/translation';
import { createFullName } from '@/app/core/values';
import { laterScripts } from '@/platform/laterScripts/laterScripts';
import { on, onRequest } from '../effects';
import { call, type Enveloped, path } from '../http';
import { trackLatest, whileWanted } from '../latest';
import type { RootState } from '../rootState';
import { clear_token, loginSocialSuccess } from '../sharedActions';
import {
  fail,
  getNotifications,
  loadMoreNotifications,
  logout_notification,
  notifications_fail,
  notifications_ok,
  register_notification,
  set_first_install,
  viewNotification,
  viewNotification_fail,
  viewNotification_ok,
} from './actions';
import type { NotificationSection } from './types';

interface Inbox {
  notifications: PushNotification[];
  totalNotSeen: number;
  totalRecord: number;
}

/** What notification texts may name as `{{ user_name }}` and `{{ birthdate }}`. */
interface TextVariables {
  user_name: string;
  /** Seconds since the epoch. */
  birthdate: number | '';
}

const textVariables = ({
  firstName,
  middleName,
  lastName,
  birthDate,
}: Partial<UserProfile>): TextVariables => ({
  user_name: createFullName(firstName, middleName, lastName),
  birthdate: birthDate ? Date.parse(birthDate) / 1000 : '',
});

/** Few texts are templates, so the template library is loaded only when one comes along. */
async function fillIn(text: string | undefined, variables: TextVariables): Promise<string> {
  if (!text || !/\{[{%]/.test(text)) return text ?? '';
  const { Liquid } = await laterScripts.load(() => import('liquidjs'));
  return new Liquid().parseAndRender(text, variables);
}

const isRead = ({ status }: PushNotification) => status === 1;

const countUnread = (notifications: PushNotification[]) =>
  notifications.filter((notification) => !isRead(notification)).length;

const withTexts = async (notification: PushNotification, variables: TextVariables) => ({
  ...notification,
  contentMessages: await Promise.all(
    notification.contentMessages.map(async (message) => ({
      ...message,
      title: await fillIn(message.title, variables),
      content: await fillIn(message.content, variables),
      contentHTML: await fillIn(message.contentHTML, variables),
    })),
  ),
});

/** The serverless inbox comes whole; what is scheduled for later isn't shown yet. */
export async function toInbox(received: unknown, user: Partial<UserProfile>): Promise<Inbox> {
  const known = readRecords(received, readNotification).filter(
    ({ scheduledTime }) => !scheduledTime || Date.parse(scheduledTime) <= Date.now(),
  );
  const variables = textVariables(user);
  const read = await Promise.allSettled(known.map((notification) => withTexts(notification, variables)));
  // One whose text can't be filled in takes away only itself.
  const notifications = read.flatMap((result) => (result.status === 'fulfilled' ? result.value : []));
  return { notifications, totalNotSeen: countUnread(notifications), totalRecord: notifications.length };
}

/** One section for each day, in the order in which the days come up. */
export function groupByDay(notifications: PushNotification[]): NotificationSection[] {
  const sections = new Map<string, NotificationSection>();
  for (const notification of notifications) {
    const createdAt = new Date(notification.createdAt);
    const title = dateFormat(createdAt, '%d %b %Y');
    const section = sections.get(title) ?? { title, data: [], key: dateFormat(createdAt, '%Y%m%d') };
    section.data.push(notification);
    sections.set(title, section);
  }
  return [...sections.values()];
}

/** Adds another page of the inbox to the sections already shown; the newest day comes first. */
export function mergeSections(
  current: NotificationSection[],
  more: NotificationSection[],
): NotificationSection[] {
  const sections = new Map(current.map((section) => [section.key, section]));
  for (const section of more) {
    const shown = sections.get(section.key)?.data ?? [];
    sections.set(section.key, { ...section, data: [...shown, ...section.data] });
  }
  return [...sections.values()].sort((a, b) => b.key.localeCompare(a.key));
}

async function fetchInbox(user: Partial<UserProfile>): Promise<Inbox> {
  const { data } = await backendClients.sls.get<Enveloped<unknown>>('/mobile/pushNotifications');
  return toInbox(data.data, user);
}

interface PageRequest {
  playerId?: string;
  page?: number;
  limit?: number;
}

/**
 * The older API keeps an inbox for each device that the push service knows; a browser is known by its installation.
 * It pages the inbox, and counts outside the envelope.
 */
async function fetchOlderInbox(playerId: string | undefined, page: object): Promise<Inbox> {
  const owner = playerId || main.playerId || main.installID;
  const { data } = await backendClients.api.post(path`/api/notification/${owner}`, {
    ...page,
    dateFrom: dayjs().format(App.defaultDateFormat),
  });
  const notifications = readRecords(data?.data?.notifications, readNotification);
  const { totalNotSeen = 0, totalRecord = notifications.length } =
    readInboxCounts({ ...data?.data, ...data?.info }) ?? {};
  return { notifications, totalNotSeen, totalRecord };
}

const firstOfInbox = ({ playerId, page = 1, limit = 15 }: PageRequest = {}) =>
  fetchOlderInbox(playerId, { page, limit });

const notificationsFailed = (err: unknown) => notifications_fail({ err });

/** Signing in or out asks again: messages to the traveller before must not come last. */
const beginInbox = trackLatest();

const loadInbox = onRequest(
  [getNotifications, clear_token, loginSocialSuccess],
  (action, { getState }) =>
    whileWanted(beginInbox(), async () => {
      const inbox = App.serverlessEnabled
        ? await fetchInbox(getState().auth.infoUser)
        : await firstOfInbox(getNotifications.match(action) ? action.payload : undefined);
      return notifications_ok({ ...inbox, notifications: groupByDay(inbox.notifications) });
    }),
  notificationsFailed,
);

/** The serverless inbox is complete already; only its counts are brought up to date. */
function recount({ system }: RootState) {
  const notifications = system.notifications.flatMap(({ data }) => data);
  return notifications_ok({
    notifications: system.notifications,
    totalNotSeen: countUnread(notifications),
    totalRecord: system.notifications.length,
  });
}

const loadMoreOfInbox = onRequest(
  loadMoreNotifications,
  async ({ payload }, { getState }) => {
    if (App.serverlessEnabled) return recount(getState());
    const { notifications, ...counts } = await fetchOlderInbox(payload.playerId, payload);
    const current = getState().system.notifications;
    return notifications_ok({ ...counts, notifications: mergeSections(current, groupByDay(notifications)) });
  },
  notificationsFailed,
);

const markAsRead = onRequest(
  viewNotification,
  async ({ payload }) => {
    await call({
      sls: (client) => client.put(path`/mobile/pushNotifications/${payload.notificationId}/read`),
      api: (client) => client.get(path`/api/notification/seen/${payload.notificationId}`),
    });
    return viewNotification_ok(payload);
  },
  (err) => viewNotification_fail({ err }),
);

const registerDevice = onRequest(
  register_notification,
  async ({ payload }) => {
    await call({
      sls: (client) =>
        client.put('/mobile/userDevices', { pnsUserId: payload.playerId, email: payload.email }),
      api: (client) => client.post('/api/notification/device', payload),
    });
    return set_first_install();
  },
  (error) => fail(error, 'device'),
);

/** Signing out ends the session at once; the device is taken off its owner's list afterwards, still by their word. */
const releaseDevice = on(logout_notification, async ({ payload }, { dispatch }) => {
  // A browser is on nobody's list.
  const credentials = payload.playerId ? currentCredentials() : undefined;
  dispatch(clear_token());
  if (!credentials) return;
  const request = { credentials, timeout: LONGEST_RELEASE_MS };
  await call({
    sls: (client) => client.put('/mobile/userDevices', { pnsUserId: payload.playerId }, request),
    api: (client) => client.post('/api/notification/device/deleteByPlayerId', payload, request),
  }).catch(() => undefined);
});

/** Later it could take the device from whoever has signed in next. */
const LONGEST_RELEASE_MS = 10_000;

export const notificationEffects = [loadInbox, loadMoreOfInbox, markAsRead, registerDevice, releaseDevice];
