import { parseDate } from '@/core/dates';
import type { PreferenceProfile } from '@/core/records/account';
import type { TravelOption } from '@/core/records/flights';
import { canBuy } from '@/state/booking/buyableFares';
import type { DirectionCalendar, SelectedFlight } from '@/state/booking/types';
import { isFilled } from '@/state/emptyRecord';

type Hours = PreferenceProfile['travelOptionsTimeRange'];

const TIME = 'HH:mm';

const isWithin = (time: string, { start, end }: NonNullable<Hours> = {}) => {
  const [earliest, latest, leaves] = [start, end, time].map((text) => parseDate(text, TIME)?.valueOf());
  return Boolean(earliest && latest && leaves && earliest < leaves && leaves < latest);
};

/**
 * Whether a flight back leaves after the one out has landed. Both times are written alike and in the same zone, so they compare
 * as texts.
 */
const leavesAfter = (outbound: TravelOption, back: TravelOption) =>
  (back.flights[0]?.departure.scheduledTime ?? '') > (outbound.flights.at(-1)?.arrival.scheduledTime ?? '');

const firstFare = ({ fareOptions }: TravelOption) => fareOptions.find(canBuy);

interface Wish {
  hours: Hours;
  /** The wished day, "YYYY-MM-DD", which is tried before all others. */
  day?: string;
}

/** The last flight within the hours on the wished day, else on the first one that has any, with its first fare. */
export function findFittingTravelOption(
  calendar: DirectionCalendar | undefined,
  { hours, day: wished }: Wish,
  outbound?: TravelOption,
): SelectedFlight | undefined {
  if (!isFilled(calendar)) return undefined;
  const { keys, data } = calendar;
  for (const day of [...keys.filter((key) => key === wished), ...keys.filter((key) => key !== wished)]) {
    const flight = (data[day] ?? []).findLast(
      (option) =>
        isWithin(option.fromTimeHours, hours) &&
        (!outbound || leavesAfter(outbound, option)) &&
        firstFare(option) !== undefined,
    );
    const fareOption = flight && firstFare(flight);
    if (fareOption) return { key: fareOption.bookingKey, flight, fareOption, indexTab: keys.indexOf(day) };
  }
  return undefined;
}
