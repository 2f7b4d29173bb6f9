export interface CrashReporting {
  /** Without an address of the reporting service nothing is sent. */
  start(service: { dsn: string; environment: string }): void;
  /** Reports a failure that the app caught and went on from. */
  report(failure: unknown): void;
}
