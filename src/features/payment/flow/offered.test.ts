import { expect, test } from 'vitest';
import type { PaymentMethodConfig } from '@/app/core/parameters';
import { paymentParameters } from '../../../../sandbox/data/paymentParameters';
import { dictionary } from '../../../../sandbox/texts/dictionary';
import { findMethodScreen } from './paymentMethodScreens';

const offered = paymentParameters('').configs_payment_methods as PaymentMethodConfig[];

test.each(offered)('$key has a page and its texts', ({ key, title = '', description = '' }) => {
  expect(findMethodScreen(key)).toBeDefined();
  expect(Object.keys(dictionary)).toEqual(expect.arrayContaining([title, description]));
});
