/*
 * Describes an emergency contact once, as a reader, and derives the static type from it, so both
 * change together.
 */
import { givenId, type Read, record, words } from '../shapes';

export const emergencyContact = record({
  emergencyContactId: givenId,
  contactFirstName: words,
  contactLastName: words,
  emergencyPhoneNumber: words,
  emergencyPhoneNumberCode: words,
  relationship: words,
});
export type EmergencyContactRecord = Read<typeof emergencyContact>;
