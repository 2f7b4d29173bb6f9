import { useState } from 'react';
import type { BoardingPassTicket } from '@/app/core/records/boardingPasses';
import type { ModuleProps } from '@/app/pages/moduleProps';

import { useAppSelector } from '@/state/hooks';
import { PassCarousel } from './PassCarousel';
import { inTurn } from './passTurns';

const isSamePass = (one: BoardingPassTicket, other: BoardingPassTicket) =>
  one.passengerKey === other.passengerKey && one.departureKey === other.departureKey;

/** The boarding passes of those who have just been checked in. */
export function ListTicketCheckIn({ route }: Pick<ModuleProps, 'route'>) {
  const { tickets, ticketsUser, searchedBoardingPasses } = useAppSelector(({ checkIn }) => checkIn);
  const [passengers] = useState<readonly { passengerKey: string }[]>(route?.params?.passengers ?? []);
  if (!tickets.length) return null;
  const isWanted = ({ key }: { key: string }) => passengers.some(({ passengerKey }) => passengerKey === key);
  const read = [...searchedBoardingPasses, ...ticketsUser];
  const asNow = (pass: BoardingPassTicket) => read.find((other) => isSamePass(other, pass)) ?? pass;
  return <PassCarousel tickets={inTurn(tickets.filter(isWanted).map(asNow))} />;
}
