import { expect, test } from 'vitest';
import { checkInWindow } from '../flights/deadlines';
import { addReadyBookings } from '../reservations/readyBookings';
import { createState } from '../state';
import { departureRecords } from './departures';

const hour = 3_600_000;
const monday = Date.UTC(2027, 1, 1);
const moments = Array.from({ length: 21 }, (_, index) => monday + index * 32 * hour);

test.each(moments.map((now) => [new Date(now).toISOString(), now]))(
  '%s: the ready bookings can be checked in',
  (_, now) => {
    const state = createState();
    addReadyBookings(state, now);
    const find = (locator: string) => {
      const reservation = state.reservations.find((one) => one.locator === locator);
      if (!reservation) throw new Error(`There is no ${locator}`);
      const [first] = reservation.fares[0].itinerary;
      return {
        reservation,
        flights: reservation.fares[0].itinerary.length,
        hours: (first.departure - now) / hour,
      };
    };
    for (const locator of [
      'OPEN01',
      'BABY01',
      'LINK01',
      'DOCS01',
      'FULL01',
      'NAME01',
      'PART01',
      'SOON01',
      'MOON01',
    ]) {
      const { hours } = find(locator);
      expect([locator, hours > checkInWindow.closes && hours < checkInWindow.opens, hours]).toEqual([
        locator,
        true,
        hours,
      ]);
    }
    expect(find('WEEK01').hours).toBeGreaterThan(checkInWindow.opens);
    expect(find('LEFT01').hours).toBeLessThan(checkInWindow.closes);
    expect(find('LINK01').flights).toBe(2);
    const needDocuments = ({ reservation }: ReturnType<typeof find>) =>
      departureRecords(reservation)[0]?.passengers.every(
        ({ passengerJourneyDetail }) => passengerJourneyDetail.advancePassengerInformationRequired,
      );
    expect(needDocuments(find('DOCS01'))).toBe(true);
    expect(needDocuments(find('LINK01'))).toBe(false);
  },
);
