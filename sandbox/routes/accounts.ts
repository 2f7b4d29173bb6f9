import { createPublicKey, verify } from 'node:crypto';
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
  newAccount,
  type Profile,
} from '../accounts/accounts';
import { checkCode, sendCode, useUp } from '../accounts/codes';
import { mailboxPage } from '../accounts/pages';
import { loginByProvider } from '../accounts/providerLogin';
import { credentialsOf, olderSession, signedIn } from '../accounts/session';
import type { SignInService } from '../accounts/signInService';
import { pastSearches, tripRecords } from '../accounts/trips';
import { data, done, type Router, type SandboxRequest, text, whole } from '../http';
import { Refusal } from '../reservations/refusal';
import type { SandboxState } from '../state';
import { refusing } from './refusing';

type Body = Record<string, unknown>;

const bodyOf = ({ body }: SandboxRequest) => (body ?? {}) as Body;
const textOf = (value: unknown) => (typeof value === 'string' ? value.trim() : '');

/** Signing in and up, passwords, and what an account holds. */
export function registerAccountRoutes(router: Router, state: SandboxState, signIn: SignInService): void {
  const own = (request: SandboxRequest) => signedIn(request, state);
  const known = (email: unknown): Account => {
    const account = findAccount(state, textOf(email));
    if (!account) throw new Refusal(404, 'UserNotFound');
    return account;
  };

  const logIn = (name: string, password: string): Account => {
    const account = checkPassword(findAccount(state, name), password);
    // The code is in the e-mail that the registration has sent.
    if (!account.isActive) throw new Refusal(403, 'UserIsNotActive');
    return account;
  };

  router.get('/mailbox', ({ language }) => text(mailboxPage(state.mails, language), 'text/html'));

  // Signing in
  router.post(
    '/mobile/users/login',
    refusing((request) => {
      const { name, password } = credentialsOf(request);
      return data(accountRecord(logIn(name, password)));
    }),
  );
  router.post(
    '/api/user/signInWithPassword',
    refusing(({ body }) => {
      const { UserName, username = UserName, Password, password = Password } = (body ?? {}) as Body;
      const account = logIn(textOf(username), String(password ?? ''));
      const { firstName = '', lastName = '' } = account.profile;
      return data({
        accessToken: olderSession(account),
        userName: account.email,
        displayName: `${firstName} ${lastName}`,
        firstName,
        lastName,
      });
    }),
  );
  router.get(
    '/mobile/users/customAuthenticationProviders',
    refusing(({ query }) => {
      return data(known(query.email).club ? ['aurel'] : []);
    }),
  );
  router.post(
    '/mobile/users/loginSocial',
    refusing((request) => {
      const found = loginByProvider(request.body, state);
      return data('actionCode' in found ? found : accountRecord(found));
    }),
  );
  router.put(
    '/mobile/users/emailOwnership',
    refusing((request) => {
      const { email, pin } = bodyOf(request);
      const address = textOf(email).toLowerCase();
      useUp(state.mails, checkCode(state.mails, address, 'emailOwnership', pin, Date.now()));
      state.provenEmails.add(`${state.emailOwners.get(address)} ${address}`);
      return done();
    }),
  );

  // Signing up
  router.post(
    '/mobile/users/signUp',
    refusing((request) => {
      const { userLogonName, password, reservationProfile } = bodyOf(request);
      const email = textOf(userLogonName);
      addAccount(state, newAccount(email, reservationProfile as Profile, String(password))).isActive = false;
      sendCode(state.mails, email, 'registration', Date.now());
      return whole({ nextStep: 'CheckYourEmail' });
    }),
  );
  router.put(
    '/mobile/users/activation',
    refusing(async (request) => {
      const { userLogonName, pin } = bodyOf(request);
      const account = known(userLogonName);
      const mail = checkCode(state.mails, account.email, 'registration', pin, Date.now());
      await changePassword(account, account.password, signIn);
      useUp(state.mails, mail);
      account.isActive = true;
      return done();
    }),
  );

  // Passwords
  router.post(
    '/frequentFlyers/passwordReset',
    refusing((request) => {
      const { email } = known(bodyOf(request).usernameOrEmail);
      sendCode(state.mails, email, 'passwordReset', Date.now());
      return whole({ nextStep: 'CheckYourEmail', userLogonName: email });
    }),
  );
  router.put(
    '/frequentFlyers/passwordReset',
    refusing((request) => {
      const { userLogonName, pin } = bodyOf(request);
      checkCode(state.mails, known(userLogonName).email, 'passwordReset', pin, Date.now());
      return done();
    }),
  );
  router.put(
    '/mobile/users/passwordReset',
    refusing(async (request) => {
      const { userLogonName, pin, password } = bodyOf(request);
      const account = known(userLogonName);
      const mail = checkCode(state.mails, account.email, 'passwordReset', pin, Date.now());
      await changePassword(account, password, signIn);
      useUp(state.mails, mail);
      // The code has proved the address, as the one of a registration does.
      account.isActive = true;
      return done();
    }),
  );
  router.put(
    '/mobile/users/password',
    refusing(async (request) => {
      const { oldPassword, password } = bodyOf(request);
      const account = own(request);
      if (account.password !== oldPassword) throw new Refusal(400, 'WrongPassword');
      await changePassword(account, password, signIn);
      return done();
    }),
  );

  // What an account holds
  const withTrips = (account: Account) => ({ ...accountRecord(account), ...pastSearches(state, account) });
  router.get(
    '/mobile/users/profile',
    refusing((request) => data(withTrips(own(request)))),
  );
  router.put(
    '/mobile/users/updateProfile',
    refusing((request) => {
      const account = own(request);
      changeProfile(account, bodyOf(request));
      return data(accountRecord(account));
    }),
  );
  router.get(
    '/mobile/users/trips',
    refusing((request) => data(tripRecords(state, own(request), request))),
  );
  router.delete(
    '/mobile/users/deleteAccount',
    refusing(async (request) => {
      await closeAccount(own(request), state, signIn);
      return data(null);
    }),
  );

  // Signing in by face or finger
  router.put(
    '/mobile/users/biometrics',
    refusing((request) => {
      const { deviceId, publicKey } = bodyOf(request);
      own(request).devices.set(String(deviceId), String(publicKey));
      return done();
    }),
  );
  router.delete(
    '/mobile/users/biometrics/:deviceId',
    refusing((request) => {
      own(request).devices.delete(request.params.deviceId ?? '');
      return done();
    }),
  );
  router.post(
    '/mobile/users/loginBiometrics',
    refusing((request) => {
      const signature = Buffer.from(textOf(bodyOf(request).signature), 'base64');
      const account = state.accounts.find(({ devices }) =>
        [...devices].some(([deviceId, key]) =>
          verify('sha256', Buffer.from(deviceId), createPublicKey(asPem(key)), signature),
        ),
      );
      if (!account) throw new Refusal(401, 'UserNotFound');
      return data(JSON.stringify({ uid: [...account.userIds][0] }));
    }),
  );

  registerEmergencyContactRoutes(router, own);
}

