import { FlightLegCard, type ShownLeg } from './FlightLegCard';

interface Props {
  data: readonly ShownLeg[];
  ticket?: { key: string };
  showClass?: boolean;
}

/** The flights of one journey, with the waits between them. */
export const FlightLegList = ({ data, ...fare }: Props) =>
  data.map((leg, index) => (
    <FlightLegCard key={leg.dateTimeDeparture} item={leg} index={index} dataRoot={data} {...fare} />
  ));
