import {
  addAccount,
  changePassword,
  changeProfile,
  closeAccount,
  knownAccount,
  newAccount,
} from '../accounts/accounts';
import { clubBalanceOf } from '../accounts/club';
import { olderChanges, olderForm, olderProfile } from '../accounts/olderProfile';
import { loginByProvider } from '../accounts/providerLogin';
import { claimsOf, olderSession, signedIn } from '../accounts/session';
import type { SignInService } from '../accounts/signInService';
import { hasBegun, pastSearches, tripRecords } from '../accounts/trips';
import { data, fieldsOf, type Router, type SandboxRequest } from '../http';
import { Refusal } from '../refusal';
import type { SandboxState } from '../state';

/** The numbers that say how a provider's login ends. */
const loginStatus = { done: 2, mandatory_info_required: 3, verify_email_ownership: 4 } as const;

/** Accounts as the older backend serves them. The app asks it while "feature_serverless" is off. */
export function registerOlderAccountRoutes(router: Router, state: SandboxState, signIn: SignInService): void {
  const own = (request: SandboxRequest) => signedIn(request, state);

  router.post('/api/user/signUpWithPassword', async (request) => {
    const { email = '', password = '' } = fieldsOf(request);
    const account = addAccount(state, newAccount(email, olderForm(fieldsOf(request))));
    account.isActive = false;
    await changePassword(account, password, signIn);
    // The older backend takes the address for the traveller's own.
    account.isActive = true;
  });
  router.post('/api/user/SocialLogin', (request) => {
    const found = loginByProvider(request.body, state);
    if ('actionCode' in found) {
      const { actionCode, displayName, email: userName } = found;
      return data({ status: loginStatus[actionCode], actionCode, displayName, userName });
    }
    const { displayName, firstName, lastName } = olderProfile(found);
    const accessToken = olderSession(found);
    return data({
      status: loginStatus.done,
      accessToken,
      userName: found.email,
      displayName,
      firstName,
      lastName,
    });
  });
  router.post('/api/user/linkAccountSocial', (request) => {
    const account = own(request);
    const claims = claimsOf(fieldsOf(request).token);
    if (!claims) throw new Refusal(401, 'TokenInvalid');
    account.userIds.add(claims.user_id);
    return data(null);
  });
  // The card of the club is the one thing that isn't a login of the sign-in service.
  router.post('/api/user/unlinkCustomProvider', (request) => {
    const account = own(request);
    if (fieldsOf(request).Provider !== 'aurel' || !account.club) throw new Refusal(404, 'Provider not found');
    account.club = undefined;
    return data(null);
  });
  router.get('/api/user/customproviderbyemail', ({ query }) => {
    const account = knownAccount(state, query.email);
    // The profile tells of the card, too, so not every airline lists the club here.
    return data(account.club && state.manners.nothing === 'usual' ? ['aurel'] : []);
  });
  router.get('/api/user/userprofile', (request) => {
    const account = own(request);
    const { club } = account;
    return data({
      ...olderProfile(account),
      ...(club && { aurel: { aurelCardNumber: club.number, aurelAvailableBalances: clubBalanceOf(club) } }),
      ...pastSearches(state, account),
    });
  });
  router.put('/api/user/updateProfile', (request) => {
    const account = own(request);
    changeProfile(account, olderChanges(fieldsOf(request)));
    return data(olderProfile(account));
  });
  router.delete('/api/user', async (request) => {
    await closeAccount(own(request), state, signIn);
    return data(null);
  });
  router.get('/api/reserve/flightHistory', (request) =>
    data(
      tripRecords(state, own(request), request)
        .filter((trip) => !isGivenUp(trip))
        .map(olderTrip),
    ),
  );
  // The older backend remembers which devices may unlock an account, and nobody ever asks.
  for (const path of ['/api/user/createSecurityLock', '/api/user/removeSecurityLock']) {
    router.post(path, (request) => data({ securityCode: own(request).email }));
  }
}

type TripRecord = ReturnType<typeof tripRecords>[number];

/** Whether a booking was never paid and is over: then it isn't listed. */
const isGivenUp = ({ bookingInformation, reservationSummary }: TripRecord) =>
  bookingInformation.cancellation !== null && reservationSummary.payments.totalAmount === 0;

function olderTrip({
  number,
  locator,
  journeys,
  bookingInformation,
  reservationSummary,
  extraData,
}: TripRecord) {
  const { charges, payments, passenger } = reservationSummary;
  const { firstName, lastName } = passenger?.reservationProfile ?? {};
  return {
    reservationNumber: number,
    reservationLocator: locator,
    journeys: journeys.map((journey) => {
      const departure = journey.segments[0]?.departure;
      const arrival = journey.segments.at(-1)?.arrival;
      const { scheduledTime, localScheduledTime } = departure ?? {};
      // Of a journey that has been flown the older backend keeps the places, and the time at the airport.
      const isOld = hasBegun(journey);
      return {
        departure: { scheduledTime: isOld ? undefined : scheduledTime, localScheduledTime },
        segments: isOld
          ? [{ departure: { airport: departure?.airport } }, { arrival: { airport: arrival?.airport } }]
          : [{ departure }, { arrival }],
        reservationStatus: { cancelled: Boolean(bookingInformation.cancellation) },
      };
    }),
    totalAmount: charges.totalAmount,
    unpaidMoney: Math.max(charges.totalAmount - payments.totalAmount, 0),
    currency: bookingInformation.currency.code,
    createdAt: bookingInformation.creation.time,
    currencyFormat: extraData.currencyFormat,
    isMmbAllowed: true,
    isOciAllowed: true,
    hasRestrictedBookingStatus: extraData.hasRestrictedBookingStatus,
    cardImageName: null,
    primaryPassengerName: `${firstName} ${lastName}`,
    passengerCount: extraData.passengerCount,
  };
}
