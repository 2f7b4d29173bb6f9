import { refusalOf } from '@/app/core/failures';

/** Whether nobody can have the fare any more: somebody was faster. */
export function isSoldOut(error: unknown): boolean {
  const body = refusalOf(error)?.data;
  return /sold ?out/i.test(body?.message ?? body?.error?.reason ?? '');
}
