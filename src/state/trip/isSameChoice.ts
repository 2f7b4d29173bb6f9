import { isEqual } from 'es-toolkit';
import type { ChosenServices } from './journeys';

type Owned = { passenger: { index: number; key?: string }; journey: { index: number } };

const ownerOf = ({ passenger, journey }: Owned) => [passenger.key || passenger.index, journey.index];

/** One text for each unit, whatever order they were chosen in. */
const describe = ({ extras, seats }: Pick<ChosenServices, 'extras' | 'seats'>) =>
  [
    ...Object.values(extras)
      .flat()
      .map((unit) => {
        const { airport, cityPair, flight } = unit.requirementLocation ?? {};
        const place = [airport?.code, cityPair?.identifier, flight?.flightNumber];
        return [...ownerOf(unit), unit.ancillaryItem.key, ...place].join();
      }),
    ...seats.map((seat) => [...ownerOf(seat), seat.segment?.index, seat.selectionKey].join()),
  ].sort();

/** Whether everybody keeps just what the reservation holds for them. */
export const isSameChoice = ({ extras, seats, heldExtras, heldSeats }: ChosenServices): boolean =>
  isEqual(describe({ extras, seats }), describe({ extras: heldExtras, seats: heldSeats }));
