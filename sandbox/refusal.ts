/** Why something can't be had, in the words of the reservation system; the app knows some of them. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
  ) {
    super(message);
  }
}

/** What somebody has asked for, mostly a booking or a part of one. */
export function known<Found>(found: Found | undefined, reason = 'reservation_not_found'): Found {
  if (found === undefined) throw new Refusal(404, reason);
  return found;
}
