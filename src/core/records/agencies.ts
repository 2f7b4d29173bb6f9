/*
 * Decides from the airline's settings whether a reservation may be used in a flow, by the number
 * of the agency that booked it. Both exported checks share one function and differ only in the
 * rule they pick.
 */
import { App } from '../airline/app';

type ControlledFlow = 'mmb' | 'oci';
type BookedByAgency = { bookingInformation: { agency?: { iataNumber: string } } };

/** Airlines may keep the reservations of some travel agencies out of the app. */
function isAllowed({ bookingInformation }: BookedByAgency, flow: ControlledFlow): boolean {
  const { enabled, [flow]: rule } = App.featureControlledAgencies;
  if (!enabled || !rule?.enabled) return true;
  const number = bookingInformation.agency?.iataNumber ?? '';
  const lists = (list: typeof rule.blacklist) =>
    list?.agencies?.some(({ iataNumber }) => iataNumber === number) ?? false;
  // The blacklist goes first: an agency on both lists is refused.
  if (rule.blacklist?.enabled && lists(rule.blacklist)) return false;
  // Once enabled, a whitelist without entries refuses everyone.
  return !rule.whitelist?.enabled || lists(rule.whitelist);
}

export const isReservationMmbAllowed = (reservation: BookedByAgency) => isAllowed(reservation, 'mmb');
export const isReservationOciAllowed = (reservation: BookedByAgency) => isAllowed(reservation, 'oci');
