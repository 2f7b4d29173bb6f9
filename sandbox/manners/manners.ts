import { mapValues } from 'es-toolkit';

/**
 * Other airlines answer in other manners, and each of them is as right as the usual one. Whatever can be switched on here
 * changes how something is said or when it shows, never what is true. Of each manner's forms the first is the usual one,
 * and the second mostly goes together with all the others.
 */
export const forms = {
  /** Records have another key in each answer; all keys that were ever given are understood. */
  newKeys: [false, true],
  /** Lists whose order says nothing come in another order each time. */
  otherOrder: [false, true],
  /**
   * How a member is written that has nothing to say: as an empty text, as `null`, not at all, or as an empty record or list.
   * With each of these, answers also leave out what is known from elsewhere.
   */
  nothing: ['usual', 'text', 'null', 'absent', 'empty'],
  /** Numbers come as texts, and texts that are numbers as numbers. */
  numbersAsTexts: [false, true],
  /** Switches are 1 and 0, or "Y" and "N". */
  switches: ['usual', 'numbers', 'letters'],
  /** Texts that people read or compare are filled up with blanks, as a database's columns are. */
  padded: [false, true],
  /** A booking that waits for its money doesn't say until when. */
  untimedHolds: [false, true],
  /** How a time is written: "2026-03-01 01:00:00+00:00", "2026-03-01T01:00:00Z", or without its zone. */
  times: ['usual', 'offset', 'iso', 'bare'],
  /** What was paid and what is charged differ by a cent, as after a rounding. */
  centsOff: [false, true],
  /** How a currency's pattern is written: "#.##0,00 €", "#,##0 €" or "€#,##0.00". Prices have their cents all the same. */
  patterns: ['usual', 'comma', 'whole', 'front'],
  /** Names and titles come in capitals, and flight numbers with four digits, "0118". */
  oldSpelling: [false, true],
  /** Flight numbers have the airline's letters, too, "MQ118", though these stand beside them. */
  letteredFlights: [false, true],
  /** Bags, priority and the like are sold for each flight of a way by itself, as dishes are. */
  soldByFlight: [false, true],
  /** Extras that are sold out on a flight are listed all the same, without a key to buy them by. */
  listsSoldOut: [false, true],
  /** Places and messages have numbers for ids, which requests have to send back as numbers. */
  numericIds: [false, true],
  /** Texts have their languages in one order, whoever asks. */
  fixedLanguages: [false, true],
  /** How a refusal gives its reasons; with "error" they stand under that name, as a text, and with "numbered" beside a number. */
  reasons: ['usual', 'numbered', 'list', 'record', 'error'],
  /** Answers have a remark beside their data: "Request completed", "No data found", "Done". */
  remarks: [false, true],
  /**
   * A refusal comes with status 200, and only its body says that it is one: by `statusCode`, by `success`, by `code`, or by
   * nothing but words where a record was asked for.
   */
  quietRefusals: ['usual', 'status', 'success', 'code', 'words'],
  /**
   * A changed account or a check-in is answered by a sentence and nothing else: "Update successfully", or why not. Only a later
   * look at the account or the booking tells which.
   */
  savedInWords: [false, true],
  /** Where a way to pay costs nothing on top, no quotation says so, but a remark. */
  freeInWords: [false, true],
  /**
   * The days of a calendar come with the word that their fares are still being collected: two of them on the first question for
   * a route, and all on the next; or all, and always with that word.
   */
  collectsFares: [false, 'atFirst', true],
  /** For so many milliseconds a change doesn't show yet: in bookings, at gateways, in accounts. */
  lateMs: [0, 4000 as number],
  /** Bookings that were cancelled, or not paid in time, can't be found any more. */
  endedAreGone: [false, true],
  /** The answer for a booking that doesn't exist: 404, 400, or one with nothing in it. */
  unknownBooking: ['usual', 'refused', 'empty'],
  /** Travellers whose card is refused get what they wanted all the same, and still have to pay for it. */
  heldRefusals: [false, true],
  /** For so many milliseconds a card's payment is looked at before it is booked or refused. Until then the booking owes it. */
  reviewMs: [0, 180_000 as number],
  /** While a card's payment is looked at, its booking is locked. */
  locksReviewed: [false, true],
  /**
   * A payment that the bank has refused stays in the booking: with nothing paid, or as it was asked for, without a key and as
   * "Declined".
   */
  keepsRefused: [false, true, 'declined'],
  /** Money that has come in is listed as "Pending" for days, or for 20 seconds without a key, or for 20 seconds not at all. */
  received: ['usual', 'pending', 'keyless', 'later'],
  /** The bank books a payment by QR code or domestic card only once it is asked whether it was made. */
  bookedWhenAsked: [false, true],
  /** Charges have a key once they are paid; or from the beginning, or never. */
  chargeKeys: ['usual', 'always', 'never'],
  /** A booking is held until it is paid; or never, or also afterwards. */
  held: ['usual', 'never', 'lasting'],
  /**
   * A booking lists its payments as they were made, what a voucher has paid before what is still to come; or only those that
   * were made; or what is still to come as if it were made.
   */
  payments: ['usual', 'inOrder', 'made', 'early'],
  /** The answer to a payment or a change leaves the charges to the next look at the booking. */
  unpriced: [false, true],
  /** A request with members that no backend knows is refused. */
  strict: [false, true],
} as const;

export type Manners = { -readonly [Name in keyof typeof forms]: (typeof forms)[Name][number] };

export const usualManners = mapValues(forms, ([usual]) => usual) as Manners;

/**
 * All other manners at once, as far as they go together. Travellers couldn't go on while a card is looked at, nor where an answer
 * neither says that a payment has come in nor what it was for.
 */
export const otherManners = {
  ...mapValues(forms, ([, other]) => other),
  reviewMs: 0,
  received: 'usual',
} as Manners;
