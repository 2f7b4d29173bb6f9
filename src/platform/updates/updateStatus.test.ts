/*
 * Checks the number and the completion flag on both sides of SYNC_IN_PROGRESS, which has index 4:
 * 0 and 3 are complete, 5 and 8 aren't.
 */
import { expect, test } from 'vitest';
import { syncStateOf } from './updateStatus';

test('the start waits for an update only while it is under way', () => {
  expect(syncStateOf('UP_TO_DATE')).toEqual({
    syncStatus: 0,
    syncStatusName: 'UP_TO_DATE',
    syncComplete: true,
  });
  expect(syncStateOf('UNKNOWN_ERROR')).toMatchObject({ syncStatus: 3, syncComplete: true });
  expect(syncStateOf('CHECKING_FOR_UPDATE')).toMatchObject({ syncStatus: 5, syncComplete: false });
  expect(syncStateOf('INSTALLING_UPDATE')).toMatchObject({ syncStatus: 8, syncComplete: false });
});
