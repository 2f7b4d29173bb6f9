import type { Fields } from './members';

/** A refusal as a backend gives it that checks its input: with a list of reasons, or a record of them. */
export function withReasons({ message, ...refusal }: Fields, form: 'list' | 'record'): Fields {
  return form === 'list'
    ? { ...refusal, message: [message], error: 'Bad Request' }
    : { ...refusal, message: { reason: message } };
}
