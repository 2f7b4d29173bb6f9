import { forms, type Manners, usualManners } from './manners';

/** Manners that differ from the usual ones. */
export type MannerSet = Partial<Manners>;

/** All manners, with the usual form for those that the set leaves out: none that was switched on before stays. */
export const exactly = (set: MannerSet): Manners => ({ ...usualManners, ...set });

type Name = keyof Manners;
type Form = [Name, Manners[Name]];

/** How long changes don't show, in milliseconds: once for a moment, and once longer than somebody keeps looking. */
const waits = [4000, 20_000];

const others: Form[] = (Object.keys(forms) as Name[]).flatMap((name) =>
  (name === 'lateMs' ? waits : forms[name].slice(1)).map((form) => [name, form] as Form),
);

const setOf = (...chosen: Form[]) => Object.fromEntries(chosen) as MannerSet;

/**
 * Whether the airline still says somewhere who has paid. Nobody can tell a payment that is "Pending" for days from one that is
 * looked at where neither the hold nor the keys of the charges say it, nor a card that is refused without a word, nor what has
 * come from what is still to come where both are listed alike.
 */
export function isTelling(set: MannerSet): boolean {
  const {
    received,
    held,
    chargeKeys,
    nothing,
    reviewMs,
    locksReviewed,
    heldRefusals,
    keepsRefused,
    payments,
  } = exactly(set);
  if (payments === 'early') return false;
  const isHeldForGood = held === 'lasting' || (nothing === 'empty' && chargeKeys === 'never');
  if (received === 'pending' && isHeldForGood) return false;
  if (reviewMs && !locksReviewed && (chargeKeys !== 'usual' || held === 'never')) return false;
  return !(heldRefusals && !keepsRefused && held === 'never' && chargeKeys === 'always');
}

const pairs = others.flatMap((one, at) =>
  others
    .slice(at + 1)
    .flatMap((other) =>
      one[0] === other[0] || !isTelling(setOf(one, other)) ? [] : [[one, other] as const],
    ),
);

/** Random numbers from 0 to 1, the same ones for the same seed. */
export function randomBy(seed: number): () => number {
  let state = seed >>> 0;
  return () => {
    state = (Math.imul(state, 1_664_525) + 1_013_904_223) >>> 0;
    return state / 2 ** 32;
  };
}

/**
 * Sets of manners to try, without end. The first ones have many at once, so that after some dozen sets each form has met each
 * other one; then comes each form alone, and at last pairs and threes at random.
 */
export function* sets(random: () => number): Generator<MannerSet> {
  const pick = <One>(list: readonly One[]) => list[Math.floor(random() * list.length)] as One;
  const idOf = (one: Form, other: Form) => JSON.stringify([one, other]);
  const open = new Map(pairs.map((pair) => [idOf(...pair), pair]));
  const met = (chosen: Form[]) =>
    pairs
      .filter(([one, other]) => chosen.includes(one) && chosen.includes(other))
      .map((pair) => idOf(...pair));
  while (open.size) {
    const begun: Form[] = [...pick([...open.values()])];
    const names = (Object.keys(forms) as Name[]).filter((name) => !begun.some(([chosen]) => chosen === name));
    for (const name of names.sort(() => random() - 0.5)) {
      const news = others
        .filter((form) => form[0] === name && isTelling(setOf(...begun, form)))
        .map((form) => [form, met([...begun, form]).filter((id) => open.has(id)).length] as const)
        .sort(([, one], [, other]) => other - one);
      if (news[0]) begun.push(news[0][0]);
    }
    for (const id of met(begun)) open.delete(id);
    yield setOf(...begun);
  }
  for (const one of others) yield setOf(one);
  for (;;) {
    yield setOf(...pick(pairs));
    const three = setOf(pick(others), pick(others), pick(others));
    if (isTelling(three)) yield three;
  }
}

export const contains = (all: MannerSet, part: MannerSet) =>
  Object.entries(part).every(([name, form]) => all[name as Name] === form);

export const without = (set: MannerSet, names: readonly string[]): MannerSet =>
  Object.fromEntries(Object.entries(set).filter(([name]) => !names.includes(name)));
