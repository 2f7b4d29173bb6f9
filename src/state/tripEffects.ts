import { paymentEffects } from './payment/effects';
import { serviceEffects } from './service/effects';

/** What only the pages of a trip ask for: extras, seats, payments. */
export const tripEffects = [...serviceEffects, ...paymentEffects];
