/*
 * Plays the login at an identity provider: a page is shown, its form is posted back here, and the
 * browser returns to the app with tokens in the address. Nothing is stored between the calls,
 * since Facebook's access token itself holds the person that /me reads out later.
 */
import { createHash } from 'node:crypto';
import { providerLoginPage } from '../accounts/pages';
import { type Answer, done, formOf, html, type Router, refuse, whole } from '../http';

const providers: Record<string, string> = { google: 'Google', facebook: 'Facebook' };

interface Person {
  sub: string;
  email?: string;
}

/** Pages that stand in for Google and Facebook, and the two calls that Facebook answers afterwards. */
export function registerProviderRoutes(router: Router): void {
  router.get('/identity/:provider', ({ params, query, language }) => {
    const name = providers[params.provider ?? ''];
    return name ? html(providerLoginPage(name, query, language)) : refuse(404, 'Nobody by this name.');
  });

  router.post('/identity/:provider', ({ params, body }) => {
    const form = Object.fromEntries(formOf({ body }));
    const { state = '', nonce = '', email = '', firstName = '', lastName = '' } = form;
    // The answer travels in the fragment after "#", and state goes back with a refusal as well as
    // with a consent.
    const back = (answer: Record<string, string>): Answer => ({
      status: 303,
      headers: { Location: `${form.redirect_uri}#${new URLSearchParams({ state, ...answer })}` },
    });
    if (form.answer !== 'confirm') return back({ error: 'access_denied' });

    // The same provider and e-mail address give the same id at each login, whatever the case of
    // the letters; without an address the first name stands in.
    const sub = createHash('sha256')
      .update(`${params.provider} ${email.toLowerCase() || firstName}`)
      .digest('hex')
      .slice(0, 20);
    // An empty e-mail address is left out altogether, not sent as an empty field.
    const person = { sub, ...(email && { email }), name: `${firstName} ${lastName}`.trim() };
    if (params.provider === 'facebook') {
      const names = { first_name: firstName, last_name: lastName };
      return back({ access_token: JSON.stringify({ ...person, ...names }) });
    }
    const names = { given_name: firstName, family_name: lastName };
    // The nonce goes back inside the id token, which is plain JSON here.
    const idToken = JSON.stringify({ ...person, ...names, email_verified: true, nonce });
    return back({ id_token: idToken, access_token: `google-${sub}` });
  });

  router.get('/identity/facebook/me', ({ query }) => {
    const { sub, email }: Person = JSON.parse(query.access_token ?? '{}');
    return whole({ id: sub, email });
  });
  router.delete('/identity/facebook/me/permissions/', () => done());
}
