/** The kinds of fields that a form definition can name. */
export const InputType = {
  Text: 'text',
  Phone: 'phone',
  Title: 'title',
  Gender: 'gender',
  TravelDocumentType: 'travelDocumentType',
  DateOfBirth: 'dob',
  Country: 'country',
  Province: 'province',
  TravelDocuments: 'travelDocument',
  NationCountry: 'nationCountry',
  Airport: 'airport',
  FlyWith: 'flyWith',
  Label: 'label',
  ServiceRequest: 'serviceRequestsPicker',
  Apis: 'apis',
  TextValidationApi: 'textValidationApi',
} as const;
/**
 * Built from the table's values, so a field's kind is 'dob' and not 'DateOfBirth', and a new entry
 * above widens the type by itself.
 */
export type InputType = (typeof InputType)[keyof typeof InputType];
