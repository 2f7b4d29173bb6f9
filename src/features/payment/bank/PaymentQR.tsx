import type { PaymentPageProps } from '../flow/PaymentPage';
import { BankPayment } from './BankPayment';
import { injectedJavascriptKovabank } from './kovabankPage';
import { saveQrPicture } from './qrPicture';

const WAY = {
  name: 'PaymentQR',
  kind: 'qr_code',
  verifiesAfterMs: 4000,
} as const;

/** Payment by a QR code on the bank's page, which the traveller scans with the bank's app. */
export const PaymentQR = (props: PaymentPageProps) => (
  <BankPayment
    {...props}
    way={WAY}
    title="payment_qrcode"
    injectedJavaScript={injectedJavascriptKovabank}
    onMessage={saveQrPicture}
  />
);
