import { Refusal } from '../refusal';
import type { SandboxState } from '../state';
import { type ClubCard, clubCard } from './club';
import { readyProfiles } from './readyProfiles';
import type { SignInService } from './signInService';

/** A country or a province, known by its code, or by its name alone. */
export interface Place {
  code?: string;
  name?: string;
}

export interface Profile {
  title?: string;
  firstName?: string;
  middleName?: string;
  lastName?: string;
  gender?: string;
  birthDate?: string;
  reference1?: string;
  nationCountry?: Place | null;
  passport?: { number?: string } | null;
  personalContactInformation?: { phoneNumber?: string; mobileNumber?: string; email?: string };
  address?: {
    address1?: string;
    city?: string;
    postalCode?: string;
    location?: { country?: Place | null; province?: Place | null };
  };
}

export interface Member {
  number: string;
  pointsAccumulated: number;
  loyaltyTier: { description: string };
}

export interface EmergencyContact {
  emergencyContactId: string;
  [field: string]: string;
}

export interface Account {
  /** The log-on name. */
  email: string;
  /** Absent for travellers who have only ever signed in through Google or Facebook. */
  password?: string;
  /** Whether the code from the e-mail has been entered; before that nobody can sign in. */
  isActive: boolean;
  /** Ids of the sign-in service's users who are this traveller. */
  userIds: Set<string>;
  profile: Profile;
  member?: Member;
  /** The card of the loyalty club, which only the older backend knows. */
  club?: ClubCard;
  wrongPasswords: number;
  contacts: EmergencyContact[];
  /** Public key by device, for signing in by face or finger. */
  devices: Map<string, string>;
}

export interface AccountWish {
  email?: string;
  password?: string;
  /** Further members of the profile, beside the usual ones. */
  profile?: Profile;
  /** Whether the traveller has a tier, points, and two years of payments with the club's card. */
  isMember?: boolean;
  /** The member's number, where it isn't the usual one. */
  memberNumber?: string;
  /** Whether the traveller has profiles of how they like to fly. */
  hasProfiles?: boolean;
}

const MOST_WRONG_PASSWORDS = 5;

/** The membership number that the club always knows. */
export const usualNumber = 'AUREL123456';

export const usualPassword = 'Coast2026!';

export function findAccount({ accounts }: SandboxState, email = ''): Account | undefined {
  const wanted = email.trim().toLowerCase();
  return accounts.find((one) => one.email.toLowerCase() === wanted);
}

export function knownAccount(state: SandboxState, email?: string): Account {
  const account = findAccount(state, email);
  if (!account) throw new Refusal(404, 'UserNotFound');
  return account;
}

export function newAccount(email: string, profile: Profile, password?: string): Account {
  return {
    email: email.trim(),
    password,
    isActive: true,
    userIds: new Set(),
    profile,
    wrongPasswords: 0,
    contacts: [],
    devices: new Map(),
  };
}

/** Adds an account, in place of one that was begun with the same address and whose address was never proven. */
export function addAccount(state: SandboxState, account: Account): Account {
  const taken = findAccount(state, account.email);
  if (taken?.isActive) throw new Refusal(409, 'EmailAreadyExist');
  state.accounts = [...state.accounts.filter((one) => one !== taken), account];
  return account;
}

/** Changes a profile; members that the changes don't name stay. */
export function changeProfile(account: Account, changes: Profile): void {
  const { profile } = account;
  account.profile = {
    ...profile,
    ...changes,
    personalContactInformation: {
      ...profile.personalContactInformation,
      ...changes.personalContactInformation,
    },
    address: { ...profile.address, ...changes.address },
  };
}

export async function closeAccount(
  account: Account,
  state: SandboxState,
  signIn: SignInService,
): Promise<void> {
  for (const userId of account.userIds) await signIn.remove(userId);
  state.accounts = state.accounts.filter((one) => one !== account);
  state.preferenceProfiles.delete(account.email);
  state.favoriteDestinations.delete(account.email);
}

/** An account that can sign in at once. */
export async function openAccount(
  {
    email,
    password = usualPassword,
    profile,
    isMember,
    memberNumber = usualNumber,
    hasProfiles,
  }: AccountWish,
  state: SandboxState,
  signIn: SignInService,
): Promise<Account> {
  // Several sandboxes may share one sign-in emulator, where a new password ends what goes on with the old one.
  const name = email ?? `lan.${Math.random().toString(36).slice(2, 10)}@marenne.example`;
  const account = newAccount(
    name,
    {
      title: 'Ms',
      firstName: 'Lan',
      lastName: 'Tran',
      gender: 'Female',
      birthDate: '1990-04-12',
      reference1: '079190001234',
      nationCountry: { code: 'VNM' },
      personalContactInformation: { phoneNumber: '+84905550123', email: name },
      address: {
        address1: '12 Bach Dang',
        city: 'Hai Chau',
        postalCode: '550000',
        location: { country: { code: 'VNM' }, province: { code: 'DN' } },
      },
      ...profile,
    },
    password,
  );
  if (isMember) {
    account.member = memberWith(memberNumber);
    account.club = clubCard(memberNumber, Date.now());
  }
  if (hasProfiles) state.preferenceProfiles.set(name, readyProfiles());
  state.accounts.push(account);
  account.userIds.add(await signIn.setPassword(account.email, password));
  state.past = [];
  return account;
}

/** The account that the README names. */
export const readyEmail = 'lan@marenne.example';

/** Refuses a wrong password. The reasons are keys of texts that the app has. */
export function checkPassword(account: Account | undefined, password: string): Account {
  if (!account) throw new Refusal(404, 'UserNotFound');
  if (account.wrongPasswords >= MOST_WRONG_PASSWORDS) throw new Refusal(429, 'TooManyWrongPasswords');
  if (account.password !== password) {
    account.wrongPasswords += 1;
    throw new Refusal(401, 'WrongPassword');
  }
  account.wrongPasswords = 0;
  return account;
}

export async function changePassword(
  account: Account,
  password: unknown,
  signIn: SignInService,
): Promise<void> {
  if (typeof password !== 'string' || password.length < 6) throw new Refusal(400, 'weak_password');
  account.userIds.add(await signIn.setPassword(account.email, password));
  account.password = password;
  account.wrongPasswords = 0;
}

const memberWith = (number: string): Member => ({
  number,
  pointsAccumulated: 12_480,
  loyaltyTier: { description: 'Lagoon' },
});

/** An account's membership. Travellers who have linked the club's card are members as well. */
export const membershipOf = ({ member, club }: Account) => member ?? (club && memberWith(club.number));

/** The account as the mobile backend writes it. */
export function accountRecord(account: Account) {
  const { email, profile } = account;
  const member = membershipOf(account);
  return {
    userLogonName: email,
    reservationProfile: { ...profile, ...(member && { loyaltyProgram: { number: member.number } }) },
    ...(member && { loyaltyAccount: member }),
  };
}
