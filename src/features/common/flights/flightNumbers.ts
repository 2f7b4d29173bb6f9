import { uniq } from 'es-toolkit';

/**
 * The numbers of a journey's flights, "MQ118, MQ204": whoever changes planes has to find both on the board. A flight that lands
 * between stays the same.
 */
export const flightNumbers = (flights: readonly { flightCode: string }[]): string =>
  uniq(flights.map(({ flightCode }) => flightCode)).join(', ');
