export const passengerTypes = ['adult', 'child', 'infant'] as const;

export type PassengerType = (typeof passengerTypes)[number];

export type Party = Record<PassengerType, number>;

export const passengerTypeCodes: Record<PassengerType, string> = {
  adult: 'ADT',
  child: 'CHD',
  infant: 'INF',
};

/** Reads who travels from "ADT:2,INF:1" or else from `adultCount=2&infantCount=1`. A price is always for one adult at least. */
export function readParty(query: Record<string, string | undefined>): Party {
  const counts = new Map(
    query.passengerCounts?.split(',').map((entry) => entry.split(':') as [string, string]),
  );
  const party = { adult: 0, child: 0, infant: 0 };
  for (const type of passengerTypes) {
    party[type] = Number(counts.get(passengerTypeCodes[type]) ?? query[`${type}Count`]) || 0;
  }
  return party.adult + party.child > 0 ? party : { ...party, adult: 1 };
}

export function seatsNeeded({ adult, child }: Party): number {
  return adult + child;
}
