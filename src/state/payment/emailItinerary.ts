import { App } from '@/core/airline/app';
import { EmailItineraryBehavior } from '@/core/constants/enums';
import { getTwoLetterLanguageCode } from '@/core/text';
import { getReservationOwnerPassengerEmail } from '../myBooking/allowance';

type Travellers = NonNullable<Parameters<typeof getReservationOwnerPassengerEmail>[0]['passengers']>;

interface Addressee {
  /** In any form; the e-mail takes the language alone. */
  language: string | undefined;
  passengers: Travellers;
  /** Only those who say that they don't want it get none. */
  isWanted?: boolean;
}

const behaviorOf = ({ isWanted = true }: Addressee) =>
  isWanted ? EmailItineraryBehavior.AlwaysSend : EmailItineraryBehavior.NeverSend;

function addressesOf(passengers: Travellers): string[] | undefined {
  const email = getReservationOwnerPassengerEmail({ passengers });
  return email ? [email] : undefined;
}

/** Whether only the booking's owner gets the e-mail. Without an address the platform writes to everybody it knows. */
const onlyOwner = () => App.configsEmailItineraryCustomerEmails.resOwnerOnly;

/** Has the platform mail the itinerary once the request has succeeded. */
export function emailItinerary(addressee: Addressee) {
  const recipients = onlyOwner() ? addressesOf(addressee.passengers) : undefined;
  return {
    languageCode: getTwoLetterLanguageCode(addressee.language),
    behavior: behaviorOf(addressee),
    customerEmail: recipients && { recipients },
  };
}

/** The order to e-mail the itinerary, as the reservation system itself wants it. */
export const emailItineraryRestv1 = (addressee: Addressee, toOwner = onlyOwner()) => ({
  languageCode: getTwoLetterLanguageCode(addressee.language),
  behavior: behaviorOf(addressee),
  emailAddresses: toOwner ? addressesOf(addressee.passengers) : undefined,
});
