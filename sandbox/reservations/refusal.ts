/** Why something can't be sold, in the words of the reservation system; the app knows some of them. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
  ) {
    super(message);
  }
}
