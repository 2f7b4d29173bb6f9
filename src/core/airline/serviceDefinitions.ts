import type { AncillaryServiceDefinition } from './parameters';

let definitions: readonly AncillaryServiceDefinition[] = [];

export function setAncillaryServicesDefinition(list: readonly AncillaryServiceDefinition[]): void {
  definitions = list;
}

/** Every service that the airline sells somewhere, in its order. */
export const listServiceDefinitions = () => definitions;
