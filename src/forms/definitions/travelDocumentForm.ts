/*
 * Describes the travel document section of a form as data: an ordered list of rows with one field
 * each, wrapped in a field definition that offers these rows for a passport and for a visa. The
 * caller supplies what may differ between forms: the limits of the birth date, whether the section
 * is enabled, and the text key that the nationality field takes where the others have a fixed one.
 */
import { InputType } from '@/core/constants/inputType';
import type { CalendarRestrictions, FormDefinition, FormFieldDefinition } from '@/core/records/form';
import { fieldMaker, fromTheDayOn, inCapitals, nameText, patterns } from './fields';

const field = fieldMaker('line');
const { Text, DateOfBirth, NationCountry, TravelDocumentType, TravelDocuments } = InputType;

/**
 * The expiry date has the same input type as the birth date. Its own restrictions and error
 * message set it apart; DateField falls back to 'validation_dob_invalid' when a definition brings
 * no message.
 */
const travelDocument = (birthDates: CalendarRestrictions, nationality: string): FormDefinition => [
  { travelDocumentType: field(TravelDocumentType, 'travel_document_types') },
  {
    firstName: field(Text, 'first_name', {
      ...nameText,
      toolTip: { text: 'tooltip_firstName', position: 'bottom' },
    }),
  },
  {
    lastName: field(Text, 'surname', {
      ...nameText,
      toolTip: { text: 'tooltip_lastName', position: 'bottom' },
    }),
  },
  { birthDate: field(DateOfBirth, 'date_of_birth', { calendarRestrictions: birthDates }) },
  { nationCountry: field(NationCountry, nationality, { labelPosition: 'top' }) },
  {
    number: field(Text, 'travel_document_number', { ...inCapitals, validationRegex: patterns.alphanumeric }),
  },
  {
    expiryDate: field(DateOfBirth, 'travel_document_expiry_date', {
      calendarRestrictions: fromTheDayOn,
      errorMessage: 'validation_document_expiry_date_invalid',
    }),
  },
  { issuingCountry: field(NationCountry, 'travel_document_issuing_country') },
  {
    issuingCity: field(Text, 'travel_document_issuing_city', {
      validationRegex: patterns.name,
      toolTip: { text: 'tooltip_travelDocumentIssuingCity', position: 'top' },
    }),
  },
];

export function travelDocuments(
  birthDates: CalendarRestrictions,
  { enabled, nationality }: { enabled: boolean; nationality: string },
): FormFieldDefinition {
  // Built once and held by both entries of documentType: a row changed in place for Passport would
  // change for Visa too. If the two must differ, each needs its own call.
  const document = travelDocument(birthDates, nationality);
  return {
    enabled,
    label: 'travel_documents',
    labelPosition: '',
    placeholder: 'travel_documents',
    required: true,
    validationBorderStyle: 'line',
    inputType: TravelDocuments,
    documentType: { Passport: document, Visa: document },
  };
}
