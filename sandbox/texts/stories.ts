import type { TextTable } from './text';

/** What only the developers' stories show. */
export const stories: TextTable = {
  payment_method_paypal_description: ['With your PayPal account.', 'Bằng tài khoản PayPal.'],
  payment_method_paymongo_title: ['PayMongo', 'PayMongo'],
  payment_method_paymongo_description: ['Philippine cards and banks.', 'Thẻ và ngân hàng Philippines.'],
  payment_method_paymaya_title: ['Maya', 'Maya'],
  payment_method_paymaya_description: ['Your Maya wallet.', 'Ví Maya của bạn.'],
  payment_method_2c2p_title: ['2C2P', '2C2P'],
  payment_method_2c2p_description: ['Banks and wallets.', 'Ngân hàng và ví điện tử.'],
  payment_method_2c2p_long_description: [
    'Banks and wallets of Southeast Asia.',
    'Ngân hàng và ví điện tử Đông Nam Á.',
  ],
  payment_method_2c2potc_title: ['Cash', 'Tiền mặt'],
  payment_method_2c2potc_long_title: ['Cash at a counter', 'Tiền mặt tại quầy'],
};
