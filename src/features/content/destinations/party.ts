import { App } from '@/core/airline/app';
import { getParam } from '@/core/facade';
import type { PaxCounts } from '@/state/booking/types';

/** The travellers for whom destinations are looked up. */
export interface Party {
  adult: number;
  children: number;
  infant: number;
}

export const ONE_ADULT: Party = { adult: 1, children: 0, infant: 0 };

/** The party of a flight search, which names its children otherwise and leaves out who doesn't travel. */
export const partyOf = ({ adult = 0, children, child, infant = 0 }: PaxCounts): Party => ({
  adult,
  children: children ?? child ?? 0,
  infant,
});

/** The party after one counter was changed; nothing when nobody may travel like that. */
export function changeParty(party: Party, type: keyof Party, count: number): Party | undefined {
  const changed = { ...party, [type]: count };
  if (count < 0 || changed.adult < 1) return undefined;
  if (type === 'infant' && count > changed.adult) return undefined;

  const countsInfants = String(getParam('infantsContributeToMaxPassengers')) === 'true';
  const total = changed.adult + changed.children + (countsInfants ? changed.infant : 0);
  const isRaised = count > party[type];
  if (isRaised && total > App.maxTotalPassengers) return undefined;
  return { ...changed, infant: Math.min(changed.infant, changed.adult) };
}
