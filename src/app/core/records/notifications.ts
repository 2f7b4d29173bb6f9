import { inUseFirst } from '../languageInUse';
import { anyFlag, anyText, instant, number, or, partial, record, type Shape } from '../shapes';
import { madeFrom, recordsOf, renamed } from './reading';

export interface NotificationMessage {
  languageCode?: string;
  title: string;
  content: string;
  contentHTML?: string;
  thumbnail?: string;
  /** `type` 0: a route of the app; anything else: a link. */
  url: { type: number; link?: string };
}

export interface PushNotification {
  notificationId: string;
  /** When it was written, or when it was to be shown; ISO 8601. */
  createdAt: string;
  /** Until then it isn't shown. */
  scheduledTime?: string;
  /** 0 unread, 1 read. */
  status: number;
  /** One for each language, that in use first. */
  contentMessages: NotificationMessage[];
}

const ROUTE = 0;
const LINK = 1;

const readMessage = renamed(
  { message: 'content', htmlContent: 'contentHTML' },
  record(
    { title: or(anyText, ''), content: or(anyText, '') },
    {
      languageCode: anyText,
      contentHTML: anyText,
      thumbnail: anyText,
      url: record({ type: or(number, LINK) }, { link: anyText }),
      actionLinkType: anyText,
      actionLink: anyText,
    },
  ),
);

/** What can be shown on its day. */
export const readNotification: Shape<PushNotification> = renamed(
  { id: 'notificationId', read: 'status', localizedInfo: 'contentMessages' },
  madeFrom(
    record(
      {
        notificationId: anyText,
        status: (received) => (anyFlag(received) ? 1 : 0),
        contentMessages: madeFrom(recordsOf(readMessage), inUseFirst),
      },
      { createdAt: instant, scheduledTime: instant, bigPictureUrl: anyText },
    ),
    ({ bigPictureUrl, contentMessages, ...notification }) => {
      const createdAt = notification.scheduledTime ?? notification.createdAt;
      if (!createdAt) return undefined;
      return {
        ...notification,
        createdAt,
        contentMessages: contentMessages.map(({ actionLinkType, actionLink: link, ...message }) => ({
          thumbnail: bigPictureUrl,
          url: { type: actionLinkType === 'in_app_route' ? ROUTE : LINK, link },
          ...message,
        })),
      };
    },
  ),
);

/** How many messages there are. The older API says so beside them. */
export const readInboxCounts = partial({ totalNotSeen: number, totalRecord: number });
