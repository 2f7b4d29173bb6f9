export interface ReportingService {
  /** Empty: nothing is sent. */
  dsn: string;
  environment: string;
  /** Name of the page that is open, without what it was opened with. */
  openPage(): string | undefined;
}

export interface Note {
  category: string;
  message: string;
  /** In seconds. */
  timestamp: number;
}

/** Where something has failed. */
export interface FailurePlace {
  page?: string;
  componentStack?: string | null;
  /** The app went on. */
  wasCaught?: boolean;
}

export interface CrashReporting {
  start(service: ReportingService): void;
  /** The first page is there, so what it didn't need may load. */
  homeIsShown(): void;
  /** Reports a failure that the app caught and went on from. React says which components it was drawing. */
  report(failure: unknown, componentStack?: string | null): void;
  /** Says in the next reports what has led to them. It must name no traveller, booking or card. */
  note(message: string): void;
}
