/*
 * Answers the requests about accounts: signing in by password, provider or device key, signing up,
 * resetting passwords, and reading or changing what an account holds. The handlers work on the one
 * `state` that is passed in, so what one request changes the next one sees. Codes take two steps:
 * one route hands `state.mails` to `sendCode`, and a later one checks the pin with `checkCode` and
 * spends it with `useUp`. A new account stays inactive, and so shut out of the password logins,
 * until a code from the registration or a password reset comes back.
 */
import { createPublicKey, verify } from 'node:crypto';
import { lowerFirst, mapKeys } from 'es-toolkit';
import {
  type Account,
  accountRecord,
  addAccount,
  changePassword,
  changeProfile,
  checkPassword,
  closeAccount,
  type EmergencyContact,
  findAccount,
  knownAccount,
  newAccount,
  type Profile,
} from '../accounts/accounts';
import { checkCode, sendCode, useUp } from '../accounts/codes';
import { mailboxPage } from '../accounts/pages';
import { loginByProvider } from '../accounts/providerLogin';
import { credentialsOf, olderSession, signedIn } from '../accounts/session';
import type { SignInService } from '../accounts/signInService';
import { asListed, pastSearches, tripRecords } from '../accounts/trips';
import { data, fieldsOf, html, type Router, type SandboxRequest, whole } from '../http';
import { Refusal } from '../refusal';
import type { SandboxState } from '../state';

/**
 * What the app sends to sign up. The handler fills in a missing name or profile, but hands a
 * missing password on as undefined.
 */
interface SignUp {
  userLogonName: string;
  password: string;
  reservationProfile: Profile;
}

/** Signing in and up, passwords, and what an account holds. */
export function registerAccountRoutes(router: Router, state: SandboxState, signIn: SignInService): void {
  // `own` takes the account from the request's own session, while `known` below goes by an e-mail
  // or name that the caller has sent.
  const own = (request: SandboxRequest) => signedIn(request, state);
  const known = (email?: string) => knownAccount(state, email);

  // Both password routes go through here, so an account that isn't activated gets the same 403
  // from either. The password is checked first, the activation second.
  const logIn = (name: string, password: string): Account => {
    const account = checkPassword(findAccount(state, name), password);
    // The code is in the e-mail that the registration has sent.
    if (!account.isActive) throw new Refusal(403, 'UserIsNotActive');
    return account;
  };

  // These are the same mails that `sendCode` and `checkCode` work with, so a code can be read here
  // and typed into the app.
  router.get('/mailbox', ({ language }) => html(mailboxPage(state.mails, language)));

  // Signing in
  router.post('/mobile/users/login', (request) => {
    const { name, password } = credentialsOf(request);
    return data(accountRecord(logIn(name, password)));
  });
  router.post('/api/user/signInWithPassword', (request) => {
    // Takes either spelling of the fields. The capitalised one is the default of the other and
    // must therefore be read first: `UserName: 'a'` alone gives 'a', together with `username: 'b'`
    // it gives 'b', and with neither the name is empty.
    const { UserName = '', username = UserName, Password = '', password = Password } = fieldsOf(request);
    const account = logIn(username, password);
    // A profile may lack its names. They become empty strings, so that `displayName` never spells
    // out "undefined".
    const { firstName = '', lastName = '' } = account.profile;
    return data({
      accessToken: olderSession(account),
      userName: account.email,
      displayName: `${firstName} ${lastName}`,
      firstName,
      lastName,
    });
  });
  router.get('/mobile/users/customAuthenticationProviders', ({ query }) => {
    // The list is empty for an account without a club card, which means that the club isn't
    // offered as a way to sign in.
    return data(known(query.email).club ? ['aurel'] : []);
  });
  router.post('/mobile/users/loginSocial', (request) => {
    const found = loginByProvider(request.body, state);
    // A provider login can end without an account. Then the result has an `actionCode` and goes
    // out as it is; an account is turned into its record first.
    return data('actionCode' in found ? found : accountRecord(found));
  });
  router.put('/mobile/users/emailOwnership', (request) => {
    const { email = '', pin } = fieldsOf(request);
    // Brings the address into one form, ' An@Mail ' to 'an@mail', because the code, the owner and
    // the proof are all looked up by it.
    const address = email.trim().toLowerCase();
    useUp(state.mails, checkCode(state.mails, address, 'emailOwnership', pin, Date.now()));
    // The entry joins owner and address with a space, so the proof counts for this pair and not
    // for the address under another owner.
    state.provenEmails.add(`${state.emailOwners.get(address)} ${address}`);
  });

  // Signing up
  router.post('/mobile/users/signUp', (request) => {
    const { userLogonName = '', password, reservationProfile = {} } = fieldsOf<SignUp>(request);
    const account = addAccount(state, newAccount(userLogonName, reservationProfile, password));
    // From here on `logIn` refuses the account. Activation sets the flag again, and so does a
    // password reset.
    account.isActive = false;
    sendCode(state.mails, account.email, 'registration', Date.now());
    return whole({ nextStep: 'CheckYourEmail' });
  });
  router.put('/mobile/users/activation', async (request) => {
    const { userLogonName, pin } = fieldsOf(request);
    const account = known(userLogonName);
    // The steps keep this order so that a failure costs nothing: if `changePassword` rejects, the
    // code isn't spent and the account stays inactive, and the same pin can be sent once more. The
    // password passed on is the one the account already has.
    const mail = checkCode(state.mails, account.email, 'registration', pin, Date.now());
    await changePassword(account, account.password, signIn);
    useUp(state.mails, mail);
    account.isActive = true;
  });

  // Passwords
  const sendReset = (name?: string) => {
    // The code goes to the address of the account that was found, whatever was typed. The answer
    // names that address too, so the app can send it as `userLogonName` in the next steps.
    const { email } = known(name);
    sendCode(state.mails, email, 'passwordReset', Date.now());
    return whole({ nextStep: 'CheckYourEmail', userLogonName: email });
  };
  router.post('/frequentFlyers/passwordReset', (request) => sendReset(fieldsOf(request).usernameOrEmail));
  router.post('/api/user/forgotPassword', (request) => sendReset(fieldsOf(request).email));
  router.put('/frequentFlyers/passwordReset', (request) => {
    const { userLogonName, pin } = fieldsOf(request);
    // Only checks the pin and doesn't spend it, because the app sends the same pin again with the
    // new password, and that request checks it a second time.
    checkCode(state.mails, known(userLogonName).email, 'passwordReset', pin, Date.now());
  });
  router.put('/mobile/users/passwordReset', async (request) => {
    const { userLogonName, pin, password } = fieldsOf(request);
    const account = known(userLogonName);
    // As with the activation, the code is spent only after the password has really been changed.
    const mail = checkCode(state.mails, account.email, 'passwordReset', pin, Date.now());
    await changePassword(account, password, signIn);
    useUp(state.mails, mail);
    // The code has proved the address, as the one of a registration does.
    account.isActive = true;
  });
  router.put('/mobile/users/password', async (request) => {
    const { oldPassword, password } = fieldsOf(request);
    const account = own(request);
    // Being signed in isn't enough here: the old password has to be given as well. The reset above
    // asks for a mailed code instead.
    if (account.password !== oldPassword) throw new Refusal(400, 'WrongPassword');
    await changePassword(account, password, signIn);
  });

  // What an account holds
  const withTrips = (account: Account) => ({ ...accountRecord(account), ...pastSearches(state, account) });
  // Only this request adds the past searches. The answer to an update below is the bare account
  // record.
  router.get('/mobile/users/profile', (request) => data(withTrips(own(request))));
  router.put('/mobile/users/updateProfile', (request) => {
    const account = own(request);
    changeProfile(account, fieldsOf<Profile>(request));
    return data(accountRecord(account));
  });
  router.get('/mobile/users/trips', (request) =>
    data(tripRecords(state, own(request), request).map(asListed)),
  );
  router.delete('/mobile/users/deleteAccount', async (request) => {
    // The answer waits for the closing, so a failure there reaches the app instead of a success.
    await closeAccount(own(request), state, signIn);
    return data(null);
  });

  // Signing in by face or finger
  router.put('/mobile/users/biometrics', (request) => {
    const { deviceId, publicKey } = fieldsOf(request);
    // There is one key for each device ID, so registering the same device again replaces its key.
    own(request).devices.set(String(deviceId), String(publicKey));
  });
  router.delete('/mobile/users/biometrics/:deviceId', (request) => {
    own(request).devices.delete(request.params.deviceId ?? '');
  });
  router.post('/mobile/users/loginBiometrics', (request) => {
    const signature = Buffer.from(fieldsOf(request).signature ?? '', 'base64');
    // The request doesn't say whose it is. The signature is tried with the key of each registered
    // device until one fits, and the account that holds this device is the one signed in. What has
    // to be signed is the text of the device ID itself.
    const account = state.accounts.find(({ devices }) =>
      [...devices].some(([deviceId, key]) =>
        verify('sha256', Buffer.from(deviceId), createPublicKey(asPem(key)), signature),
      ),
    );
    if (!account) throw new Refusal(401, 'UserNotFound');
    // The uid travels as JSON text inside the data, not as an object. It is the first of the
    // account's user IDs.
    return data(JSON.stringify({ uid: [...account.userIds][0] }));
  });

  registerEmergencyContactRoutes(router, own);
}

