export interface TrackingConsent {
  /** Shows the system's question, unless the traveller has answered it before. */
  askOnce(): Promise<void>;
}
