import type { SandboxState } from '../state';

/** Sells something; a refusal on the way leaves all seats as they were. */
export function allOrNothing<Result>(state: SandboxState, sell: () => Result): Result {
  const { soldSeats, assignedSeats } = state;
  state.soldSeats = new Map(soldSeats);
  state.assignedSeats = new Set(assignedSeats);
  try {
    return sell();
  } catch (error) {
    Object.assign(state, { soldSeats, assignedSeats });
    throw error;
  }
}
