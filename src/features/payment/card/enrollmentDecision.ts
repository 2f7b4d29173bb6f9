/*
 * Turns the answer to the enrolment check into the next step of the payment. The status is judged
 * first, and a successful one must still be borne out by the bank's enrolment and check codes. The
 * order of the tests matters, because these codes may contradict each other.
 */
import type { CardAuthentication } from '@/state/payment/cardCriteria';
import { CYBS_EnrollmentStatuses, CYBS_ParesStatus, CYBS_VeResEnrolled, isOneOf } from './cybersource';
import type { Enrollment } from './payerAuthentication';

/**
 * A 'pay' without authentication comes from a bypassed check.
 */
export type Decision =
  | { next: 'pay'; authentication?: CardAuthentication }
  | { next: 'challenge' }
  | { next: 'refuse'; message?: string };

/** What follows from the bank's answer. Whatever isn't plainly a yes is a no. */
export function decide({ status, consumerAuthenticationInformation: bank }: Enrollment): Decision {
  const { PENDING_AUTHENTICATION, AUTHENTICATION_SUCCESSFUL, AUTHENTICATION_FAILED } =
    CYBS_EnrollmentStatuses;
  if (status === PENDING_AUTHENTICATION) return { next: 'challenge' };
  if (status === AUTHENTICATION_FAILED) return { next: 'refuse', message: bank.cardholderMessage };
  if (status !== AUTHENTICATION_SUCCESSFUL) return { next: 'refuse' };
  // Stands before the check's outcome, so enrolment 'N' with paresStatus 'Y' is refused.
  if (isOneOf(CYBS_VeResEnrolled.FAILED_AUTHENTICATION, bank.veresEnrolled)) return { next: 'refuse' };
  if (isOneOf(CYBS_ParesStatus.SUCCESSFUL, bank.paresStatus)) {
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
  // The bank wants no check, whatever else it says of one.
  const isBypassed = isOneOf(CYBS_VeResEnrolled.BYPASSED_AUTHENTICATION, bank.veresEnrolled);
  // Reached without a successful paresStatus: enrolment 'B' with 'N' pays, 'Y' with 'U' is
  // refused, and so is an answer without codes.
  return { next: isBypassed ? 'pay' : 'refuse' };
}
