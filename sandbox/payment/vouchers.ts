import { Refusal } from '../refusal';
import type { VoucherCriteria } from '../reservations/bookingRequest';
import { isSameName } from '../reservations/isSameName';

interface Voucher {
  dollars: number;
  pin?: string;
  /** The last name of the only person who may use it. */
  owner?: string;
  expired?: boolean;
  spent?: boolean;
}

const vouchers: Record<string, Voucher> = {
  SEA50: { dollars: 50 },
  COAST100: { dollars: 100, pin: '2468' },
  SUMMER30: { dollars: 30, expired: true },
  WAVE20: { dollars: 20, spent: true },
  FRIEND40: { dollars: 40, owner: 'Tran' },
};

export function serialOf({ SerialNumber = '' }: VoucherCriteria): string {
  return SerialNumber.trim().toUpperCase();
}

/** What a voucher is worth, or why it can't be used. One that has paid for a booking is spent. */
export function voucherDollars(criteria: VoucherCriteria, spent: ReadonlySet<string>): number {
  const serial = serialOf(criteria);
  const voucher = Object.hasOwn(vouchers, serial) ? vouchers[serial] : undefined;
  if (!voucher) throw new Refusal(404, 'Voucher.NotFound');
  if (voucher.pin && voucher.pin !== criteria.PersonalIdentificationNumber) {
    throw new Refusal(400, 'Voucher.WrongPin');
  }
  if (voucher.expired) throw new Refusal(400, 'Voucher.Expired');
  if (voucher.spent || spent.has(serial)) throw new Refusal(400, 'Voucher.AlreadyUsed');
  if (voucher.owner && !isSameName(voucher.owner, criteria.LastName)) {
    throw new Refusal(403, 'Voucher.OtherOwner');
  }
  return voucher.dollars;
}
