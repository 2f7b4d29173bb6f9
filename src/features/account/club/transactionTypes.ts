import { Colors } from '@/core/theme/colors';

interface TransactionType {
  type: string;
  /** Glyph of the icon font. */
  nameIcon: string;
  backgroundColors: readonly string[];
  /** Translation key. */
  titleKey: string;
}

/** What moves a loyalty account's balance, in the order in which the account lists it. */
export const transactionHistory: readonly TransactionType[] = [
  {
    type: 'PAYMENT',
    nameIcon: 'pay',
    backgroundColors: ['#208AEC', '#28CBFF'],
    titleKey: 'titleHeader_Payment',
  },
  {
    type: 'TOPUP',
    nameIcon: 'add_money',
    backgroundColors: ['#459B02', '#AAFA6B'],
    titleKey: 'add_money',
  },
  {
    type: 'TOPUP_PROMOTION',
    nameIcon: 'Vector-1',
    backgroundColors: [Colors.thirdGradientColor, Colors.firstGradientColor, Colors.secondGradientColor],
    titleKey: 'promotion_transaction',
  },
];

/** How far back the account's transactions can be listed; the keys are translated. */
export const chooseDateTransaction = [
  { key: 'tenDays', days: 10 },
  { key: 'twentyDays', days: 20 },
] as const;
