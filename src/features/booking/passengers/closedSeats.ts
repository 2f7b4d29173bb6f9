/*
 * Looks through the chosen seats for those their owners are barred from, takes these out of the
 * choice and returns one text for each. The state is read once at the start, and the choice stays
 * untouched when no seat is barred.
 */
import type { Store } from '@reduxjs/toolkit';
import { createFullName, format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { readSeatZones, whatBars, withLap } from '@/features/common/seatZones';
import type { PassengerFormData } from '@/state/booking/types';
import type { RootState } from '@/state/rootState';
import { filterInfantPass } from '@/state/service/choices';
import type { SeatChoice } from '@/state/service/types';
import { chooseServices } from '@/state/trip/chooseServices';
import { servicesOf } from '@/state/trip/journeys';

function describe({ seatName, segmentInfo }: SeatChoice, owner: PassengerFormData, reason: string): string {
  const name = createFullName(owner.name, owner.middleName, owner.surName);
  // Only the first hyphen goes, so 12-A becomes 12A. Without a city pair the seat stands alone,
  // with no comma.
  const seat = [seatName.replace('-', ''), segmentInfo?.cityPair].filter(Boolean).join(', ');
  return format(translate(reason === 'lap' ? 'seat_closed_with_infant' : 'seat_closed'), name, seat);
}

/**
 * Gives back the chosen seats that their owners may not have as they travel by now, with an infant on their lap for
 * one. Says whose they are and why, a line each.
 */
export function giveBackClosedSeats(store: Pick<Store<RootState>, 'getState' | 'dispatch'>): string[] {
  const state = store.getState();
  const { passengers } = state.booking;
  const seated = filterInfantPass(passengers);
  const zones = readSeatZones();
  // The seat objects themselves are the keys, so the filter below must be handed the same objects,
  // not copies.
  const closed = new Map<SeatChoice, string>();
  for (const seat of servicesOf(state).seats) {
    // Passenger numbers start at 1, so number 2 is seated[1]. A seat without an owner there is
    // kept.
    const owner = seated[seat.passenger.index - 1];
    const reason = owner && whatBars(withLap(owner, passengers), seat.seatName, zones);
    if (reason) closed.set(seat, describe(seat, owner, reason));
  }
  if (!closed.size) return [];

  chooseServices(store, { seats: (chosen) => chosen.filter((seat) => !closed.has(seat)) });
  return [...closed.values()];
}
