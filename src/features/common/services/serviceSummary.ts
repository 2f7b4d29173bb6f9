/*
 * Sums up one service for display: a text for each way and a single amount. The key picks one of
 * three paths: insurance has just an amount, seats are already stored by way, and other services
 * lie in one list that is split here.
 */
import { sumBy } from 'es-toolkit';
import { App } from '@/core/airline/app';
import { getDisplayingChargeAmountPropertyName } from '@/state/booking/prices';
import {
  calcTotalAncillaryChoose,
  calcTotalSeatsChoose,
  filterInfantPass,
  partitionDataService,
} from '@/state/service/choices';
import { getAdditionalFromList, getAdditionSeatFromList } from '@/state/service/choiceTexts';
import type { ServiceState } from '@/state/service/types';
import type { ServicePassenger } from './serviceRow';

type Choices = Pick<ServiceState, 'chooseAncillary' | 'seatsChoose' | 'CardInsurance'>;

/** What is chosen of a service, in words for each way, and what it costs. */
export interface ServiceSummary {
  departure: string;
  arrival: string;
  amount: number;
}

/** Tells what is chosen of a service. A multi-city trip has no way back: all of it counts as the way out. */
export function summarizeService(
  key: string,
  choices: Choices,
  passengers: readonly ServicePassenger[],
): ServiceSummary {
  const travellers = filterInfantPass(passengers);
  // One passenger with the flag makes the whole trip multi-city.
  const isMultiCity = passengers.some((passenger) => passenger.isMultiCityBooking);
  // Seats and other extras are both totalled by this field; insurance reads its own total instead.
  const field = getDisplayingChargeAmountPropertyName();
  const { CardSeat, CardInsurance } = App.keyCardService;

  // Insurance isn't told by way, so both texts stay empty, and without a charge the amount is 0.
  if (key === CardInsurance) {
    return { departure: '', arrival: '', amount: choices.CardInsurance.chargeAmount?.totalAmount ?? 0 };
  }
  if (key === CardSeat) {
    const { departure, return: arrival } = choices.seatsChoose;
    return {
      departure: getAdditionSeatFromList(departure, travellers).join('').trim(),
      arrival: getAdditionSeatFromList(arrival, travellers).join('').trim(),
      amount: sumBy([departure, arrival], (seats) => calcTotalSeatsChoose(seats, field)),
    };
  }
  const chosen = choices.chooseAncillary[key] ?? [];
  // Three extras on a multi-city trip all land in `departure`, with an empty list as `arrival`.
  const [departure, arrival] = isMultiCity ? [chosen, []] : partitionDataService(chosen);
  // The amount comes from the unsplit list, so the split can't change it.
  return {
    departure: getAdditionalFromList(departure, key, { travellers }),
    arrival: getAdditionalFromList(arrival, key, { travellers }),
    amount: calcTotalAncillaryChoose(chosen, field),
  };
}
