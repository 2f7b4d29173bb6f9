import { unescape as plain } from 'es-toolkit';
import { App } from '@/core/airline/app';
import { backendClients } from '@/core/backends/clients';
import { now } from '@/core/backends/clock';
import { currentCredentials } from '@/core/backends/session';
import { dayjs } from '@/core/dates';
import { main } from '@/core/device';
import type { UserProfile } from '@/core/records/account';
import { type PushNotification, readNotification, readOlderInbox } from '@/core/records/notifications';
import { contentOf, readRecords } from '@/core/records/reading';
import { createFullName } from '@/core/text';
import { dateFormat } from '@/core/texts/translation';
import { laterScripts } from '@/platform/laterScripts/laterScripts';
import { withinTime } from '@/platform/timeLimit';
import { on, onRequest } from '../effects';
import { call, getPatiently, path } from '../http';
import { trackLatest, whileWanted } from '../latest';
import { clear_token, loginSocialSuccess } from '../sharedActions';
import {
  fail,
  getNotifications,
  logout_notification,
  notifications_fail,
  notifications_ok,
  register_notification,
  viewNotification,
  viewNotification_fail,
  viewNotification_ok,
} from './actions';
import type { NotificationSection } from './types';

interface Inbox {
  notifications: PushNotification[];
  totalNotSeen: number;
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

/** Placeholders, in which editors write quotes as elsewhere in an HTML text: `{{ user_name | default: &quot;friend&quot; }}`. */
const PLACEHOLDERS = /\{\{.*?\}\}|\{%.*?%\}/g;

/** Few texts are templates, so the template library is loaded only when one comes along. */
async function fillIn(text: string | undefined, variables: TextVariables): Promise<string> {
  if (!text || !/\{[{%]/.test(text)) return text ?? '';
  const { Liquid } = await laterScripts.load(() => import('liquidjs'));
  return new Liquid().parseAndRender(
    text.replace(PLACEHOLDERS, (placeholder) => plain(placeholder)),
    variables,
  );
}

const READ = 1;

const withTexts = async (notification: PushNotification, variables: TextVariables) => ({
  ...notification,
  contentMessages: await Promise.all(
    notification.contentMessages.map(async (message) => ({
      ...message,
      title: await fillIn(message.title, variables),
      content: await fillIn(message.content, variables),
      contentHTML: message.contentHTML && (await fillIn(message.contentHTML, variables)),
    })),
  ),
});

/** The serverless inbox comes whole; what is scheduled for later isn't shown yet. */
export async function toInbox(received: unknown, user: Partial<UserProfile>): Promise<Inbox> {
  const known = readRecords(received, readNotification).filter(
    ({ scheduledTime }) => !scheduledTime || Date.parse(scheduledTime) <= now(),
  );
  const variables = textVariables(user);
  const read = await Promise.allSettled(known.map((notification) => withTexts(notification, variables)));
  // A message whose text can't be filled in takes away only itself.
  const notifications = read.flatMap((result) => (result.status === 'fulfilled' ? result.value : []));
  return { notifications, totalNotSeen: notifications.filter(({ status }) => status !== READ).length };
}

/** One section for each day, in the order in which the days come up. */
function groupByDay(notifications: PushNotification[]): NotificationSection[] {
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

async function fetchInbox(user: Partial<UserProfile>): Promise<Inbox> {
  return toInbox(contentOf(await backendClients.sls.get('/mobile/pushNotifications')), user);
}

/**
 * The older API keeps an inbox for each device that the push service knows; a browser is known by its installation.
 * It pages the inbox, and counts outside the envelope.
 */
async function fetchOlderInbox({ playerId = '', page = 1, limit = 15 } = {}): Promise<Inbox> {
  const owner = playerId || main.playerId || main.installID;
  const { data } = await backendClients.api.post(path`/api/notification/${owner}`, {
    page,
    limit,
    dateFrom: dayjs(now()).format(App.defaultDateFormat),
  });
  const { data: { notifications = [], totalNotSeen = 0 } = {}, info } = readOlderInbox(data) ?? {};
  return { notifications, totalNotSeen: info?.totalNotSeen ?? totalNotSeen };
}

/**
 * Settles once the device is off the list of a traveller who has signed out, and was gone at once. Until then it gets what is
 * written to them, so the inbox and the next registration come after.
 */
let released: Promise<unknown> = Promise.resolve();

/** How long taking a device off a list may last: later it could take it from whoever has signed in next. */
const LONGEST_RELEASE_MS = 10_000;

/** Signing in or out asks again: messages to the traveller before must not come last. */
const beginInbox = trackLatest();

const loadInbox = onRequest(
  [getNotifications, clear_token, loginSocialSuccess],
  (action, { getState }) =>
    whileWanted(beginInbox(), async () => {
      await released;
      const inbox = App.serverlessEnabled
        ? await fetchInbox(getState().auth.infoUser)
        : await fetchOlderInbox(getNotifications.match(action) ? action.payload : undefined);
      return notifications_ok({ ...inbox, notifications: groupByDay(inbox.notifications) });
    }),
  (err) => notifications_fail({ err }),
);

const markAsRead = onRequest(
  viewNotification,
  async ({ payload }) => {
    await call({
      sls: (client) => client.put(path`/mobile/pushNotifications/${payload.notificationId}/read`),
      api: getPatiently(path`/api/notification/seen/${payload.notificationId}`),
    });
    return viewNotification_ok(payload);
  },
  (err) => viewNotification_fail({ err }),
);

const beginRegistration = trackLatest();

const registerDevice = onRequest(
  register_notification,
  async ({ payload }) => {
    const isLatest = beginRegistration();
    await released;
    // Somebody may have logged in meanwhile, and has sent a registration of their own.
    if (!isLatest()) return undefined;
    await call({
      sls: (client) =>
        client.put('/mobile/userDevices', { pnsUserId: payload.playerId, email: payload.email }),
      api: (client) => client.post('/api/notification/device', payload),
    });
    return undefined;
  },
  (error) => fail(error, 'device'),
);

const releaseDevice = on(logout_notification, async ({ payload }, { dispatch }) => {
  // A browser is on nobody's list.
  if (payload.playerId) {
    const late = new AbortController();
    const request = { credentials: currentCredentials(), signal: late.signal };
    const release = call({
      sls: (client) => client.put('/mobile/userDevices', { pnsUserId: payload.playerId }, request),
      api: (client) => client.post('/api/notification/device/deleteByPlayerId', payload, request),
    });
    released = withinTime(LONGEST_RELEASE_MS, release).catch(() => late.abort());
  }
  dispatch(clear_token());
  await released;
});

export const notificationEffects = [loadInbox, markAsRead, registerDevice, releaseDevice];
