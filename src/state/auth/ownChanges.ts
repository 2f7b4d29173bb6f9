import { isEmptyObject, mapValues, omit } from 'es-toolkit';
import type { Id } from '@/core/shapes';
import type { EffectApi } from '../effects';
import { ownChangesSaved } from './actions';
import { changesIn } from './edit';
import { trackTraveller } from './ownRequest';
import type { OwnChange } from './types';

// A backend may show what it has saved only some seconds later, or now and then. So for a minute travellers' own changes lie over
// what is read: nobody misses them, or saves once more what they have just replaced.

const HOLDS_MS = 60_000;

/** What an account holds, and the member by which its records are known. */
const namedBy: Record<OwnChange['kind'], string> = {
  profile: 'userLogonName',
  contacts: 'emergencyContactId',
  travelProfiles: 'id',
  favorites: 'id',
};

/** To be called before the first request of a change, or of a reading. */
export function ownChanges<One extends object>(api: EffectApi, kind: OwnChange['kind']) {
  const isStillHere = trackTraveller(api);
  const idOf = (one: One) => (one as Record<string, Id | undefined>)[namedBy[kind]];
  const isIn = (list: readonly One[], id: Id | undefined) => list.some((one) => idOf(one) === id);

  const lay = (list: One[], { id, isNew, members }: OwnChange): One[] => {
    if (!members) return list.filter((one) => idOf(one) !== id);
    if (isNew) return isIn(list, id) ? list : [...list, members as One];
    return list.map((one) => (idOf(one) === id ? { ...one, ...members } : one));
  };

  const held = () => api.getState().auth.ownChanges.filter(({ until }) => until > Date.now());
  const over = (read: One[]): One[] =>
    held()
      .filter((change) => change.kind === kind)
      .reduce(lay, read);

  /** What is new in a record, with members that were taken away as undefined. Which record is the default only the backend says. */
  const newIn = (one: One, known: One) =>
    omit(changesIn({ before: known, after: { ...mapValues(known, () => undefined), ...one } }), [
      'isDefault' as keyof One,
    ]);

  function hold(before: readonly One[], after: readonly One[]): void {
    const gone = before
      .filter((one) => !isIn(after, idOf(one)))
      .map((one) => ({ id: idOf(one), isNew: false }));
    const there = after.map((one) => {
      const known = before.find((other) => idOf(other) === idOf(one));
      return { id: idOf(one), isNew: !known, members: known ? newIn(one, known) : one };
    });
    const until = Date.now() + HOLDS_MS;
    const changes = [...gone, ...there.filter(({ members }) => !isEmptyObject(members))].flatMap(
      ({ id, ...change }) => (id === undefined ? [] : [{ kind, id, until, ...change }]),
    );
    if (isStillHere()) api.dispatch(ownChangesSaved([...held(), ...changes]));
  }

  return { over, hold, idOf };
}
