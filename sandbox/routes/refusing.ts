/*
 * Turns a Refusal thrown by a handler into an answer with its status and message, and lets other
 * errors pass on.
 */
import { type Answer, type Handler, refuse } from '../http';
import { Refusal } from '../reservations/refusal';

/** Answers with the refusal when something can't be sold. */
export function refusing(handler: Handler): Handler {
  return async (request) => {
    try {
      // Without await, a rejected promise would escape this catch.
      return await handler(request);
    } catch (error) {
      if (error instanceof Refusal) return refuse(error.status, error.message);
      throw error;
    }
  };
}

export function notFound(): Answer {
  return refuse(404, 'reservation_not_found');
}
