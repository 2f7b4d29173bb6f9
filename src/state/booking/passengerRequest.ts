/*
 * Turns the passenger forms of a booking into the nested records of a reservation request.
 * `toPassengers` splits the forms into infants and seated travellers, numbers them and finds a lap
 * for each infant, then has `toPassenger` build the records. Each form goes through `asChosen`
 * first, so the functions that fill the profile and the travel information see undefined instead
 * of empty choices. Passenger types and titles are read from `App` when a request is made.
 */
import { partition } from 'es-toolkit';
import { App } from '@/core/airline/app';
import { PassengerCategory } from '@/core/constants/enums';
import { getParam } from '@/core/facade';
import { anyNumber } from '@/core/shapes';
import { isInfant } from '../isInfant';
import { NO_DATE, toWireDate, transformServerlessTravelDocumentsRequestData } from './travelDocuments';
import type { PassengerFormData, ReservationPassengerRequest, ReservationProfileRequest } from './types';

/**
 * All records refer to this one object, so changing it in place would change the status of each of
 * them.
 */
export const NEW_STATUS = {
  confirmed: true,
  waitlist: false,
  standby: false,
  cancelled: false,
  open: false,
  finalized: false,
  external: false,
};

/** A passenger's gender. Some airlines don't ask for it: the title tells. */
function genderOf({ gender, title, key }: PassengerFormData): string {
  // A gender that was given wins. With the feature off, the form's value goes out as it is, even
  // when it is empty.
  if (gender || !getParam('feature_passenger_gender_auto_generated')?.enabled) return gender;
  const category = App.passengerTypeCodes.find((type) => type.key === key)?.category;
  const titles = category === PassengerCategory.Child ? App.childTitles : App.titles;
  // A title that isn't in the list takes the gender of the first title; an empty list gives the
  // empty text.
  return (titles.find(({ value }) => value === title) ?? titles[0])?.gender ?? '';
}

function toTravelInformation(form: PassengerFormData): Record<string, unknown> {
  // What the nested travel information holds goes before the flat fields of the form. As `??`
  // decides, an empty text in it still counts as given.
  const given = form.advancePassengerInformation;
  return {
    knownPassengerNumber: given?.knownPassengerNumber ?? form.knownPassengerNumber,
    redressNumber: given?.redressNumber ?? form.redressNumber,
    firstName: form.name,
    middleName: form.middleName,
    lastName: form.surName,
    birthDate: toWireDate(form.birthday) ?? NO_DATE,
    title: form.title,
    gender: genderOf(form),
    documents: transformServerlessTravelDocumentsRequestData(given?.documents ?? form.documents),
    nationCountry: given?.nationCountry ?? form.nationality,
    residentCountry: given?.residentCountry ?? form.residentCountry,
    destinationAddress: given?.destinationAddress ?? form.destinationAddress,
  };
}

export const contactOf = ({ phoneNumber, mobileNumber, email }: PassengerFormData, languageCode: string) => ({
  phoneNumber,
  mobileNumber,
  email,
  language: { code: languageCode },
});

const passportOf = ({ passportNumber, passport }: PassengerFormData) => passportNumber || passport;

/**
 * The spread has to stay first: the fields after it replace form fields of the same name, such as
 * `passport` and `gender`, and the rest of the form goes along unchanged.
 */
const toProfile = (form: PassengerFormData, languageCode: string): ReservationProfileRequest => ({
  ...form,
  firstName: form.name,
  lastName: form.surName,
  birthDate: toWireDate(form.birthday) ?? '',
  address: {
    address1: form.address,
    address2: form.address2,
    location: { country: form.country, province: form.city },
    city: form.cityAddress,
    postalCode: form.postalCode,
  },
  nationCountry: form.nationality,
  personalContactInformation: contactOf(form, languageCode),
  destinationContactInformation: null,
  passport: passportOf(form) ? { number: passportOf(form) } : null,
  loyaltyProgram: form.loyaltyNumber ? { number: form.loyaltyNumber } : null,
  preBoard: false,
  status: { active: true, inactive: false, denied: false },
  reference1: form.nationalId || form.reference1 || '',
  reference2: '',
  gender: genderOf(form),
});

/** A form's values for a request: forms have the empty text for what nobody has chosen, and a weight as it was typed. */
export const asChosen = <Form extends Partial<PassengerFormData>>(form: Form): Form => ({
  ...form,
  country: form.country || undefined,
  city: form.city || undefined,
  nationality: form.nationality || undefined,
  residentCountry: form.residentCountry || undefined,
  weight: anyNumber(form.weight),
  passengerServiceRequests: form.passengerServiceRequests || undefined,
});

/**
 * Whoever is neither a child by key nor an infant gets the adult fare, so any other type of
 * passenger counts as an adult here.
 */
const toPassenger = (
  form: PassengerFormData,
  index: number,
  languageCode: string,
): ReservationPassengerRequest => ({
  index,
  reservationProfile: toProfile(form, languageCode),
  passengerTypeCode: { code: App.passengerTypeCodes.find(({ key }) => key === form.key)?.code ?? '' },
  reservationStatus: NEW_STATUS,
  fareApplicability: {
    adult: form.key !== 'child' && !isInfant(form),
    child: form.key === 'child',
    infant: isInfant(form),
  },
  advancePassengerInformation: toTravelInformation(form),
  weight: form.weight ? { amount: form.weight } : undefined,
  passengerServiceRequests: form.passengerServiceRequests,
});

/**
 * The adult on whose lap each infant travels: the one that it names or, where that one is unknown or taken,
 * the first who has none yet. Nobody is left behind.
 */
function findLaps(infants: readonly PassengerFormData[], seated: readonly PassengerFormData[]) {
  const adults = seated.filter(({ category }) => category === PassengerCategory.Adult);
  // A Set keeps the order of insertion, so the first free adult is the first one in the order of
  // the forms.
  const free = new Set(adults);
  const laps = new Map<PassengerFormData, PassengerFormData>();
  const sit = (infant: PassengerFormData, adult: PassengerFormData | undefined) => {
    if (!adult) return;
    laps.set(infant, adult);
    free.delete(adult);
  };
  // Named adults are given out to all infants before anybody gets a substitute. With adults 0 and
  // 1 and infants that name 5 and 0, the second infant gets adult 0 and then the first gets adult
  // 1; in a single pass the first would have taken adult 0.
  for (const infant of infants) {
    sit(
      infant,
      [...free].find(({ keyFollow }) => keyFollow === infant.followAdult),
    );
  }
  for (const infant of infants) {
    // With more infants than adults, the rest share the first adult. Without any adult, the first
    // seated passenger takes them.
    if (!laps.has(infant)) sit(infant, [...free][0] ?? adults[0] ?? seated[0]);
  }
  return laps;
}

/** The passengers of a request. Infants have no place of their own: each stands in its adult's record, numbered after all others. */
export function toPassengers(
  forms: readonly PassengerFormData[],
  languageCode: string,
): ReservationPassengerRequest[] {
  const [infants, seated] = partition(forms, isInfant);
  const order = [...seated, ...infants];
  // The number is looked up with the original form, as `asChosen` returns a copy that `indexOf`
  // wouldn't find. For an adult, an infant and a child the numbers are 1, 3 and 2.
  const toRecord = (form: PassengerFormData) =>
    toPassenger(asChosen(form), order.indexOf(form) + 1, languageCode);

  const laps = findLaps(infants, seated);
  return seated.map((form) => {
    const carried = infants.filter((infant) => laps.get(infant) === form);
    return { ...toRecord(form), infants: carried.length ? carried.map(toRecord) : undefined };
  });
}
