import type { ComponentType } from 'react';
import { App } from '@/app/core/constants/app';
import type { CheckInSeatCardProps, ServiceCardProps } from './serviceCard';

/** `CardBaseAncillary` serves every service without a card of its own; `SeatMapModal` only shows seats. */
type CardOfService = 'CardSeat' | 'CardInsurance' | 'CardDish' | 'CardBaseAncillary' | 'SeatMapModal';

/** No service opens these by itself; a screen that wants one asks for it by name. */
type CardByName = 'CardShuttleBus' | 'CardCheckIn';

type ServiceCards = Partial<Record<CardOfService | CardByName, ComponentType<ServiceCardProps>>> & {
  CardSeatCheckIn?: ComponentType<CheckInSeatCardProps>;
};

const cards: ServiceCards = {};

/** Each kind of service brings its cards; they load when they are first shown. */
export const registerServiceCards = (added: ServiceCards): void => void Object.assign(cards, added);

export const getServiceCard = <Name extends keyof ServiceCards>(name: Name): ServiceCards[Name] =>
  cards[name];

function cardNameOf(key: string): CardOfService {
  const { CardSeat, CardInsurance, Meal } = App.keyCardService;
  if (key === CardSeat) return 'CardSeat';
  if (key === CardInsurance) return 'CardInsurance';
  return key === Meal ? 'CardDish' : 'CardBaseAncillary';
}

export const findServiceCard = (key: string, isSeatMapModal?: boolean) =>
  getServiceCard(isSeatMapModal ? 'SeatMapModal' : cardNameOf(key));
