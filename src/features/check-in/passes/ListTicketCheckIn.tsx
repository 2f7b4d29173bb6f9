import { useState } from 'react';
import type { ModuleProps } from '@/app/pages/moduleProps';
import { useAppSelector } from '@/state/hooks';
import { PassCarousel } from './PassCarousel';

/** The boarding passes of those who have just been checked in. */
export function ListTicketCheckIn({ route }: Pick<ModuleProps, 'route'>) {
  const tickets = useAppSelector(({ checkIn }) => checkIn.tickets);
  const [passengers] = useState<readonly { passengerKey: string }[]>(route?.params?.passengers ?? []);
  if (!tickets.length) return null;
  const isWanted = ({ key }: { key: string }) => passengers.some(({ passengerKey }) => passengerKey === key);
  return <PassCarousel tickets={tickets.filter(isWanted)} />;
}
