import { TYPE_CALL, type TypeCall } from '@/app/core/constants/enums';
import { flows } from '@/app/core/constants/flows';
import { listServiceDefinitions } from '@/app/core/constants/serviceDefinitions';
import type { AncillaryServiceDefinition } from '@/app/core/parameters';

/** The services that a flow offers, in the airline's order. */
export function getAncillaryServicesDefinition(typeCall?: TypeCall | false): AncillaryServiceDefinition[] {
  const { services } = flows[typeCall || TYPE_CALL.BOOKING];
  return listServiceDefinitions().filter((definition) => definition[services]);
}

export const findAncillaryServiceDefinition = (key: string, typeCall?: TypeCall | false) =>
  getAncillaryServicesDefinition(typeCall).find((definition) => definition.key === key);
