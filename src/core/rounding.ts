/** An amount in units of its last decimal. 15 digits drop the error that binary fractions add (1.005 × 100 is 100.4999…). */
export const toWholeUnits = (amount: number, digits: number) =>
  Math.round(Number((amount * 10 ** digits).toPrecision(15)));
