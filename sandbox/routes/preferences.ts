/*
 * Keeps each signed-in traveller's flying preferences in state.preferenceProfiles, a list under
 * their e-mail address. Each route finds the owner from the session first, so an id is looked up
 * among that traveller's own profiles only. Updating, deleting and choosing the default go through
 * change, which puts a new list in place of the old one.
 */
import { randomUUID } from 'node:crypto';
import type { PreferenceProfile } from '../accounts/readyProfiles';
import { signedIn } from '../accounts/session';
import { data, type Router, type SandboxRequest } from '../http';
import { Refusal } from '../refusal';
import type { SandboxState } from '../state';

const path = '/mobile/users/profilePreferences';

/** The ways in which a traveller likes to fly. */
export function registerPreferenceRoutes(router: Router, state: SandboxState): void {
  const ownerOf = (request: SandboxRequest) => signedIn(request, state).email;
  const profilesOf = (email: string) => state.preferenceProfiles.get(email) ?? [];

  /** The profiles with one of them changed, or gone. */
  function change(
    request: SandboxRequest,
    id: unknown,
    changed: (profile: PreferenceProfile) => PreferenceProfile | undefined,
  ) {
    const email = ownerOf(request);
    const profiles = profilesOf(email);
    // Checked first, because the flatMap below would pass over an unknown id without a word.
    if (!profiles.some((profile) => profile.id === id)) throw new Refusal(404, 'ProfileNotFound');
    // An undefined result becomes an empty list, which flatMap drops: that is how a profile is
    // deleted.
    state.preferenceProfiles.set(
      email,
      profiles.flatMap((profile) => (profile.id === id ? (changed(profile) ?? []) : profile)),
    );
    return data(null);
  }

  router.get(path, (request) => data(profilesOf(ownerOf(request))));
  router.post(path, (request) => {
    const email = ownerOf(request);
    // The id and isDefault come after the spread, so values sent for them are overwritten.
    const created = { ...(request.body as object), id: randomUUID(), isDefault: false };
    state.preferenceProfiles.set(email, [...profilesOf(email), created]);
    return data(created);
  });
  router.put(path, (request) => {
    const profile = request.body as PreferenceProfile;
    // The body replaces the whole profile, except that isDefault stays as stored.
    return change(request, profile.id, ({ isDefault }) => ({ ...profile, isDefault }));
  });
  router.delete(`${path}/:id`, (request) => change(request, request.params.id, () => undefined));
  // At most one profile is the default; asked for it again, it isn't any more.
  router.put(`${path}/default/:id`, (request) => {
    const { id } = request.params;
    const email = ownerOf(request);
    // Flips the profile first, then clears the others. With A as default, asking for B gives B
    // true and A false; asking for B again leaves none.
    const answer = change(request, id, (profile) => ({ ...profile, isDefault: !profile.isDefault }));
    state.preferenceProfiles.set(
      email,
      profilesOf(email).map((profile) => (profile.id === id ? profile : { ...profile, isDefault: false })),
    );
    return answer;
  });
}
