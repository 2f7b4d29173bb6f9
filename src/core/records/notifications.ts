import {
  anyFlag,
  anyNumber,
  anyText,
  html,
  instant,
  keyIfAny,
  or,
  partial,
  type Read,
  record,
  words,
} from '../shapes';
import { wholeInUse } from '../texts/languageInUse';
import { madeFrom, recordsOf, renamed } from './reading';

// Kinds of addresses in a message: whatever isn't a route of the app is a link.
const ROUTE = 0;
const LINK = 1;

const readMessage = renamed(
  { message: 'content', htmlContent: 'contentHTML' },
  record(
    { title: words, content: words },
    {
      languageCode: anyText,
      contentHTML: html,
      thumbnail: anyText,
      url: record({ type: or(anyNumber, LINK) }, { link: anyText }),
      actionLinkType: anyText,
      actionLink: anyText,
    },
  ),
);

type Message = Read<typeof readMessage>;

/**
 * What is taken from one language only: a text with its HTML, which says the same, and a link with its kind. The language in use
 * has them, or else the one in which the editors wrote first.
 */
function togetherIn(own: Message, first: Message) {
  const link = own.url?.link || own.actionLink ? own : first;
  return {
    title: own.title || first.title,
    content: own.content || first.content,
    contentHTML: (own.content || own.contentHTML ? own : first).contentHTML,
    url: link.url,
    actionLinkType: link.actionLinkType,
    actionLink: link.actionLink,
  };
}

/** A message of the inbox; one without a day or a text can't be shown and is left out. */
export const readNotification = renamed(
  { id: 'notificationId', read: 'status', localizedInfo: 'contentMessages' },
  madeFrom(
    record(
      {
        notificationId: keyIfAny,
        /** 0 unread, 1 read. */
        status: (received) => (anyFlag(received) ? 1 : 0),
        /** The message in each language, that in use first. */
        contentMessages: madeFrom(recordsOf(readMessage), (messages) => wholeInUse(messages, togetherIn)),
      },
      {
        createdAt: instant,
        /** The message isn't shown before this. */
        scheduledTime: instant,
        bigPictureUrl: anyText,
      },
    ),
    ({ bigPictureUrl, contentMessages, ...notification }) => {
      const createdAt = notification.scheduledTime ?? notification.createdAt;
      // A message without a text couldn't be opened, and would count as new for ever.
      if (!createdAt || !contentMessages.length) return undefined;
      const { notificationId } = notification;
      return {
        ...notification,
        // A message without an id counts as read: the backend couldn't be told so.
        ...(!notificationId && { notificationId: `${createdAt} ${contentMessages[0]?.title}`, status: 1 }),
        createdAt,
        contentMessages: contentMessages.map(
          ({
            actionLinkType,
            actionLink: link,
            url = { type: actionLinkType === 'in_app_route' ? ROUTE : LINK, link },
            ...message
          }) => ({ thumbnail: bigPictureUrl, url, ...message }),
        ),
      };
    },
  ),
);
export type PushNotification = Read<typeof readNotification>;

/** How many messages are new, which the older API says beside them. */
const counts = partial({ totalNotSeen: anyNumber });

export const readOlderInbox = partial({
  data: partial({ notifications: recordsOf(readNotification), totalNotSeen: anyNumber }),
  info: counts,
});
