export interface ReportingService {
  /** Empty: nothing is sent. */
  dsn: string;
  environment: string;
}

export interface CrashReporting {
  start(service: ReportingService): void;
  /** The first page is there, so what it didn't need may load. */
  homeIsShown(): void;
  /** Reports a failure that the app caught and went on from. */
  report(failure: unknown): void;
}
