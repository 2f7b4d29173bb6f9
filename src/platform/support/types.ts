/** Chat with the airline's customer support. */
export interface Support {
  /** The service gives each platform a channel key of its own. */
  start(channelKeys: { android?: string; ios?: string }): void;
  openMessaging(): void;
}
