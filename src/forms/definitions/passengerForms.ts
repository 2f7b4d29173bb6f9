/*
 * Builds the forms for each passenger type, once for booking and once for check-in. Small blocks
 * for names, birthday, address, contact and documents are put together here: an object is one row,
 * and a spread list adds several. Where settings are spread together the later ones win, so their
 * order matters. Several blocks are the same object in more than one form, so a change to one
 * reaches all its users, and none should be altered in place.
 */
import { omit } from 'es-toolkit';
import { AdvancedFormValidationProcessor } from '@/core/constants/enums';
import { InputType } from '@/core/constants/inputType';
import type { CalendarRestrictions, FormDefinition, FormFieldDefinition } from '@/core/records/form';
import {
  addressText,
  bornAs,
  fieldMaker,
  heading,
  inCapitals,
  nameText,
  newNameText,
  patterns,
  phoneText,
} from './fields';
import { travelDocuments } from './travelDocumentForm';

const field = fieldMaker('line');
const { Text, Phone, Title, Gender, DateOfBirth, Country, Province, FlyWith, TextValidationApi } = InputType;

/**
 * The field stays in the definition with its other rules, but activeRows leaves it out.
 */
const off = { enabled: false } satisfies FormFieldDefinition;
/**
 * Has to be spread after settings that say required, and before those that should win over it.
 */
const optional = { required: false } satisfies FormFieldDefinition;
/** A child is reached by the adult who travels first, if there is one. */
const ofFirst = { required: false, requiredIfPrimaryPassenger: true } satisfies FormFieldDefinition;
/**
 * Gives a whole toolTip to be spread into a field's settings, so a later hint replaces an earlier
 * one, position included.
 */
const hint = (text: string, position: 'top' | 'bottom' = 'bottom') => ({ toolTip: { text, position } });
/** For the fields that name an adult: infants choose among the adults by name. */
const namesAnAdult = { triggerFollowAdultUpdate: true } satisfies FormFieldDefinition;

/**
 * One row of three fields. The middle name is made optional after the shared text settings, so it
 * stays optional whatever they say. The keys are also read by the request of loyaltyNumber and
 * must match it.
 */
const namesAs = (text: FormFieldDefinition) => ({
  name: field(Text, 'first_name', text),
  middleName: field(Text, 'middle_name', { ...text, ...optional }),
  surName: field(Text, 'surname', text),
});

/**
 * Copies each field instead of changing it, so the plain names that children and infants use stay
 * without tooltips.
 */
const withHints = ({ name, middleName, surName }: ReturnType<typeof namesAs>) => ({
  name: { ...name, ...hint('tooltip_firstName') },
  middleName: { ...middleName, ...hint('tooltip_middleName') },
  surName: { ...surName, ...hint('tooltip_lastName') },
});

const names = namesAs(newNameText);
const namesWithHints = withHints(names);

/**
 * The middle name doesn't trigger an update of the infants' choice; the first name, the surname
 * and the title do.
 */
const adultNames = {
  name: { ...namesWithHints.name, ...namesAnAdult },
  middleName: namesWithHints.middleName,
  surName: { ...namesWithHints.surName, ...namesAnAdult },
};

/**
 * The limits of neighbouring types meet without overlapping: somebody born exactly 12 years before
 * the reference day is an adult, and somebody born one day later is a child.
 */
const birthday = (calendarRestrictions: CalendarRestrictions) => ({
  birthday: field(DateOfBirth, 'date_of_birth', { calendarRestrictions }),
});

/**
 * Off for booking only; the check-in form makes its own gender field, which is shown.
 */
const gender = { gender: field(Gender, 'gender', off) };
const nationality = { nationality: field(Country, 'nationality') };
const passportNumber = {
  passportNumber: field(Text, 'passport', {
    ...inCapitals,
    ...off,
    ...optional,
    validationRegex: patterns.alphanumeric,
  }),
};

