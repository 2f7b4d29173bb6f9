import { listServiceDefinitions } from '@/app/core/constants/serviceDefinitions';
import type { AncillaryServiceDefinition } from '@/app/core/parameters';

type Flag = 'enabledInBooking' | 'enabledInMMB' | 'enabledInOCI';

/** Every other flow counts as a new booking. */
const flagOfFlow: Record<string, Flag | undefined> = {
  CheckInMoreAncillary: 'enabledInOCI',
  MyBooking: 'enabledInMMB',
  MoreAncillary: 'enabledInMMB',
  MultiCityMyBooking: 'enabledInMMB',
};

/** The services that a flow offers, in the airline's order. */
export function getAncillaryServicesDefinition(typeCall?: string | false): AncillaryServiceDefinition[] {
  const flag = flagOfFlow[typeCall || ''] ?? 'enabledInBooking';
  return listServiceDefinitions().filter((definition) => definition[flag]);
}

export const findAncillaryServiceDefinition = (key: string, typeCall?: string | false) =>
  getAncillaryServicesDefinition(typeCall).find((definition) => definition.key === key);
