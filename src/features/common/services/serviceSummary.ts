import { sumBy } from 'es-toolkit';
import { App } from '@/core/airline/app';
import { getDisplayingChargeAmountPropertyName } from '@/core/values';
import {
  calcTotalAncillaryChoose,
  calcTotalSeatsChoose,
  partitionDataService,
} from '@/state/service/choices';
import { getAdditionalFromList, getAdditionSeatFromList } from '@/state/service/choiceTexts';
import type { ServiceState } from '@/state/service/types';

type Choices = Pick<ServiceState, 'chooseAncillary' | 'seatsChoose' | 'CardInsurance'>;

/** What is chosen of a service, in words for each way, and what it costs. */
export interface ServiceSummary {
  departure: string;
  arrival: string;
  amount: number;
}

/** A multi-city trip has no way back: all of it counts as the way out. */
export function summarizeService(key: string, choices: Choices, isMultiCity = false): ServiceSummary {
  const field = getDisplayingChargeAmountPropertyName();
  const { CardSeat, CardInsurance } = App.keyCardService;

  if (key === CardInsurance) {
    return { departure: '', arrival: '', amount: choices.CardInsurance.chargeAmount?.totalAmount ?? 0 };
  }
  if (key === CardSeat) {
    const { departure, return: arrival } = choices.seatsChoose;
    return {
      departure: getAdditionSeatFromList(departure).join('').trim(),
      arrival: getAdditionSeatFromList(arrival).join('').trim(),
      amount: sumBy([departure, arrival], (seats) => calcTotalSeatsChoose(seats, field)),
    };
  }
  const chosen = choices.chooseAncillary[key] ?? [];
  const [departure, arrival] = isMultiCity ? [chosen, []] : partitionDataService(chosen);
  return {
    departure: getAdditionalFromList(departure, key),
    arrival: getAdditionalFromList(arrival, key),
    amount: calcTotalAncillaryChoose(chosen, field),
  };
}
