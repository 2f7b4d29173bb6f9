/** "blocked": the system asks only once, so from now on the traveller can change it in the settings only. */
export type PushPermission = 'granted' | 'refused' | 'blocked';

export interface PushHandlers {
  /** The traveller opened a notification; `data` is what its sender added to it. */
  onOpened(data: Record<string, unknown>): void;
  /** The traveller said yes to the service's invitation, so the system's prompt may follow. */
  onInvitationAccepted(): void;
}

export interface PushNotifications {
  /** `onDeviceId` hears the id under which this device gets notifications, now and when it changes. */
  start(appId: string, onDeviceId: (id: string) => void): void;
  /** Handlers stay until others replace them. Notifications that arrive in the open app show by themselves. */
  handle(handlers: PushHandlers): void;
  /** Lets the service invite a traveller who gets no notifications yet, where the system asks for leave. */
  inviteToSubscribe(): Promise<void>;
  requestPermission(): Promise<PushPermission>;
  /** Facts about the traveller that the airline addresses notifications by. */
  sendTags(tags: Record<string, string>): void;
}
