import type { ComponentType } from 'react';
import { App } from '@/app/core/constants/app';
import type { ServiceCardProps } from './serviceCard';

/** `SeatMapModal` only shows seats; `CardBaseAncillary` serves every service without a card of its own. */
export type ServiceCardName =
  'CardSeat' | 'CardInsurance' | 'CardDish' | 'CardBaseAncillary' | 'SeatMapModal';

type ServiceCards = Partial<Record<ServiceCardName, ComponentType<ServiceCardProps>>>;

const cards: ServiceCards = {};

/** Each kind of service brings its cards; they load when they are first shown. */
export const registerServiceCards = (added: ServiceCards): void => void Object.assign(cards, added);

function cardNameOf(key: string): ServiceCardName {
  const { CardSeat, CardInsurance, Meal } = App.keyCardService;
  if (key === CardSeat) return 'CardSeat';
  if (key === CardInsurance) return 'CardInsurance';
  return key === Meal ? 'CardDish' : 'CardBaseAncillary';
}

export const findServiceCard = (key: string, isSeatMapModal?: boolean) =>
  cards[isSeatMapModal ? 'SeatMapModal' : cardNameOf(key)];
