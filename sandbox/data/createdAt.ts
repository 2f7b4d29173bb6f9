/** When all records of the content were made: on the day when the airline opened its app. */
export const createdAt = '2026-01-05T02:00:00.000Z';
