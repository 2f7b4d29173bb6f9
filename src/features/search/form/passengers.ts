import { sumBy } from 'es-toolkit';
import { App } from '@/core/airline/app';
import { PassengerCategory } from '@/core/constants/enums';
import { getParam } from '@/core/facade';
import type { PaxCounts } from '@/state/booking/types';

const INFANT = 'infant';

export const initialCounts = (): PaxCounts =>
  Object.fromEntries(App.passengerTypeCodes.map(({ key, initialAmount }) => [key, initialAmount]));

export const countTravellers = (pax: PaxCounts) => sumBy(Object.values(pax), (count) => count);

/** The counts without the types of which nobody travels. */
export const travellersOf = (pax: PaxCounts): PaxCounts =>
  Object.fromEntries(
    App.passengerTypeCodes.flatMap(({ key }) => {
      const count = pax[key] ?? 0;
      return count > 0 ? [[key, count]] : [];
    }),
  );

function countAdults(pax: PaxCounts): number {
  const types = App.passengerTypeCodes.filter(({ category }) => category === PassengerCategory.Adult);
  return types.length ? sumBy(types, ({ key }) => pax[key] ?? 0) : (pax.adult ?? 0);
}

function hasSolitaryMinor(pax: PaxCounts): boolean {
  const { enabled, solitaryPassengerTypeCodes = [] } = App.featureUnaccompaniedMinors;
  return (
    enabled &&
    App.passengerTypeCodes.some(
      ({ key, code }) => solitaryPassengerTypeCodes.includes(code) && (pax[key] ?? 0) > 0,
    )
  );
}

/** Whether too many travel. Infants sit on a lap: unless the airline counts them always, they only count when one is added. */
function exceedsMaximum(pax: PaxCounts, raisedType: string): boolean {
  const countsInfants =
    raisedType === INFANT || String(getParam('infantsContributeToMaxPassengers')) === 'true';
  const seated = countTravellers(pax) - (countsInfants ? 0 : (pax[INFANT] ?? 0));
  return seated > App.maxTotalPassengers;
}

/** The counts after a change of one of them; nothing when nobody may travel like that. */
export function changeCount(pax: PaxCounts, type: string, count: number): PaxCounts | undefined {
  if (count < 0) return undefined;
  const changed = { ...pax, [type]: count };
  const adults = countAdults(changed);
  const isRaised = count > (pax[type] ?? 0);

  if (adults === 0 && !hasSolitaryMinor(changed)) return undefined;
  if (type === INFANT && count > adults) return undefined;
  if (isRaised && exceedsMaximum(changed, type)) return undefined;
  return { ...changed, [INFANT]: Math.min(changed[INFANT] ?? 0, adults) };
}
