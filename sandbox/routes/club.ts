/*
 * Plays the loyalty club and its bank. The bank's form stores the card number in
 * `state.clubLogins` under a pair of codes; `AurelLogin` trades the pair for an access token
 * stored in the same map, and `ExchangeCodeForToken` turns that token into a user ID. On this way
 * a card is tied to an account, either to one opened for it or to the one already signed in.
 */
import { randomUUID } from 'node:crypto';
import { changePassword, newAccount } from '../accounts/accounts';
import { clubCard, transactionsBetween } from '../accounts/club';
import { clubBankPage, isBankPage } from '../accounts/pages';
import { accountOf, claimsOf, signedIn } from '../accounts/session';
import type { SignInService } from '../accounts/signInService';
import { type Answer, data, fieldsOf, formOf, html, type Router, refuse } from '../http';
import { Refusal } from '../refusal';
import type { SandboxState } from '../state';

const DONE = 2;
/**
 * Told when neither the request nor the card leads to an account. The app then has to ask for a
 * password and log in again with the same codes.
 */
const PASSWORD_WANTED = 1;

/** The loyalty club and its bank, which only the older backend talks to. */
export function registerClubRoutes(router: Router, state: SandboxState, signIn: SignInService): void {
  const holderOf = (number: string) => state.accounts.find(({ club }) => club?.number === number);

  // The bank's pages
  router.get('/oauth/:page', ({ params, query, language }) => {
    const { lang = language, redirect_uri = '' } = query;
    return isBankPage(params.page)
      ? html(clubBankPage(params.page, redirect_uri, lang))
      : refuse(404, 'The bank has no such page.');
  });
  router.post('/oauth/:page', ({ params, body }): Answer => {
    const form = formOf({ body });
    const back = (answer: Record<string, string>) => ({
      status: 303,
      headers: { Location: `${form.get('returnTo')}?${new URLSearchParams(answer)}` },
    });
    // Changing the password ends here: no codes are made and no login is stored.
    if (params.page === 'changepass') return back({ code: 'changed' });
    const codes = { authcodeQ: randomUUID(), authcodeP: randomUUID() };
    // The number is kept under both codes with a space between them, so one code alone finds
    // nothing.
    state.clubLogins.set(`${codes.authcodeQ} ${codes.authcodeP}`, String(form.get('number')));
    return back(codes);
  });

  // Logging in, and adding the card to an account
  router.post('/api/user/AurelLogin', async (request) => {
    const { AuthcodeQ, AuthcodeP, password } = fieldsOf(request);
    const number = state.clubLogins.get(`${AuthcodeQ} ${AuthcodeP}`);
    if (!number) throw new Refusal(401, 'TokenInvalid');
    // An account that is signed in comes before the holder of the card. Either is enough to go on
    // without a password.
    const isKnown = accountOf(request, state) ?? holderOf(number);
    if (!isKnown && !password) return data({ status: PASSWORD_WANTED });
    if (!isKnown && password) {
      const email = `${number.toLowerCase()}@aurel.example`;
      const opened = newAccount(email, {
        firstName: 'Aurel',
        lastName: number,
        personalContactInformation: { email },
      });
      // The card must be on the account before the token is exchanged, since `holderOf` finds the
      // account by it.
      opened.club = clubCard(number, Date.now());
      state.accounts.push(opened);
      await changePassword(opened, password, signIn);
    }
    const accessToken = randomUUID();
    // Shares the map with the code pairs. The keys can't meet, because a pair has a space in it
    // and a UUID has none.
    state.clubLogins.set(accessToken, number);
    return data({ status: DONE, accessToken });
  });
  router.post('/api/user/ExchangeCodeForToken', (request) => {
    const { token = '', firebaseToken } = fieldsOf(request);
    const number = state.clubLogins.get(token);
    if (!number) throw new Refusal(401, 'TokenInvalid');
    const holder = holderOf(number);
    const claims = claimsOf(firebaseToken);
    // With valid claims the card goes to the account that is signed in; without them only its
    // present holder can be meant.
    const account = claims ? accountOf(request, state) : holder;
    if (!account) throw new Refusal(404, 'UserNotFound');
    // A card belongs to one traveller.
    if (holder && holder !== account) throw new Refusal(409, 'error_credential_already_in_use');
    // Adds the card only where there is none, so a later login keeps the card that the account
    // has.
    account.club ??= clubCard(number, Date.now());
    return data(JSON.stringify({ uid: claims?.user_id ?? [...account.userIds][0] }));
  });

  // What a member has there
  router.get('/api/user/transactionHistory', (request) => {
    const { club } = signedIn(request, state);
    const { DateStart, DateEnd } = request.query;
    return data(club ? transactionsBetween(club, DateStart, DateEnd) : []);
  });
  router.get('/api/user/changePasswordAurel', (request) => {
    signedIn(request, state);
    const { RedirectUri = '' } = request.query;
    // `URLSearchParams` encodes the address, so a `?` or `&` of its own stays inside this one
    // parameter.
    const link = `${request.origin}/oauth/changepass?${new URLSearchParams({ redirect_uri: RedirectUri })}`;
    // The app takes the last three signs off.
    return data(`${link}&z=`);
  });
}
