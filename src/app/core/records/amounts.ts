/** Of a list of these only the first entry counts, everywhere. */
export interface CurrencyAmount {
  baseAmount: number;
  discountAmount: number;
  taxAmount: number;
  totalAmount: number;
  currency: { code: string };
  exchangeRate?: number;
  /** In fares: what one primary passenger pays in all. */
  grandTotalAmount?: number;
}
