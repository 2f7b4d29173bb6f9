import { groupBy } from 'es-toolkit';
import { App } from '@/core/airline/app';
import type { TravelOption } from '@/core/records/flights';
import { translate } from '@/core/texts/translation';

export interface Section {
  /** The title, which only flights through other airports than those asked for have. */
  title?: string;
  data: TravelOption[];
}

const groupsByRoute = () => {
  const { enabled, orderModes = [] } = App.configsTravelOptionsOrder;
  return enabled && orderModes.find((mode) => mode.enabled)?.modeName === 'originalCityPair';
};

/** The flights between the airports asked for, then those from or to an airport close by, below a title. */
export function toSections(options: readonly TravelOption[]): Section[] {
  if (!groupsByRoute()) return [{ data: [...options] }];
  const asked = options[0]?.originalCityPair?.identifier;
  const byRoute = groupBy(options, ({ cityPair }) => cityPair.identifier);
  return Object.entries(byRoute).map(([route, data]) => ({
    data,
    title: !asked || route === asked ? undefined : translate('alternative_airports'),
  }));
}
