import type { ComponentType } from 'react';
import { App } from '@/core/airline/app';
import { findCardComponent } from '@/frame/registry';
import type { CheckInSeatCardProps, ServiceCardProps } from './serviceCard';

/**
 * The cards that open for a service. `CardBaseAncillary` serves every service without a card of its own; `SeatMapModal` only
 * shows seats.
 */
type CardOfService = 'CardSeat' | 'CardInsurance' | 'CardDish' | 'CardBaseAncillary' | 'SeatMapModal';

/** The cards that no service opens by itself; a screen that wants one asks for it by name. */
type CardByName = 'CardShuttleBus' | 'CardCheckIn';

/** The cards by name. Each kind of service registers its own. */
export type ServiceCards = Partial<Record<CardOfService | CardByName, ComponentType<ServiceCardProps>>> & {
  CardSeatCheckIn?: ComponentType<CheckInSeatCardProps>;
};

export const getServiceCard = <Name extends keyof ServiceCards>(name: Name) =>
  findCardComponent(name) as ServiceCards[Name];

function cardNameOf(key: string): CardOfService {
  const { CardSeat, CardInsurance, Meal } = App.keyCardService;
  if (key === CardSeat) return 'CardSeat';
  if (key === CardInsurance) return 'CardInsurance';
  return key === Meal ? 'CardDish' : 'CardBaseAncillary';
}

export const findServiceCard = (key: string, isSeatMapModal?: boolean) =>
  getServiceCard(isSeatMapModal ? 'SeatMapModal' : cardNameOf(key));
