import type { ImageSourcePropType } from 'react-native';
import americanExpress from './common/cards/american-express.png';
import jcb from './common/cards/jcb.png';
import mastercard from './common/cards/mastercard.png';
import paypal from './common/cards/paypal.png';
import unknown from './common/cards/unknown.png';
import unionpay from './common/cards/upi.png';
import visa from './common/cards/visa.png';

/** By the brand's key in the card detection. */
export const CardImages: Record<string, ImageSourcePropType | undefined> = {
  'american-express': americanExpress,
  jcb,
  mastercard,
  maestro: mastercard,
  unionpay,
  visa,
  unknown,
  paypal,
};
