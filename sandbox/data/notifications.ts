/*
 * Turns a fixed list of messages into notification records for one request. The request decides
 * the origin of the picture addresses and, through `languagesFrom`, which languages each record
 * carries. Ages are counted back from the start of the process, so a message keeps its time from
 * one request to the next.
 */
import type { SandboxRequest } from '../http';
import { inLanguage, languagesFrom, type Text } from '../texts/text';

interface Message {
  id: string;
  /**
   * Age at the time when this module was loaded, not at the time of the request.
   */
  hoursAgo: number;
  read: boolean;
  picture?: string;
  title: Text;
  message: Text;
  /** The text with its layout; absent for messages in plain text alone. */
  html?: Text;
  link?: { route: string } | { address: string };
}

/**
 * Newest first by hand; nothing sorts them later. `message` is plain text with raw line breaks, <
 * and &, whereas `html` is markup.
 */
const messages: Message[] = [
  {
    id: 'push-3',
    hoursAgo: 3,
    read: false,
    picture: 'inbox-coast.jpg',
    title: ['The coast is calling', 'Biển đang gọi'],
    message: ['Lower fares to Da Nang until Sunday night.', 'Giá vé đến Đà Nẵng giảm đến hết tối Chủ nhật.'],
    html: [
      '<p>Book until Sunday night and fly to Da Nang for less, cabin bag included. The fares stand on the home page.</p>',
      '<p>Đặt vé đến hết tối Chủ nhật để bay đến Đà Nẵng với giá thấp hơn, đã gồm hành lý xách tay. Xem giá vé ở trang chủ.</p>',
    ],
    link: { route: 'Home' },
  },
  {
    id: 'push-2',
    hoursAgo: 52,
    read: false,
    picture: 'inbox-harbour.jpg',
    title: ['New: direct flights to Copenhagen', 'Mới: bay thẳng đến Copenhagen'],
    message: [
      'Four times a week from Hanoi.\n\n10% off with the code <COAST10>:\n– until Sunday\n– fares only, not bags & seats',
      'Bốn chuyến mỗi tuần từ Hà Nội.\n\nGiảm 10% với mã <COAST10>:\n– đến hết Chủ nhật\n– chỉ cho giá vé, không gồm hành lý & chỗ ngồi',
    ],
    link: { route: 'News' },
  },
  {
    id: 'push-1',
    hoursAgo: 54,
    read: true,
    title: ['Welcome aboard', 'Chào mừng bạn'],
    message: [
      'Everything for your journey is now in one place.',
      'Mọi thứ cho chuyến đi của bạn nay ở cùng một nơi.',
    ],
    html: [
      '<p>Search, book and check in from your phone. We are glad to have you with us.</p>',
      '<p>Tìm chuyến, đặt vé và làm thủ tục ngay trên điện thoại. Rất vui được đồng hành cùng bạn.</p>',
    ],
  },
];

/**
 * Read once: with Date.now() in each call, `createdAt` would move with every request.
 */
const startedAt = Date.now();

export function pushNotifications({ origin, language }: Pick<SandboxRequest, 'origin' | 'language'>) {
  // Optional parts stay undefined when a message lacks them. Only a link with a route gives
  // 'in_app_route'; an address gives 'web', and so does no link, then with an undefined
  // `actionLink`.
  return messages.map(({ id, hoursAgo, read, picture, title, message, html, link }) => ({
    id,
    createdAt: new Date(startedAt - hoursAgo * 3_600_000).toISOString(),
    read,
    bigPictureUrl: picture && `${origin}/pictures/${picture}`,
    localizedInfo: languagesFrom(language).map((languageCode) => ({
      languageCode,
      title: inLanguage(title, languageCode),
      message: inLanguage(message, languageCode),
      htmlContent: html && inLanguage(html, languageCode),
      actionLinkType: link && 'route' in link ? 'in_app_route' : 'web',
      actionLink: link && ('route' in link ? link.route : link.address),
    })),
  }));
}