/**
 * The maker always sets label and labelPosition, if only to empty texts, so omit is needed to
 * leave them out altogether. The number must begin with a letter and have 6 to 20 characters. The
 * request puts it into the path, so "AB1234" asks for /api/loyaltyIds/AB1234, and sends the
 * passenger's names along as query parameters.
 */
const loyaltyNumber = {
  loyaltyNumber: omit(
    field(TextValidationApi, 'loyalty_number', {
      ...optional,
      validationRegex: patterns.loyaltyNumber,
      minLength: 6,
      maxLength: 20,
      enabledIfPrimaryPassenger: false,
      requiredIfPrimaryPassenger: false,
      bold: false,
      size: 'normal',
      paddingTop: 16,
      paddingBottom: 0,
      validationRequest: {
        url: '/api/loyaltyIds/{{loyaltyId}}',
        method: 'get',
        pathParams: [{ key: 'loyaltyId', valueFromDataKey: 'loyaltyNumber' }],
        queryParams: [
          { key: 'firstName', valueFromDataKey: 'name' },
          { key: 'middleName', valueFromDataKey: 'middleName' },
          { key: 'lastName', valueFromDataKey: 'surName' },
        ],
        body: { payload: {}, valuesFromDataKeys: [] },
      },
    }),
    ['label', 'labelPosition'],
  ),
};

/** Some aircraft are small enough to be balanced by the weight of everybody on board. */
const weight = (regex: string, tooltip: string) => ({
  weight: field('number', 'weight', {
    ...inCapitals,
    ...off,
    validationRegex: regex,
    ...hint(tooltip),
    advancedValidation: {
      processor: AdvancedFormValidationProcessor.AircraftModel,
      lookupParameterKey: 'configs_aircraft_models_weight_required',
      validation: {
        passed: { required: true, regex, customDataKey: '' },
        notPassed: { required: false, regex, customDataKey: '' },
      },
    },
  }),
});

/**
 * Shared by both adult forms. The child's form calls weight itself, with a pattern that starts at
 * 3 kg instead of 35.
 */
const adultWeight = weight(patterns.adultWeight, 'tooltip_weight');

/**
 * Still required once it is switched on, unlike the passport number, which is optional as well as
 * off.
 */
const nationalId = {
  nationalId: field(Text, 'national_id', {
    ...inCapitals,
    ...off,
    validationRegex: patterns.alphanumeric,
    ...hint('tooltip_national_id'),
  }),
};

/**
 * All these fields are off, so the block shows nothing until some are enabled; the city depends on
 * the country and needs it switched on too. The hint goes to both address lines, and leaving it
 * out adds no setting.
 */
const homeAddress = (addressHint?: FormFieldDefinition): FormDefinition => [
  {
    country: field(Country, 'nation', off),
    city: field(Province, 'province_city', { ...off, countryDataKey: 'country' }),
  },
  { cityAddress: field(Text, 'city', { ...off, validationRegex: patterns.notBlank }) },
  { address: field(Text, 'address', { ...addressText, ...off, ...addressHint }) },
  { address2: field(Text, 'address_2', { ...addressText, ...off, ...optional, ...addressHint }) },
  { postalCode: field(Text, 'postal_code', { ...off, validationRegex: patterns.notBlank }) },
];

/**
 * What a form passes in is spread last and wins. For adults, required: true undoes the optional
 * mobile number, which nevertheless stays off. For children, ofFirst makes email and phone number
 * required only when the child is the first passenger. The emergency contact takes no such
 * settings.
 */
const contact = (own: {
  email?: FormFieldDefinition;
  phoneNumber?: FormFieldDefinition;
  mobileNumber?: FormFieldDefinition;
}): FormDefinition => [
  { contactInformation: heading('contact_info') },
  { email: field(Text, 'email', { validationRegex: patterns.email, ...own.email }) },
  {
    phoneNumber: field(Phone, 'phone_number', {
      ...phoneText('phoneNumberCode'),
      ...hint('tooltip_mobileNumber', 'top'),
      ...own.phoneNumber,
    }),
  },
  {
    mobileNumber: field(Phone, 'mobile_number', {
      ...phoneText('mobileNumberCode'),
      ...off,
      ...optional,
      ...hint('tooltip_mobileNumber', 'top'),
      ...own.mobileNumber,
    }),
  },
  {
    'businessContactInformation.phoneNumber': field(Phone, 'contact_emergency', {
      ...phoneText('phoneNumberCode'),
      ...off,
      ...optional,
    }),
  },
];

