/**
 * Other airlines answer in other manners, and each of them is as right as the usual one. Whatever can be switched on here
 * changes how something is said or when it shows, never what is true.
 */
export interface Manners {
  /** What is known by a key has another one in each answer; all that were ever given are understood. */
  newKeys: boolean;
  /** Lists whose order says nothing come in another one. */
  otherOrder: boolean;
  /**
   * How a member is written that has nothing to say: not at all, as `null`, or as an empty record or list. What is known
   * from elsewhere isn't said twice then.
   */
  nothing: 'usual' | 'absent' | 'null' | 'empty';
  /** Numbers come as texts, and texts that are numbers as numbers. */
  numbersAsTexts: boolean;
  /** "2026-03-01T01:00:00Z", "2026-03-01 01:00:00+00:00", or the same without its zone. */
  times: 'usual' | 'iso' | 'offset' | 'bare';
  /** What was paid and what is charged differ by a cent, as after a rounding. */
  centsOff: boolean;
  /** Names and titles come in capitals, and flight numbers with four digits, "0118". */
  oldSpelling: boolean;
  /** Places and messages have numbers for ids, and want them back as such. */
  numericIds: boolean;
  /** Texts have their languages in one order, whoever asks. */
  fixedLanguages: boolean;
  /** How a refusal gives its reasons; with "error" they stand under that name, as a text. */
  reasons: 'usual' | 'list' | 'record' | 'error';
  /** For so long what was done doesn't show yet: in bookings, at gateways, in accounts. */
  lateMs: number;
  /** Bookings that were cancelled, or not paid in time, can't be found any more. */
  endedAreGone: boolean;
  /** How it is said that there is no such booking: by 404, by 400, or by an answer with nothing in it. */
  unknownBooking: 'usual' | 'refused' | 'empty';
  /** A payment that the bank has refused stays in the booking, with nothing paid. */
  keepsRefused: boolean;
  /** A request with members that no backend knows is refused. */
  strict: boolean;
}

export const usualManners: Manners = {
  newKeys: false,
  otherOrder: false,
  nothing: 'usual',
  numbersAsTexts: false,
  times: 'usual',
  centsOff: false,
  oldSpelling: false,
  numericIds: false,
  fixedLanguages: false,
  reasons: 'usual',
  lateMs: 0,
  endedAreGone: false,
  unknownBooking: 'usual',
  keepsRefused: false,
  strict: false,
};

/** All of them at once, as far as they go together. */
export const otherManners: Manners = {
  newKeys: true,
  otherOrder: true,
  nothing: 'null',
  numbersAsTexts: true,
  times: 'offset',
  centsOff: true,
  oldSpelling: true,
  numericIds: true,
  fixedLanguages: true,
  reasons: 'list',
  lateMs: 4000,
  endedAreGone: true,
  unknownBooking: 'refused',
  keepsRefused: true,
  strict: true,
};
