/*
 * Lists what requests about accounts may carry, keyed by method and route, with checks for the
 * body or the query and the names of extra headers. Smaller records are built first and then put
 * into two tables: one for the routes under /mobile and /frequentFlyers, the other for those under
 * /api/user. The login at a provider is shared by both tables, so a change to it reaches both
 * backends. A "?" after a name marks a member that may be left out.
 */
import { anything, flag, list, number, oneOf, record, text, texts, whatever } from './checks';
import type { Shapes } from './shapes';

/**
 * Countries and provinces of a profile are given by their code alone here, whereas a new profile
 * takes them in whatever form they come.
 */
const place = record({ code: text });
const language = record({ code: text });

/** A login at a provider. Whoever has to say more first sends it again, with what the answer said. */
export const socialLogin = record({
  ...texts('token provider firstName? lastName? appleAuthorizationCode? playerId? password? email?'),
  userOS: oneOf(0, 1),
  ...texts('userName? displayName? middleName? loyaltyNumber? accessToken? userId? trackingProvider?'),
  'status?': number,
  ...texts('actionCode? timestamp?'),
  'showLoading?': flag,
});

/**
 * What a member changes later. It differs from the form for joining: it has no email, it knows
 * gender and nationCountry, and a passport may be left out entirely but needs its number once it
 * is there.
 */
const profile = record({
  ...texts('firstName lastName middleName? birthDate? title? gender? reference1?'),
  personalContactInformation: record({ ...texts('phoneNumber? mobileNumber?'), language }),
  'passport?': record(texts('number')),
  'nationCountry?': place,
  'address?': record({
    ...texts('address1? city? postalCode?'),
    'location?': record({ 'country?': place, 'province?': place }),
  }),
});

/**
 * What somebody sends when joining. The email is required, and so is the passport record, though
 * its number isn't: "passport: {}" fits, while leaving out passport doesn't.
 */
const newProfile = record({
  ...texts('firstName lastName middleName? birthDate? title? reference1?'),
  personalContactInformation: record({ ...texts('email phoneNumber? mobileNumber?'), language }),
  passport: record(texts('number?')),
  'address?': record({
    ...texts('address1? address2? postalCode?'),
    'location?': record(whatever('country? province?')),
  }),
});

/** How somebody likes to fly. */
const preferences = record({
  'id?': text,
  isDefault: flag,
  passengerProfile: record(texts('firstName lastName'), anything),
  ...whatever('passport? weight? destination? travelOptionsTimeRange? seat? ancillaries? serviceRequests?'),
});

/**
 * A key is the method, a space and the route, and has to match the route's spelling. Several
 * headers stand in one string with spaces between them, as in "x-apple-refresh-token x-app-id". An
 * entry names only the parts that its request has, so the login lists a header and no body. The
 * two PUT routes for passwordReset differ on purpose in their shapes: under /frequentFlyers the
 * password may be missing, under /mobile it may not.
 */
export const accountRequests: Shapes = {
  'POST /mobile/users/login': { headers: 'x-orsina-accounttype' },
  'POST /mobile/users/loginSocial': { body: socialLogin, headers: 'x-apple-authorization-code x-app-id' },
  'POST /mobile/users/loginBiometrics': { body: record(texts('signature')) },
  'PUT /mobile/users/biometrics': { body: record(texts('deviceId biometryType publicKey')) },
  'POST /mobile/users/signUp': {
    body: record({ ...texts('locale userLogonName password'), reservationProfile: newProfile }),
  },
  'PUT /mobile/users/activation': { body: record(texts('userLogonName pin')) },
  'PUT /mobile/users/emailOwnership': { body: record(texts('email pin')) },
  'POST /frequentFlyers/passwordReset': { body: record(texts('locale usernameOrEmail')) },
  'PUT /frequentFlyers/passwordReset': { body: record(texts('userLogonName pin password?')) },
  'PUT /mobile/users/passwordReset': { body: record(texts('userLogonName pin password')) },
  'PUT /mobile/users/password': { body: record(texts('userLogonName oldPassword password')) },
  'DELETE /mobile/users/deleteAccount': { headers: 'x-apple-refresh-token x-app-id' },
  'GET /mobile/users/customAuthenticationProviders': { query: texts('email') },
  'PUT /mobile/users/updateProfile': { body: profile },
  'POST /mobile/users/profilePreferences': { body: preferences },
  'PUT /mobile/users/profilePreferences': { body: preferences },
};

/**
 * Serves both for adding an emergency contact and for changing one. The id is optional because a
 * new contact has none yet, and the route for a change already carries it as ":id".
 */
const contact = record(
  texts(
    'ContactFirstName ContactLastName EmergencyPhoneNumber EmergencyPhoneNumberCode Relationship emergencyContactId?',
  ),
);
/** Logs a member of the club in who comes back from its bank. */
const clubLogin = {
  ...texts('AuthcodeQ AuthcodeP osName? osVersion? deviceType? imei? appVersion?'),
  'showLoading?': flag,
  'status?': number,
  ...texts('accessToken? userId? password?'),
};

/**
 * Names differ in case from route to route and have to stay as they are. Signing in takes UserName
 * and Password or username and password, which is why all four are optional. Where anything
 * follows the listed texts, further members are let through, but the listed ones are still
 * checked. The older updateProfile has no required member, so a change can send just the fields
 * that it touches.
 */
export const olderAccountRequests: Shapes = {
  'POST /api/user/signInWithPassword': { body: record(texts('UserName? Password? username? password?')) },
  'POST /api/user/SocialLogin': { body: socialLogin, headers: 'x-apple-authorization-code x-app-id' },
  'POST /api/user/AurelLogin': { body: record(clubLogin) },
  'POST /api/user/ExchangeCodeForToken': { body: record(texts('token provider firebaseToken?')) },
  // The form in which somebody joins may have more fields than these.
  'POST /api/user/signUpWithPassword': {
    body: record(texts('email password firstName lastName'), anything),
  },
  'POST /api/user/forgotPassword': { body: record(texts('email')) },
  'POST /api/user/linkAccountSocial': { body: record(texts('token provider?'), anything) },
  'POST /api/user/unlinkCustomProvider': { body: record(texts('Provider')) },
  'POST /api/user/createSecurityLock': { body: record(texts('mobileIdentity userId')) },
  'POST /api/user/removeSecurityLock': { body: record(texts('mobileIdentity userId')) },
  'DELETE /api/user': { headers: 'x-apple-refresh-token x-app-id' },
  'GET /api/user/customproviderbyemail': { query: texts('email') },
  'GET /api/user/changePasswordAurel': { query: texts('RedirectUri ResponseType') },
  'GET /api/user/transactionHistory': { query: texts('DateStart DateEnd') },
  'POST /api/user/emergencycontact': { body: contact },
  'PUT /api/user/emergencycontact/:id': { body: contact },
  'PUT /api/user/updateProfile': {
    body: record({
      ...texts('userLogonName? email? displayName? firstName? middleName? lastName? userTitle? gender?'),
      ...texts('birthDate? userPassport? nationalId? mobileNumber? phoneNumber? addressLine? userDistrict?'),
      ...texts('postalCode? userZipCode? userLoyaltyNumber? userId?'),
      ...whatever('nationality? userCity? userCountry? loyaltyAccount? vip? aurel? userData?'),
      'social?': list(text),
    }),
  },
};
