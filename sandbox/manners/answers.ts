import { STATUS_CODES } from 'node:http';
import { isEqual } from 'es-toolkit';
import { isEmpty } from 'es-toolkit/compat';
import type { Answer, SandboxRequest } from '../http';
import type { SandboxState } from '../state';
import { withBookings } from './bookings';
import { withFirstIds, withNumericIds } from './ids';
import { inWords } from './inWords';
import { inFirstWords, withNewKeys } from './keys';
import { type Manners, usualManners } from './manners';
import { type Fields, isRecord } from './members';
import { withNothing } from './nothing';
import { withFixedLanguages, withOtherOrder } from './order';
import {
  withBlanks,
  withCentsOff,
  withLetters,
  withNumbersAsTexts,
  withOldSpelling,
  withPatterns,
  withSwitches,
  withTimes,
  withUntimedHolds,
} from './values';

/** The request with the sandbox's own keys and numbers, in whichever manner the sandbox has given them out. */
export const withOwnKeys = ({ path, query, body, ...request }: SandboxRequest) =>
  withFirstIds({
    ...request,
    path: inFirstWords(path),
    query: inFirstWords(query),
    body: inFirstWords(body),
  });

/** Paths of sign-in services and banks, which answer in no airline's manner. */
const others = /^\/(identity|oauth)\//;

/** How many answers there were. Keys and orders that change with each answer are made from this number. */
let turn = 0;

/** Rewrites an answer as an airline with the present manners gives it. */
export function inManner(answer: Answer, asked: SandboxRequest, state: SandboxState): Answer {
  const { manners } = state;
  const words = manners.savedInWords ? inWords(answer, asked) : undefined;
  if (words) return words;
  const isJson = answer.headers?.['Content-Type']?.startsWith('application/json');
  if (!isJson || others.test(asked.path) || isEqual(manners, usualManners)) return answer;
  turn += 1;
  const said: unknown = JSON.parse(String(answer.body));
  const isRefused = answer.status >= 400;
  const retold = isRefused ? refused(said as Fields, manners) : told(said, asked, state);
  if (retold === undefined) return { status: answer.status };
  const { quietRefusals } = manners;
  return isRefused && quietRefusals !== 'usual'
    ? { ...answer, status: 200, body: JSON.stringify(inSilence(retold as Fields, asked, quietRefusals)) }
    : { ...answer, body: JSON.stringify(retold) };
}

function told(answer: unknown, asked: SandboxRequest, state: SandboxState): unknown {
  const { manners } = state;
  const { times, nothing, switches, patterns } = manners;
  const changes = [
    (said: unknown) => withBookings(said, state, asked.method === 'GET'),
    manners.centsOff && withCentsOff,
    patterns !== 'usual' && ((said: unknown) => withPatterns(said, patterns)),
    manners.oldSpelling && withOldSpelling,
    manners.letteredFlights && withLetters,
    manners.fixedLanguages && withFixedLanguages,
    manners.otherOrder && ((said: unknown) => withOtherOrder(said, turn)),
    manners.newKeys && ((said: unknown) => withNewKeys(said, turn, asked)),
    times !== 'usual' && ((said: unknown) => withTimes(said, times)),
    nothing !== 'usual' && ((said: unknown) => withNothing(said, nothing)),
    manners.untimedHolds && withUntimedHolds,
    manners.numbersAsTexts && withNumbersAsTexts,
    switches !== 'usual' && ((said: unknown) => withSwitches(said, switches)),
    manners.padded && withBlanks,
    manners.numericIds && withNumericIds,
    manners.remarks && ((said: unknown) => withRemark(said, asked.method)),
  ];
  return changes.reduce((said, change) => (change ? change(said) : said), answer);
}

/** Adds a remark to an answer. A request that only has something done gets "Done" and nothing else. */
function withRemark(answer: unknown, method: string): unknown {
  if (!isRecord(answer) || !('data' in answer) || 'message' in answer) return answer;
  const { data } = answer;
  if (data !== null && (typeof data !== 'object' || !isEmpty(data))) {
    return { ...answer, message: 'Request completed' };
  }
  return method === 'GET' || Array.isArray(data)
    ? { ...answer, message: 'No data found' }
    : { data: null, message: 'Done' };
}

/** Requests for one record: a booking, a quotation. */
const forRecord = new RegExp(
  `^/(mobile|api)\\b.*/(${[
    'reservations?|reservationDetail|reservationCheckin',
    'pay|changeSeatsAndAncillaries|handlingAncillary|journeys/[^/]+|changeJourney',
    'quotations|quotationPayment',
  ].join('|')})$`,
  'i',
);

/** A refusal for status 200, in one of four forms. Mere words are only sent for records: elsewhere they could be a remark. */
function inSilence(
  { statusCode, ...refusal }: Fields,
  { path }: SandboxRequest,
  form: Exclude<Manners['quietRefusals'], 'usual'>,
): Fields {
  switch (form) {
    case 'success':
      return { data: null, success: false, ...refusal };
    case 'code':
      return { data: null, code: statusCode, ...refusal };
    case 'words':
      if (forRecord.test(path)) return { data: null, message: refusal.message ?? refusal.error };
  }
  return { data: null, statusCode, ...refusal };
}

/** A refusal with its reasons in the form that `reasons` names. */
function refused({ message, ...refusal }: Fields, { reasons }: Manners): Fields {
  const error = STATUS_CODES[Number(refusal.statusCode)];
  switch (reasons) {
    case 'numbered':
      return { ...refusal, message, error: { reason: `E${refusal.statusCode}-7` } };
    case 'list':
      return { ...refusal, message: [message], error };
    case 'record':
      return { ...refusal, message: { reason: message }, error };
    case 'error':
      return { ...refusal, error: message };
    default:
      return { ...refusal, message };
  }
}
