import type { UpdateStatus } from './updateStatus';

export interface UpdateProgress {
  status: UpdateStatus;
  /** Whole percent of the download. */
  percent: number;
}

export interface RunningUpdate {
  appVersion: string;
  appBuildNumber: string;
}

/** New code for the app, brought over the air without a visit to the store. */
export interface Updates {
  /** New versions come from a store, where somebody has to fetch them. */
  hasStore: boolean;
  /**
   * Looks for new code, and loads and starts it at once. Answers how it ended; a failure is an answer too,
   * because the app can go on with the code it has.
   */
  sync(onProgress: (progress: UpdateProgress) => void): Promise<UpdateStatus>;
  /** The update that is running now; nothing while the code from the store runs. */
  running(): RunningUpdate | undefined;
}
