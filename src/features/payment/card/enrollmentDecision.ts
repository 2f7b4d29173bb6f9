import type { CardAuthentication } from '@/state/payment/cardCriteria';
import { EnrollmentStatus, isAuthenticated, isBypassed, isRefusedByBank } from './cybersource';
import type { Enrollment } from './payerAuthentication';

export type Decision =
  | { next: 'pay'; authentication?: CardAuthentication }
  | { next: 'challenge' }
  | { next: 'refuse'; message?: string };

/** What follows from the bank's answer. Whatever isn't plainly a yes is a no. */
export function decide({ status, consumerAuthenticationInformation: bank }: Enrollment): Decision {
  if (status === EnrollmentStatus.Pending) return { next: 'challenge' };
  if (status !== EnrollmentStatus.Successful) return { next: 'refuse', message: bank.cardholderMessage };
  if (isRefusedByBank(bank.veresEnrolled)) return { next: 'refuse' };
  if (isAuthenticated(bank.paresStatus)) {
    return {
      next: 'pay',
      authentication: {
        eci: bank.eciRaw,
        cavv: bank.cavv,
        xid: bank.xid,
        ucaf: bank.ucafAuthenticationData,
        collectionIndicator: bank.ucafCollectionIndicator,
        indicator: bank.ecommerceIndicator,
      },
    };
  }
  return isBypassed(bank.veresEnrolled) && !bank.paresStatus ? { next: 'pay' } : { next: 'refuse' };
}
