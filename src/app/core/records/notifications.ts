export interface NotificationMessage {
  languageCode: string;
  title: string;
  content: string;
  contentHTML?: string;
  thumbnail?: string;
  /** `type` 0: a route of the app; anything else: a link. */
  url: { type: number; link?: string };
}

export interface PushNotification {
  notificationId: string;
  createdAt: string;
  /** 0 unread, 1 read. */
  status: number;
  /** One for each language. */
  contentMessages: NotificationMessage[];
}
