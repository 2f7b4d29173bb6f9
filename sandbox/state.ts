import type { SoldSeats } from './flights/seatsLeft';
import type { AssignedSeats } from './services/takenSeats';

/** All that a sandbox remembers between requests. Each area adds its own member. */
export interface SandboxState {
  /** Remote parameters changed at run time; undefined takes one out of the list. */
  parameters: Map<string, unknown>;
  readNotifications: Set<string>;
  /** E-mail by push id. */
  devices: Map<string, string | undefined>;
  soldSeats: SoldSeats;
  /** Seats on board that somebody has chosen here. */
  assignedSeats: AssignedSeats;
  /** Sixty flights a day, in three cabins, between Da Nang and Ho Chi Minh City. */
  busy: boolean;
}

export function createState(): SandboxState {
  return {
    parameters: new Map(),
    readNotifications: new Set(),
    devices: new Map(),
    soldSeats: new Map(),
    assignedSeats: new Set(),
    busy: false,
  };
}
