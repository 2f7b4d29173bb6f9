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
const nothing = () => ({
  /** Remote parameters changed at run time; undefined takes one out of the list. */
  parameters: new Map<string, unknown>(),
  readNotifications: new Set<string>(),
  /** E-mail by push id. */
  devices: new Map<string, string | undefined>(),
  soldSeats: new Map() as SoldSeats,
  /** Routes whose calendar was asked for. */
  collectedRoutes: new Set<string>(),
  /** Seats on board that somebody has chosen here. */
  assignedSeats: new Set() as AssignedSeats,
  /** In the order in which they were made. */
  reservations: [] as Reservation[],
  /** Serial numbers of vouchers that have paid for a booking. */
  spentVouchers: new Set() as ReadonlySet<string>,
  /** By their reference. */
  authentications: new Map() as Authentications,
  bankPayments: [] as BankPayment[],
  providerPayments: [] as ProviderPayment[],
  /** By their token. */
  paypalOrders: new Map<string, PaypalOrder>(),
  accounts: [] as Account[],
  /** Codes that were sent by e-mail, the newest first. */
  mails: [] as Mail[],
  /** Users who have asked to be known by an e-mail address that no provider vouches for. */
  emailOwners: new Map<string, string>(),
  /** Addresses that are proved by now, as "user address". */
  provenEmails: new Set<string>(),
  /** Ids of places, by the e-mail address of the account that keeps them. */
  favoriteDestinations: new Map<string, Set<string>>(),
  /** By the e-mail address of their owner, once there was a change. */
  preferenceProfiles: new Map<string, PreferenceProfile[]>(),
  /** When each token of the sign-in service came first. */
  tokensSeen: new Map<string, number>(),
  /** What a device has last sent as its login, by its id. */
  logins: new Map<string, string | undefined>(),
  /** Members by the codes that the club's bank has given them. */
  clubLogins: new Map<string, string>(),
  /** Lasts as long as a bank or provider that takes its time needs to pass the money on. */
  latePayment: (): Promise<void> => delay(6000, undefined, { ref: false }),
  /** Sixty flights a day, in three cabins, between Da Nang and Ho Chi Minh City. */
  busy: false,
  manners: { ...usualManners } as Manners,
});

export type Memory = ReturnType<typeof nothing>;

export interface SandboxState extends Memory {
  /** What could be seen before, the oldest first, for as long as what was done since doesn't show. */
  past: Past[];
}

export const createState = (): SandboxState => ({ ...nothing(), past: [] });
