import { dataClassifySeat, dataClassifySeatCheckIn, type SeatLegendEntry } from '@/core/airline/seatLegends';
import { getNamedParam, getParam } from '@/core/facade';
import { record, texts, words } from '@/core/shapes';
import { Colors } from '@/core/theme/colors';

function refill(legend: SeatLegendEntry[], entries: SeatLegendEntry[]): void {
  legend.splice(0, legend.length, ...entries);
}

const seatKind = record({ color: texts, legendName: words });

/** The legend from the older form of the parameters: a list of kinds, each with a parameter of its own. */
function legendOf(kinds: string[]): SeatLegendEntry[] {
  return kinds.flatMap((key) => {
    const kind = getNamedParam(key, seatKind);
    if (!kind) return [];
    const { color, legendName } = kind;
    Colors.seat[key] = color;
    return [{ key, color, classifySeat: legendName }];
  });
}

/** Seat colours and the legends of the seat maps. */
export function applySeatLegends(): void {
  const definitions = getParam('configs_seat_definitions');
  if (definitions?.length) {
    const entryOf = ({ key, colors, legendName }: (typeof definitions)[number]) => ({
      key,
      color: colors,
      classifySeat: legendName,
    });
    for (const { key, colors } of definitions) Colors.seat[key] = colors;
    refill(dataClassifySeat, definitions.filter((seat) => seat.displayedInSeatLegends).map(entryOf));
    refill(
      dataClassifySeatCheckIn,
      definitions.filter((seat) => seat.displayedInOciSeatLegends).map(entryOf),
    );
    return;
  }
  const booking = getParam('seats_selection_definition');
  const checkIn = getParam('seats_checkin_selection_definition');
  if (booking) refill(dataClassifySeat, legendOf(booking));
  if (checkIn) refill(dataClassifySeatCheckIn, legendOf(checkIn));
}
