import { loadMultiCityPaymentMethods, loadPaymentMethods } from './paymentMethods';

export const paymentEffects = [loadPaymentMethods, loadMultiCityPaymentMethods];
