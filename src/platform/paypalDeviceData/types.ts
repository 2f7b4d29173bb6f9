/**
 * Device data by which PayPal recognises a known customer. Every call fails where the payment provider's
 * own collector isn't part of the build.
 */
export interface PaypalDeviceData {
  client(tokenizationKey: string): Promise<void>;
  /** JSON text; its `correlation_id` goes with the payment. */
  getDeviceData(): Promise<string>;
}
