/*
 * Looks up the airline's extra services and their titles. A flow names, under `services`, the
 * field that marks a definition as offered there; a lookup by key searches just those, while a
 * category is matched by name against the full list.
 */
import type { AncillaryServiceDefinition } from '@/core/airline/parameters';
import { listServiceDefinitions } from '@/core/airline/serviceDefinitions';
import { TYPE_CALL, type TypeCall } from '@/core/constants/enums';
import { flows } from '@/core/constants/flows';
import { toLowerSnakeCase } from '@/core/text';
import { rawTranslate, textOr } from '@/core/texts/translation';

/** The services that a flow offers, in the airline's order. */
export function getAncillaryServicesDefinition(typeCall?: TypeCall | false): AncillaryServiceDefinition[] {
  // A missing type and `false` both fall back to the booking flow.
  const { services } = flows[typeCall || TYPE_CALL.BOOKING];
  return listServiceDefinitions().filter((definition) => definition[services]);
}

/**
 * Gives undefined for a service that exists but isn't offered in this flow.
 */
export const findAncillaryServiceDefinition = (key: string, typeCall?: TypeCall | false) =>
  getAncillaryServicesDefinition(typeCall).find((definition) => definition.key === key);

/** What a kind of extras is called, as offers group them. */
export const categoryTitle = (category: string) =>
  textOr(
    category,
    serviceTitle(listServiceDefinitions().find(({ name }) => name === category) ?? { key: category }),
  );

/**
 * The title defaults to the key, so the bare `{ key }` that `categoryTitle` passes for an unknown
 * category still has one.
 */
export const serviceTitle = ({ key, title = key }: Pick<AncillaryServiceDefinition, 'key' | 'title'>) =>
  rawTranslate(`ancillary_item_card_title_${toLowerSnakeCase(key)}`, textOr(title, key));
