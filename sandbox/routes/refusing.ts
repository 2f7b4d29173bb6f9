import { type Handler, refuse } from '../http';
import { Refusal } from '../reservations/refusal';

/** Answers with the refusal when something can't be sold. */
export function refusing(handler: Handler): Handler {
  return async (request) => {
    try {
      return await handler(request);
    } catch (error) {
      if (error instanceof Refusal) return refuse(error.status, error.message);
      throw error;
    }
  };
}
