/** The order gives each status its number. */
const STATUSES = [
  'UP_TO_DATE',
  'UPDATE_INSTALLED',
  'UPDATE_IGNORED',
  'UNKNOWN_ERROR',
  'SYNC_IN_PROGRESS',
  'CHECKING_FOR_UPDATE',
  'AWAITING_USER_ACTION',
  'DOWNLOADING_PACKAGE',
  'INSTALLING_UPDATE',
] as const;

export type UpdateStatus = (typeof STATUSES)[number];

export interface SyncState {
  syncStatus: number;
  syncStatusName: UpdateStatus | '';
  syncComplete: boolean;
}

/**
 * Splits the list in two: a status before index 4 is final, one from there on is still under way.
 */
const UNDER_WAY = STATUSES.indexOf('SYNC_IN_PROGRESS');

/**
 * UNKNOWN_ERROR has index 3, below 4, so a failure counts as complete too.
 */
export function syncStateOf(status: UpdateStatus): SyncState {
  const syncStatus = STATUSES.indexOf(status);
  return { syncStatus, syncStatusName: status, syncComplete: syncStatus < UNDER_WAY };
}
