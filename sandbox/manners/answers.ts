import { isEqual } from 'es-toolkit';
import type { Answer, SandboxRequest } from '../http';
import { withFirstKeys, withNewKeys } from './keys';
import { type Manners, usualManners } from './manners';
import type { Fields } from './members';
import { withNothing } from './nothing';
import { withOtherOrder } from './order';
import { withReasons } from './reasons';
import { withCentsOff, withNumbersAsTexts, withTimes } from './values';

/** With the sandbox's own keys in place of those that any earlier answer gave. */
export const withOwnKeys = (request: SandboxRequest, _manners?: Manners): SandboxRequest => ({
  ...request,
  path: withFirstKeys(request.path),
  query: withFirstKeys(request.query),
  body: withFirstKeys(request.body),
});

/** Sign-in services and banks have manners of their own. */
const others = /^\/(identity|oauth)\//;

/** How many answers there were: each is another one, and the same requests bring the same. */
let turn = 0;

/** The same answer as an airline with these manners gives it. */
export function inManner(answer: Answer, { path }: SandboxRequest, manners: Manners): Answer {
  const isJson = answer.headers?.['Content-Type']?.startsWith('application/json');
  if (!isJson || others.test(path) || isEqual(manners, usualManners)) return answer;
  turn += 1;
  const said: unknown = JSON.parse(String(answer.body));
  const retold = answer.status < 400 ? told(said, manners) : refused(said as Fields, manners);
  return retold === undefined ? { status: answer.status } : { ...answer, body: JSON.stringify(retold) };
}

function told(answer: unknown, manners: Manners): unknown {
  const { centsOff, otherOrder, newKeys, times, nothing, numbersAsTexts } = manners;
  let retold = answer;
  if (centsOff) retold = withCentsOff(retold);
  if (otherOrder) retold = withOtherOrder(retold, turn);
  if (newKeys) retold = withNewKeys(retold, turn);
  if (times !== 'usual') retold = withTimes(retold, times);
  if (nothing !== 'usual') retold = withNothing(retold, nothing);
  if (numbersAsTexts) retold = withNumbersAsTexts(retold);
  return retold;
}

const refused = (refusal: Fields, { reasons }: Manners) =>
  reasons === 'usual' ? refusal : withReasons(refusal, reasons);
