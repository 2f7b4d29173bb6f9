import { isOutage, refusalOf } from '@/core/backends/failures';

const reasonOf = (error: unknown) => refusalOf(error)?.reasons.join(' ') ?? '';

/** Whether nobody can have the fare any more: somebody was faster. */
export const saysSoldOut = (error: unknown) => /sold ?out/i.test(reasonOf(error));

/** Whether a voucher pays nothing any more. An outage says nothing about it, though it may name it. */
export const refusesVoucher = (error: unknown) => !isOutage(error) && /voucher/i.test(reasonOf(error));

/** Whether a fare, a seat or a voucher is gone: also what one's own earlier payment leads to. */
export const isTaken = (error: unknown) =>
  saysSoldOut(error) || /AlreadyAssigned|AlreadyUsed/i.test(reasonOf(error));
