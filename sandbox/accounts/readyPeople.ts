/*
 * Describes sample people as account wishes. Each entry states only what differs between them, and
 * the account function spreads it over the nested profile and adds the values they share.
 */
import type { AccountWish } from './accounts';

interface Person {
  title: string;
  /**
   * The last name may be empty, as it is for Sukarni.
   */
  name: [first: string, last: string];
  gender: 'Female' | 'Male';
  /**
   * Independent of the country in home: Máire has IRL here and lives in ESP.
   */
  nationality: string;
  phone: string;
  /** Street, city, postal code and country. */
  home: [street: string, city: string, postalCode: string, country: string];
  /**
   * Its presence alone makes somebody a member.
   */
  memberNumber?: string;
}

/**
 * The address is written twice, as that of the account and as that of the contact details, so the
 * two can't differ. The shared birth date is a leap day, which most years don't have.
 */
const account = (
  email: string,
  { title, name: [firstName, lastName], gender, nationality, phone, home, memberNumber }: Person,
): AccountWish => {
  // The fourth part of home is the country's code, such as ESP, and ends up in the location of the
  // address.
  const [address1, city, postalCode, code] = home;
  return {
    email,
    isMember: memberNumber !== undefined,
    memberNumber,
    profile: {
      ...{ title, firstName, lastName, gender, birthDate: '1988-02-29', reference1: 'PB4471209' },
      nationCountry: { code: nationality },
      personalContactInformation: { phoneNumber: phone, email },
      address: { address1, city, postalCode, location: { country: { code } } },
    },
  };
};

/** People whom a careless form refuses: with names and numbers of other countries, and a home abroad. */
export const readyPeople = {
  maire: account('maire@marenne.example', {
    ...{ title: 'Mrs', name: ['Máire', 'O´Brien'], gender: 'Female', nationality: 'IRL' },
    ...{ phone: '+353871234567', home: ['Calle de Alcalá 42', 'Madrid', '28014', 'ESP'] },
    memberNumber: '7781000002',
  }),
  isil: account('isil@marenne.example', {
    ...{ title: 'Ms', name: ['Işıl', 'Çağlı'], gender: 'Female', nationality: 'TUR' },
    ...{ phone: '+905321234567', home: ['İstiklal Caddesi 8', 'İstanbul', '34433', 'TUR'] },
  }),
  thor: account('thor@marenne.example', {
    ...{ title: 'Mr', name: ['Þór', 'Guðmundsson'], gender: 'Male', nationality: 'ISL' },
    ...{ phone: '+3546112345', home: ['Þórsgata 8', 'Reykjavík', '101', 'ISL'] },
  }),
  sukarni: account('sukarni@marenne.example', {
    ...{ title: 'Mr', name: ['Sukarni', ''], gender: 'Male', nationality: 'IDN' },
    ...{ phone: '+6281234567890', home: ['Jalan Kebon Sirih 17', 'Jakarta', '10340', 'IDN'] },
  }),
} satisfies Record<string, AccountWish>;
