import { Colors } from '../theme/colors';

export interface SeatLegendEntry {
  key: string;
  /** The seat's gradient. */
  color: readonly string[];
  /** Translation key of the kind of seat. */
  classifySeat: string;
}

const entry = (key: string, classifySeat: string): SeatLegendEntry => ({
  key,
  color: Colors.seat[key] ?? [],
  classifySeat,
});

/** The legends of the seat maps. Start-up refills them in place from the remote parameters. */
export const dataClassifySeat: SeatLegendEntry[] = [
  entry('standard_seat', 'seat_standard'),
  entry('selected_seat', 'seat_selected'),
  entry('has_people', 'there_were_people'),
  entry('unavailable', 'seat_unavailable'),
];
export const dataClassifySeatCheckIn = dataClassifySeat.filter(({ key }) => key !== 'has_people');
