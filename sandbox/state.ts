import { setTimeout as delay } from 'node:timers/promises';
import type { Account } from './accounts/accounts';
import type { Mail } from './accounts/codes';
import type { PreferenceProfile } from './accounts/readyProfiles';
import type { SoldSeats } from './flights/seatsLeft';
import { type Manners, usualManners } from './manners/manners';
import type { Past } from './manners/past';
import type { Authentications } from './payment/authentications';
import type { BankPayment } from './payment/bank/bankPayments';
import type { PaypalOrder } from './payment/providers/paypal';
import type { ProviderPayment } from './payment/providers/providerPayments';
import type { Reservation } from './reservations/reservation';
import type { AssignedSeats } from './services/takenSeats';

/** All that a sandbox remembers between requests. Each area adds its own member. */
export interface SandboxState {
  /** Remote parameters changed at run time; undefined takes one out of the list. */
  parameters: Map<string, unknown>;
  readNotifications: Set<string>;
  /** E-mail by push id. */
  devices: Map<string, string | undefined>;
  soldSeats: SoldSeats;
  /** Seats on board that somebody has chosen here. */
  assignedSeats: AssignedSeats;
  /** In the order in which they were made. */
  reservations: Reservation[];
  /** Serial numbers of vouchers that have paid for a booking. */
  spentVouchers: ReadonlySet<string>;
  /** By their reference. */
  authentications: Authentications;
  bankPayments: BankPayment[];
  providerPayments: ProviderPayment[];
  /** By their token. */
  paypalOrders: Map<string, PaypalOrder>;
  accounts: Account[];
  /** Codes that were sent by e-mail, the newest first. */
  mails: Mail[];
  /** Users who have asked to be known by an e-mail address that no provider vouches for. */
  emailOwners: Map<string, string>;
  /** Addresses that are proved by now, as "user address". */
  provenEmails: Set<string>;
  /** Ids of places, by the e-mail address of the account that keeps them. */
  favoriteDestinations: Map<string, Set<string>>;
  /** By the e-mail address of their owner, once there was a change. */
  preferenceProfiles: Map<string, PreferenceProfile[]>;
  /** Members by the codes that the club's bank has given them. */
  clubLogins: Map<string, string>;
  /** Lasts as long as a bank or provider that takes its time needs to pass the money on. */
  latePayment: () => Promise<void>;
  /** Sixty flights a day, in three cabins, between Da Nang and Ho Chi Minh City. */
  busy: boolean;
  manners: Manners;
  /** What could be seen before, the oldest first, for as long as what was done since doesn't show. */
  past: Past[];
}

export function createState(): SandboxState {
  return {
    parameters: new Map(),
    readNotifications: new Set(),
    devices: new Map(),
    soldSeats: new Map(),
    assignedSeats: new Set(),
    reservations: [],
    spentVouchers: new Set(),
    authentications: new Map(),
    bankPayments: [],
    providerPayments: [],
    paypalOrders: new Map(),
    accounts: [],
    mails: [],
    emailOwners: new Map(),
    provenEmails: new Set(),
    preferenceProfiles: new Map(),
    clubLogins: new Map(),
    favoriteDestinations: new Map(),
    latePayment: () => delay(6000, undefined, { ref: false }),
    busy: false,
    manners: { ...usualManners },
    past: [],
  };
}
