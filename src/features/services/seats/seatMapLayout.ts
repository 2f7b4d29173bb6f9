import { App } from '@/core/airline/app';
import { percentOfWidth } from '@/core/theme/screen';
import { isFilled } from '@/state/emptyRecord';

type Layout = typeof App.configsSeatMapLayout;

/** The airline's settings for seat maps; one that it leaves out is absent. */
export const seatMapLayout = (): Partial<Layout> => App.configsSeatMapLayout ?? {};

/** Whether rows show their numbers, also where the airline has set nothing at all. */
export const showsRowNumbers = (layout: Partial<Layout>): boolean =>
  !isFilled(layout) || layout.showSeatRowNumber === true;

const SMALL_MARGIN = 4;

/** The margins of a map, whose sides are set in percent of the screen's width. */
export function marginsOf(percentages: Partial<Layout['seatMapMarginPercentage']> | undefined) {
  const {
    top = 0,
    right = 0,
    bottom = 0,
    left = 0,
  } = percentages ?? {
    left: SMALL_MARGIN,
    right: SMALL_MARGIN,
  };
  return {
    top: percentOfWidth(top),
    right: percentOfWidth(right),
    bottom: percentOfWidth(bottom),
    left: percentOfWidth(left),
  };
}
