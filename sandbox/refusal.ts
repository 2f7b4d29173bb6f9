/** Why something can't be had, in the words of the reservation system; the app knows some of them. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
  ) {
    super(message);
  }
}

/** The booking, or the part of one, that somebody has asked for. */
export function known<Found>(found: Found | undefined): Found {
  if (found === undefined) throw new Refusal(404, 'reservation_not_found');
  return found;
}