/**
 * `createPublicKey` reads a string as PEM. A key that came as bare Base64 gets the header and
 * footer lines it needs, and one that begins with dashes already has them.
 */
const asPem = (key: string) =>
  key.startsWith('-----') ? key : `-----BEGIN PUBLIC KEY-----\n${key}\n-----END PUBLIC KEY-----`;

/** Adds the requests about emergency contacts. Only the older backend knows them, and writes what it is told in capitals. */
function registerEmergencyContactRoutes(router: Router, own: (request: SandboxRequest) => Account): void {
  // Turns `FirstName` into `firstName`, and so on for each field. The ID is set after the spread,
  // so one that came in the body can't replace it.
  const contactOf = (request: SandboxRequest, emergencyContactId: string): EmergencyContact => ({
    ...mapKeys(fieldsOf(request) as Record<string, string>, (_, name) => lowerFirst(name)),
    emergencyContactId,
  });
  router.get('/api/user/emergencycontact', (request) => data(own(request).contacts));
  router.post('/api/user/emergencycontact', (request) => {
    const { contacts } = own(request);
    // The ID is the new length of the list: '1' for the first contact, '3' for the third. It stays
    // unique because no route here takes a contact off the list.
    contacts.push(contactOf(request, String(contacts.length + 1)));
    return data(null);
  });
  router.put('/api/user/emergencycontact/:id', (request) => {
    const account = own(request);
    const { id = '' } = request.params;
    // The contact is replaced as a whole, so a field that isn't sent again is gone. An unknown ID
    // leaves the list as it was and gets the same answer.
    account.contacts = account.contacts.map((contact) =>
      contact.emergencyContactId === id ? contactOf(request, id) : contact,
    );
    return data(null);
  });
}