/**
 * The nested documents get the same birth date limits as the passenger. Booking passes enabled:
 * false here, where check-in passes true.
 */
const documents = (birthDates: CalendarRestrictions) => ({
  documents: travelDocuments(birthDates, { enabled: false, nationality: 'nation' }),
});

const adultTitle = { title: field(Title, 'title', namesAnAdult) };
/**
 * Shared by all forms but the booking form primaryAdult, whose own heading has no padding above
 * it.
 */
const passengerHeading = { passengerInformation: heading('info_passenger') };

/** The forms of passengers who book, by passenger type. */
export const bookingPassengerInformation: Record<string, FormDefinition> = {
  // This form is nobody's unless an airline has a type of this name: the first passenger has the form of their own type.
  primaryAdult: [
    { passengerInformation: heading('info_passenger', { paddingTop: 0 }) },
    adultTitle,
    adultNames,
    birthday(bornAs.adult),
    gender,
    nationality,
    ...homeAddress(hint('tooltip_address1')),
    passportNumber,
    adultWeight,
    nationalId,
    ...contact({}),
    { travelDocuments: heading('travel_documents', off) },
    documents(bornAs.adult),
  ],
  adult: [
    passengerHeading,
    adultTitle,
    adultNames,
    birthday(bornAs.adult),
    gender,
    ...homeAddress(),
    passportNumber,
    nationality,
    loyaltyNumber,
    adultWeight,
    nationalId,
    ...contact({ mobileNumber: { required: true } }),
    documents(bornAs.adult),
  ],
  child: [
    passengerHeading,
    { title: field(Title, 'title') },
    names,
    birthday(bornAs.child),
    gender,
    passportNumber,
    nationality,
    loyaltyNumber,
    {
      reference1: field(Text, 'id_card', {
        ...inCapitals,
        ...off,
        ...optional,
        validationRegex: patterns.alphanumeric,
      }),
    },
    weight(patterns.childWeight, 'tooltip_weight_child'),
    nationalId,
    ...contact({ email: ofFirst, phoneNumber: ofFirst }),
    documents(bornAs.child),
  ],
  infant: [
    passengerHeading,
    { followAdult: field(FlyWith, 'fly_with') },
    names,
    birthday(bornAs.infant),
    gender,
    nationality,
    loyaltyNumber,
    documents(bornAs.infant),
  ],
};

/**
 * The types differ only in their birth dates. Names use the looser pattern here, since these
 * passengers are already booked and even a surname of "-" must pass. The nationality is kept under
 * nationCountry, not under nationality as in booking.
 */
const advanceInformation = (birthDates: CalendarRestrictions): FormDefinition => [
  passengerHeading,
  { title: field(Title, 'title') },
  withHints(namesAs(nameText)),
  birthday(birthDates),
  { gender: field(Gender, 'gender') },
  {
    knownPassengerNumber: field(Text, 'known_passenger_number', {
      ...inCapitals,
      ...optional,
      validationRegex: patterns.notBlank,
    }),
  },
  { nationCountry: field(Country, 'nationality') },
  { residentCountry: field(Country, 'residentCountry', optional) },
  { documents: travelDocuments(birthDates, { enabled: true, nationality: 'nationality' }) },
];

/** What some countries want to know before a traveller boards. */
export const checkInAdvancePassengerInformation: Record<string, FormDefinition> = {
  primaryAdult: advanceInformation(bornAs.adult),
  adult: advanceInformation(bornAs.adult),
  child: advanceInformation(bornAs.child),
  infant: advanceInformation(bornAs.infant),
};
