import { type Account, accountRecord, findAccount, newAccount, type Profile } from '../accounts/accounts';
import { balanceOf } from '../accounts/club';
import { sendCode } from '../accounts/codes';
import { claimsOf, olderSession, signedIn } from '../accounts/session';
import type { SignInService } from '../accounts/signInService';
import { tripRecords } from '../accounts/trips';
import { data, done, type Router, type SandboxRequest, whole } from '../http';
import { Refusal } from '../reservations/refusal';
import type { SandboxState } from '../state';
import { refusing } from './refusing';

type Fields = Record<string, string | undefined>;

const fieldsOf = ({ body }: SandboxRequest) => (body ?? {}) as Fields;

/** Accounts as the older backend serves them. The app asks it while "feature_serverless" is off. */
export function registerOlderAccountRoutes(router: Router, state: SandboxState, signIn: SignInService): void {
  const own = (request: SandboxRequest) => signedIn(request, state);

  router.post(
    '/api/user/signUpWithPassword',
    refusing(async (request) => {
      const { email = '', password = '', firstName, lastName, phoneNumber } = fieldsOf(request);
      if (findAccount(state, email)) throw new Refusal(409, 'EmailAreadyExist');
      const contact = { email, phoneNumber };
      const account = newAccount(
        email,
        { firstName, lastName, personalContactInformation: contact },
        password,
      );
      account.userIds.add(await signIn.setPassword(email, password));
      state.accounts.push(account);
      return done();
    }),
  );
  router.post(
    '/api/user/forgotPassword',
    refusing((request) => {
      const account = findAccount(state, fieldsOf(request).email);
      if (!account) throw new Refusal(404, 'UserNotFound');
      sendCode(state.mails, account.email, 'passwordReset', Date.now());
      return whole({ nextStep: 'CheckYourEmail', userLogonName: account.email });
    }),
  );
  router.post(
    '/api/user/SocialLogin',
    refusing((request) => {
      const { token, firstName = '', lastName = '' } = fieldsOf(request);
      const claims = claimsOf(token);
      if (!claims?.email) throw new Refusal(401, 'TokenInvalid');
      let account = findAccount(state, claims.email);
      if (!account) {
        account = newAccount(claims.email, { firstName, lastName });
        state.accounts.push(account);
      }
      account.userIds.add(claims.user_id);
      const { displayName } = olderProfile(account);
      return data({ status: 2, accessToken: olderSession(account), userName: account.email, displayName });
    }),
  );
  router.get(
    '/api/user/customproviderbyemail',
    refusing(({ query }) => {
      const account = findAccount(state, query.email);
      if (!account) throw new Refusal(404, 'UserNotFound');
      return data(account.club ? ['aurel'] : []);
    }),
  );
  router.get(
    '/api/user/userprofile',
    refusing((request) => data(olderProfile(own(request)))),
  );
  router.put(
    '/api/user/updateProfile',
    refusing((request) => {
      const account = own(request);
      account.profile = { ...account.profile, ...profileFrom(fieldsOf(request)) };
      return data(olderProfile(account));
    }),
  );
  router.delete(
    '/api/user',
    refusing(async (request) => {
      const account = own(request);
      for (const userId of account.userIds) await signIn.remove(userId);
      state.accounts = state.accounts.filter((one) => one !== account);
      return data(null);
    }),
  );
  router.get(
    '/api/reserve/flightHistory',
    refusing((request) => data(tripRecords(state, own(request), request).map(olderTrip))),
  );
  // It remembers which devices may unlock an account, and nobody ever asks.
  for (const path of ['/api/user/createSecurityLock', '/api/user/removeSecurityLock']) {
    router.post(
      path,
      refusing((request) => data({ securityCode: own(request).email })),
    );
  }
}

/** The account as the older backend writes it. */
function olderProfile(account: Account) {
  const { email, profile, member, club } = account;
  const { firstName = '', middleName, lastName = '', personalContactInformation, address } = profile;
  return {
    userLogonName: email,
    email: personalContactInformation?.email || email,
    displayName: [firstName, middleName, lastName].filter(Boolean).join(' '),
    firstName,
    middleName,
    lastName,
    userTitle: profile.title,
    gender: profile.gender,
    birthDate: profile.birthDate,
    nationality: profile.nationCountry,
    userPassport: profile.passport?.number,
    nationalId: profile.reference1,
    mobileNumber: personalContactInformation?.mobileNumber,
    phoneNumber: personalContactInformation?.phoneNumber,
    addressLine: address?.address1,
    userDistrict: address?.city,
    userCity: address?.location?.province,
    userCountry: address?.location?.country,
    postalCode: address?.postalCode,
    userZipCode: address?.postalCode,
    loyaltyAccount: accountRecord(account).loyaltyAccount,
    userLoyaltyNumber: member?.number ?? '',
    userId: email,
    ...(club && { aurel: { aurelCardNumber: club.number, aurelAvailableBalances: balanceOf(club) } }),
  };
}

/** What a traveller has changed; the rest stays. */
const profileFrom = ({ firstName, lastName, userPassport }: Fields): Profile => ({
  ...(firstName && { firstName }),
  ...(lastName && { lastName }),
  ...(userPassport !== undefined && { passport: { number: userPassport } }),
});

/** Number and code of a booking stand in each other's place there. */
function olderTrip({
  number,
  locator,
  journeys,
  bookingInformation,
  reservationSummary,
  extraData,
}: ReturnType<typeof tripRecords>[number]) {
  const { charges, payments, passenger } = reservationSummary;
  const { firstName, lastName } = passenger?.reservationProfile ?? {};
  return {
    reservationNumber: locator,
    reservationLocator: number,
    journeys: journeys.map(({ segments }) => ({
      departure: segments[0]?.departure,
      segments: [{ departure: segments[0]?.departure }, { arrival: segments.at(-1)?.arrival }],
      reservationStatus: { cancelled: Boolean(bookingInformation.cancellation) },
    })),
    totalAmount: charges.totalAmount,
    unpaidMoney: Math.max(charges.totalAmount - payments.totalAmount, 0),
    currency: bookingInformation.currency.code,
    createdAt: bookingInformation.creation.time,
    currencyFormat: extraData.currencyFormat,
    isMmbAllowed: true,
    isOciAllowed: true,
    cardImageName: null,
    primaryPassengerName: `${firstName} ${lastName}`,
    passengerCount: extraData.passengerCount,
  };
}