const asPem = (key: string) =>
  key.startsWith('-----') ? key : `-----BEGIN PUBLIC KEY-----\n${key}\n-----END PUBLIC KEY-----`;

/** These are only known to the older backend, which writes what it is told in capitals. */
function registerEmergencyContactRoutes(router: Router, own: (request: SandboxRequest) => Account): void {
  const contactOf = (body: Body, emergencyContactId: string): EmergencyContact => ({
    ...Object.fromEntries(
      Object.entries(body).map(([name, value]) => [
        name.charAt(0).toLowerCase() + name.slice(1),
        textOf(value),
      ]),
    ),
    emergencyContactId,
  });
  router.get(
    '/api/user/emergencycontact',
    refusing((request) => data(own(request).contacts)),
  );
  router.post(
    '/api/user/emergencycontact',
    refusing((request) => {
      const { contacts } = own(request);
      contacts.push(contactOf(bodyOf(request), String(contacts.length + 1)));
      return data(null);
    }),
  );
  router.put(
    '/api/user/emergencycontact/:id',
    refusing((request) => {
      const account = own(request);
      const { id = '' } = request.params;
      account.contacts = account.contacts.map((contact) =>
        contact.emergencyContactId === id ? contactOf(bodyOf(request), id) : contact,
      );
      return data(null);
    }),
  );
}
