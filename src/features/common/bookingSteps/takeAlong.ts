import type { Store } from '@reduxjs/toolkit';
import { mapValues } from 'es-toolkit';
import type { RootState } from '@/state/rootState';
import { isOnlyOne } from '@/state/service/purchaseRules';
import type { AncillaryChoice, Services } from '@/state/service/types';
import { chosenAnew, includes, isFree, isNoDearer, withChosen } from '@/state/trip/carryOver';
import { chooseServices } from '@/state/trip/chooseServices';
import { type ChosenJourney, journeysOf, ofJourney, servicesOf } from '@/state/trip/journeys';
import { isNothing, nothing, without } from '@/state/trip/wishes';

const givesFree = ({ extras }: Services, category: string) => (extras[category] ?? []).some(isFree);

/** What another flight sells, too, of what was chosen for one, unless it is dearer there or comes with the fare. */
function soldFor({ index, flight, offers }: ChosenJourney, before: Services, now: Services): Services {
  if (!offers) return nothing;
  const [had, has] = [ofJourney(before, index), ofJourney(now, index)];
  const left = without(had, has);
  // Where there is room for one bag, the one that was chosen takes the free one's place.
  const comesWithFare = (category: string, choice: AncillaryChoice) =>
    includes(offers, category) ||
    (!isOnlyOne(choice) && givesFree(has, category) && !givesFree(had, category));
  const { extras } = chosenAnew(left, flight, { extras: offers }, isNoDearer);
  return {
    extras: mapValues(extras, (choices, category) =>
      choices.filter((choice) => !comesWithFare(category, choice)),
    ),
    seats: [],
  };
}

/** Whoever takes another flight keeps the extras that they had chosen, as far as it has them. */
export function takeAlong(store: Pick<Store<RootState>, 'getState' | 'dispatch'>, before: Services): void {
  const state = store.getState();
  const now = servicesOf(state);
  const added = journeysOf(state).map((journey) => soldFor(journey, before, now));
  if (added.every(isNothing)) return;
  const { extras } = added.reduce((all, more) => withChosen(all, more), now);
  chooseServices(store, { extras });
}
