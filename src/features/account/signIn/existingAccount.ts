import type { AuthCredential, User } from 'firebase/auth';
import { App } from '@/core/airline/app';
import { FIREBASE_SUPPORTED_PROVIDERS, type SignInHandler, signinMethodName } from '@/core/airline/signIn';
import { firebaseAuth } from '@/core/backends/firebaseSession';
import { pendingSignIn } from '@/core/backends/socialLogout';
import { AuthenticationMode } from '@/core/constants/enums';
import { showModal } from '@/core/facade';
import { translate } from '@/core/texts/translation';
import { firebaseAuthLoader } from '@/platform/firebase/firebase';
import { fetchCustomProviders } from '@/state/auth/profile';

const { Apple, Google, Facebook } = FIREBASE_SUPPORTED_PROVIDERS;

const loginOf: Readonly<Record<string, SignInHandler>> = {
  [Apple]: 'loginApple',
  [Google]: 'ggLogin',
  [Facebook]: 'fbLogin',
};

/** Why a sign-in can't go on: its e-mail address has an account, into which another way leads. */
export class HasOlderAccount extends Error {
  constructor(
    readonly method: string,
    readonly waiting: { credential: AuthCredential; email: string },
  ) {
    super('Another way to sign in comes first');
  }
}

/** Ends a sign-in whose address has an older account. */
export async function expectNoOlderAccount(email: string, credential: AuthCredential): Promise<void> {
  const known = await firebaseAuthLoader.signInMethodsOf(await firebaseAuth(), email);
  const methods = known.length ? known : await fetchCustomProviders(email);
  const [method] = methods;
  // Where the sign-in service tells nobody the ways in, the backend does, and may name the new one among them.
  if (method && !methods.includes(credential.providerId))
    throw new HasOlderAccount(method, { credential, email });
}

/** The owner of the older account is asked to sign in there first, and the new sign-in joins it then. */
export function askForOlderAccount(
  { method, waiting }: HasOlderAccount,
  loginWith: (login: SignInHandler) => void,
): void {
  const login = loginOf[method];
  const name = translate(signinMethodName[method] ?? method);
  showModal({
    hideIcon: true,
    title: translate('title_alert'),
    content: translate('signin_with_method_prompt').replace('{0}', name),
    actionRight: () => {
      pendingSignIn.current = waiting;
      if (login) loginWith(login);
    },
  });
}

const isSame = (one: string | null | undefined, other: string) => one?.toLowerCase() === other.toLowerCase();

/**
 * Whether the waiting sign-in can be that of this traveller. Where an address isn't known it can be, and members of the club
 * sign in under one that is made from their number.
 */
function mayBelongTo(user: User, email: string): boolean {
  if (App.featureAuthentication.authenticationMode === AuthenticationMode.FFID) return true;
  const addresses = [user.email, ...user.providerData.map((provider) => provider.email)].filter(Boolean);
  return !email || !addresses.length || addresses.some((address) => isSame(address, email));
}

/** Adds the sign-in that has waited for this account. Another person's account never gets it. */
export async function joinPendingSignIn(user: User | null): Promise<void> {
  const waiting = pendingSignIn.current;
  if (!user || !waiting) return;
  pendingSignIn.current = undefined;
  if (!mayBelongTo(user, waiting.email)) return;
  const { linkWithCredential } = await firebaseAuthLoader.library();
  await linkWithCredential(user, waiting.credential).catch(console.error);
}
