import { App } from '@/app/core/constants/app';
import { PassengerCategory } from '@/app/core/constants/enums';
import { parseDate } from '@/app/core/dates';
import { getParam } from '@/app/core/facade';
import { filterFlattenAndEmptyData } from '@/app/core/values';
import type { ChosenAncillaries, SeatChoice } from '../service/types';
import type {
  BookingRequest,
  PassengerFormData,
  PaymentTransaction,
  ReservationPassengerRequest,
  SelectedFlight,
  TravelDocument,
} from './types';

const NEW_STATUS = {
  confirmed: true,
  waitlist: false,
  standby: false,
  cancelled: false,
  open: false,
  finalized: false,
  external: false,
};

/** The reservation system needs some date, also where the traveller gave none. */
const NO_DATE = '1970-01-01';

const toWireDate = (date: string | null | undefined) =>
  parseDate(date, App.defaultDateFormat)?.format(App.yearMonthDateFormat);

export const transformServerlessTravelDocumentsRequestData = (documents: readonly TravelDocument[]) =>
  documents.map(({ travelDocumentType, key, timestamp, birthDate, expiryDate, ...information }) => ({
    documentType: { code: travelDocumentType.key, name: travelDocumentType.value },
    documentInformation: {
      ...information,
      birthDate: toWireDate(birthDate) ?? NO_DATE,
      expiryDate: toWireDate(expiryDate) ?? NO_DATE,
    },
    key,
    timestamp,
  }));

/** Some airlines don't ask for it: the title tells. */
function genderOf({ gender, title, key }: PassengerFormData): string {
  if (gender || !getParam('feature_passenger_gender_auto_generated')?.enabled) return gender;
  const category = App.passengerTypeCodes.find((type) => type.key === key)?.category;
  const titles = category === PassengerCategory.Child ? App.childTitles : App.titles;
  return (titles.find(({ value }) => value === title) ?? titles[0])?.gender ?? '';
}

function toTravelInformation(form: PassengerFormData): Record<string, unknown> {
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

const toProfile = (form: PassengerFormData, languageCode: string): Record<string, unknown> => ({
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
  passport: form.passport ? { number: form.passport } : null,
  loyaltyProgram: form.loyaltyNumber ? { number: form.loyaltyNumber } : null,
  preBoard: false,
  status: { active: true, inactive: false, denied: false },
  reference1: form.nationalId ?? '',
  reference2: '',
  gender: genderOf(form),
});

const contactOf = ({ phoneNumber, mobileNumber, email }: PassengerFormData, languageCode: string) => ({
  phoneNumber,
  mobileNumber,
  email,
  language: { code: languageCode },
});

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
    adult: form.key !== 'child' && form.key !== 'infant',
    child: form.key === 'child',
    infant: form.key === 'infant',
  },
  advancePassengerInformation: toTravelInformation(form),
  weight: form.weight ? { amount: form.weight } : undefined,
  passengerServiceRequests: form.passengerServiceRequests,
});

/** Infants have no seat: each travels in the record of its adult, numbered after everybody else. */
function toPassengers(forms: readonly PassengerFormData[], languageCode: string) {
  const seated = forms.filter(({ key }) => key !== 'infant');
  const infants = forms
    .filter(({ key }) => key === 'infant')
    .map((form, position) => ({
      adult: form.followAdult,
      record: toPassenger(form, seated.length + position + 1, languageCode),
    }));
  return seated.map((form, position) => {
    const carried = infants.filter(({ adult }) => adult === form.keyFollow && adult >= 0);
    const passenger = toPassenger(form, position + 1, languageCode);
    return carried.length ? { ...passenger, infants: carried.map(({ record }) => record) } : passenger;
  });
}

export interface BookingToRequest {
  departureFlight?: SelectedFlight | null;
  arrivalFlight?: SelectedFlight | null;
  /** Takes the place of both. */
  multiCityFlights?: readonly SelectedFlight[];
  passengers: readonly PassengerFormData[];
  seats?: Record<string, readonly SeatChoice[]>;
  ancillaries?: ChosenAncillaries;
  paymentTransactions?: PaymentTransaction[] | null;
  insurancePolicies?: { purchaseKey: string }[] | null;
  /** A key of `App.paymentType`. */
  paymentType?: keyof typeof App.paymentType;
  languageCode?: string;
}

/** What prices a booking, and then makes it. */
export function toOrsina(booking: BookingToRequest): BookingRequest {
  const { departureFlight, arrivalFlight, multiCityFlights, paymentType, languageCode = 'en' } = booking;
  const passengers = toPassengers(booking.passengers, languageCode);
  const flights = multiCityFlights?.length ? multiCityFlights : [departureFlight, arrivalFlight];
  const [owner] = booking.passengers;

  return {
    Flag: false,
    PaymentType: paymentType && App.paymentType[paymentType],
    Data: {
      orsinaData: {
        bookingInformation: {
          contactInformation: owner
            ? { name: `${owner.surName}, ${owner.name}`, ...contactOf(owner, languageCode) }
            : { language: { code: languageCode } },
        },
        typePayment: paymentType ?? '',
        passengers,
        journeys: flights.flatMap((flight, position) =>
          flight
            ? [
                {
                  index: position + 1,
                  passengerJourneyDetails: passengers.map(({ index }) => ({
                    passenger: { index },
                    bookingKey: flight.key,
                    reservationStatus: NEW_STATUS,
                  })),
                },
              ]
            : [],
        ),
        SeatSelections: filterFlattenAndEmptyData(booking.seats),
        AncillaryPurchases: filterFlattenAndEmptyData(booking.ancillaries).map((choice) => ({
          ...choice,
          ancillaryItem: { key: choice.ancillaryItem.key },
        })),
        paymentTransactions: booking.paymentTransactions ?? null,
        insurancePolicies: booking.insurancePolicies ?? null,
      },
    },
  };
}
