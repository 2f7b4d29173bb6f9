/*
 * Checks the rules that generateFormConfig builds, largely with the default forms and one complete
 * adult whose values the cases override. invalidFields sends a set of values through the schema
 * and returns the paths that fail, so most cases compare lists of field names. Parameters,
 * language and backend client are state outside the cases: those that turn on a parameter set it
 * themselves, and the client is put back after each case that may swap it.
 */
import axios, { AxiosError, type InternalAxiosRequestConfig } from 'axios';
import { afterEach, describe, expect, it, vi } from 'vitest';
import { backendClients } from '@/core/backends/clients';
import { actionsMainInit } from '@/core/facade';
import { type FormDefinition, type FormFieldDefinition, readForms } from '@/core/records/form';
import { bindLanguage } from '@/core/texts/languageInUse';
import { defaultForms } from '../definitions/defaultForms';
import type { FormConditions } from './advancedValidation';
import { generateFormConfig } from './formConfig';

const setParameter = (parameterKey: string, parameterValue: unknown) =>
  actionsMainInit({
    pages: [],
    params: [{ parameterKey, parameterValue }],
    departures: [],
    // No store is needed here; the action is simply handed back.
    dispatch: (action) => action,
  });

type Values = Record<string, unknown>;

/** The paths of the invalid fields. */
async function invalidFields(definition: unknown, values: Values, conditions?: FormConditions) {
  // The values are laid over the form's own starting values before they are judged, so {} stands
  // for a form submitted just as it opened.
  const { initialValues, validationSchema } = generateFormConfig(
    definition as FormDefinition,
    values,
    conditions,
  );
  // Without abortEarly: false, yup would stop at the first failure and the other paths would be
  // lacking.
  const failure = await validationSchema.validate(initialValues, { abortEarly: false }).then(
    () => undefined,
    (error: { inner: { path: string }[] }) => error,
  );
  // A field that breaks two rules is reported twice, hence the Set. When nothing failed the Set is
  // made from undefined and the list is empty.
  return [...new Set(failure?.inner.map(({ path }) => path))];
}

/**
 * Cases change just the fields they are about, so an unexpected path points to the rule at fault.
 * Dates are written day first.
 */
const adult = {
  title: 'Mr',
  name: 'AN',
  surName: 'LE',
  birthday: '01/02/1990',
  nationality: { code: 'VNM', name: 'Vietnam' },
  email: 'an@example.com',
  phoneNumber: '+84912345678',
};
const { bookingPassengerInformation, checkInAdvancePassengerInformation, signUp, createPassword } =
  defaultForms;

it.each([
  ['en-US', ['name', 'middleName', 'surName'], ['firstName', 'middleName', 'lastName']],
  ['vi-VN', ['surName', 'middleName', 'name'], ['lastName', 'middleName', 'firstName']],
])('in %s names are asked for in the order of papers', (language, onTickets, inAccounts) => {
  bindLanguage(() => language);
  // Object.keys follows the order in which generateFormConfig set the fields, so this shows the
  // order of the rows as well as their names. The language must be bound before.
  const namesIn = (definition: FormDefinition | undefined) =>
    Object.keys(generateFormConfig(definition).initialValues).filter((field) => /name$/i.test(field));
  const { child, infant } = bookingPassengerInformation ?? {};
  const forPassport = checkInAdvancePassengerInformation?.adult;
  for (const form of [bookingPassengerInformation?.adult, child, infant, forPassport]) {
    expect(namesIn(form)).toEqual(onTickets);
  }
  expect(namesIn(signUp)).toEqual(inAccounts);
  // A name would stand below the heading of another one.
  const heading = { enabled: true, inputType: 'label' };
  // Both languages expect name before surName here, although vi-VN puts the surname first in the
  // forms above.
  const headed = [{ heading }, { name: { enabled: true } }, { heading }, { surName: { enabled: true } }];
  expect(namesIn(headed as unknown as FormDefinition)).toEqual(['name', 'surName']);
  bindLanguage(() => '');
});

/**
 * The field is called value, so a failure has the path 'value' whatever field is passed in.
 */
const only = (field: FormFieldDefinition) => [{ value: { enabled: true, ...field } }];

describe('the rules of a form', () => {
  it.each([
    ['a complete adult', 'adult', adult, []],
    ['no names', 'adult', { ...adult, name: '', surName: null }, ['name', 'surName']],
    ['a dash for a surname', 'adult', { ...adult, surName: '-' }, ['surName']],
    ['a country still to be chosen', 'adult', { ...adult, nationality: '' }, ['nationality']],
    ['letters that tickets cannot carry', 'adult', { ...adult, name: 'ÁN' }, ['name']],
    ['a phone in Greenland', 'adult', { ...adult, phoneNumber: '+299212345' }, []],
    ['a phone on Niue', 'adult', { ...adult, phoneNumber: '+6834002' }, []],
    ['an address with two @', 'adult', { ...adult, email: 'an@@example.com' }, ['email']],
    ['half a phone number', 'adult', { ...adult, phoneNumber: '+84905123' }, ['phoneNumber']],
    ['a child without an e-mail address or a phone', 'child', { ...adult, email: '', phoneNumber: '' }, []],
    ['an infant with the first adult', 'infant', { ...adult, followAdult: 0 }, []],
    ['an infant with nobody', 'infant', { ...adult, followAdult: -1 }, ['followAdult']],
    ['a type without a form', 'teenager', {}, []],
  ])('%s', async (_, type, values, expected) => {
    // No departure date is given, so fitsFlight lets the birthday of 1990 pass even for a child or
    // an infant. A type without a form has no rules, and nothing can fail.
    expect(await invalidFields(bookingPassengerInformation?.[type], values)).toEqual(expected);
  });

  it.each([
    ['the day before it is twelve', '2030-04-30', []],
    ['its twelfth birthday', '2030-05-01', ['birthday']],
  ])('a child that leaves on %s', async (_, departureDate, expected) => {
    setParameter('config_dob_compare_mode', 'relative');
    // Born on 1 May 2018, the child is 11 on 30 April 2030 and 12 a day later, when the child's
    // form no longer fits.
    const values = { ...adult, birthday: '01/05/2018' };
    expect(await invalidFields(bookingPassengerInformation?.child, values, { departureDate })).toEqual(
      expected,
    );
  });

  it('gives who turns 2 on the way a seat from the start', async () => {
    setParameter('config_dob_compare_mode', 'relative');
    // The second birthday, 5 May 2027, falls between these two flights: the traveller is 1 on the
    // way out and 2 on the way back.
    const flights = ['2027-05-01', '2027-05-08'].map((departureDate) => ({
      flight: { departureDate, flights: [] },
    })) as unknown as NonNullable<FormConditions['flights']>;
    // With an adult to fly with, the infant's form has nothing but the birthday left to refuse.
    const values = { ...adult, followAdult: 0, birthday: '05/05/2025' };
    const invalidFor = (type: 'child' | 'infant', trip: FormConditions['flights'] = flights) =>
      invalidFields(bookingPassengerInformation?.[type], values, {
        departureDate: '2027-05-01',
        flights: trip,
      });
    expect(await invalidFor('infant')).toEqual(['birthday']);
    expect(await invalidFor('child')).toEqual([]);
    // With the first flight alone the traveller is still 1 throughout, so the same birthday suits
    // an infant.
    expect(await invalidFor('infant', flights.slice(0, 1))).toEqual([]);
  });

  it('asks a child for an e-mail address and a phone when it is the first passenger', async () => {
    // The same values pass for a child in the first table; what differs here is isPrimaryPax.
    const values = { ...adult, email: '', phoneNumber: '' };
    const invalid = await invalidFields(bookingPassengerInformation?.child, values, { isPrimaryPax: true });
    expect(invalid).toEqual(['email', 'phoneNumber']);
  });

  it.each([
    ['Abcdef1!', true],
    ['Abcde1!', false],
    ['abcdef1!', false],
    ['Abcdefg1', false],
  ])('password %s', async (password, isValid) => {
    // Each refused password lacks one thing that 'Abcdef1!' has: 'Abcde1!' is 7 characters long
    // instead of 8, 'abcdef1!' has no capital and 'Abcdefg1' no sign. Both entries are alike, so
    // the repetition can't be what fails.
    const invalid = await invalidFields(createPassword, { password, repassword: password });
    expect(invalid).toEqual(isValid ? [] : ['password']);
  });

  it.each([
    [false, [0, 0, 0, 1, 0, 1]],
    [true, [1, 1, 1, 1, 0, 1]],
  ])('checks the length of what is entered; required: %s', async (required, expected) => {
    const field = { inputType: 'text', required, minLength: 2, maxLength: 3 };
    // In the order of the expected numbers, 1 for invalid: 'a' is below the minimum of 2 and
    // 'abcd' above the maximum of 3 in both runs. The first three are empty and fail just when the
    // field is required, not for being too short.
    const values = [undefined, null, '', 'a', 'ab', 'abcd'];
    const invalid = await Promise.all(
      values.map((value) => invalidFields(only(field), { value }).then((paths) => paths.length)),
    );
    expect(invalid).toEqual(expected);
  });

  it('reaches values below others', async () => {
    // The dot makes two levels, in the rules as in the values: the form starts with { contact: {
    // phone: '' } }, and yup joins the levels again in the path of the failure.
    const definition = [{ 'contact.phone': { enabled: true, required: true, inputType: 'text' } }];
    expect(await invalidFields(definition, {})).toEqual(['contact.phone']);
    expect(await invalidFields(definition, { contact: { phone: '1' } })).toEqual([]);
  });

  it('checks each travel document by its type', async () => {
    const document = { firstName: 'An', number: 'B1', birthDate: '01/02/1990', issuingCity: 'Hue' };
    const country = { code: 'VNM' };
    const passport = {
      ...document,
      travelDocumentType: { key: 'P', value: 'Passport' },
      lastName: '',
      expiryDate: '01/02/2040',
      nationCountry: country,
      issuingCountry: null,
    };
    // The first document is of a type without rules and the second lacks two values, so the paths
    // must carry the index 1.
    const documents = [{ travelDocumentType: { key: 'X', value: 'Licence' } }, passport];
    const values = { ...adult, gender: 'Male', nationCountry: country, documents };
    expect(await invalidFields(checkInAdvancePassengerInformation?.adult, values)).toEqual([
      'documents[1].lastName',
      'documents[1].issuingCountry',
    ]);
    setParameter('config_dob_compare_mode', 'relative');
    // The passport runs out on 1 February 2040, a month before this flight. isBooked makes
    // fitsFlight pass dates whose restrictions have a max, which spares the birthday of 1990,
    // while the expiry date is still compared. documentsRule has to hand both conditions on to the
    // documents for this.
    const onLaterFlight = { departureDate: '2040-03-01', isBooked: true };
    // A child who has turned 12 since the way out still flies back, but not with a passport that has run out.
    const grown = await invalidFields(checkInAdvancePassengerInformation?.child, values, onLaterFlight);
    expect(grown.sort()).toEqual([
      'documents[1].expiryDate',
      'documents[1].issuingCountry',
      'documents[1].lastName',
    ]);
  });

  it('does without what an editor wrote wrongly', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    const rows = [
      null,
      'row',
      { lost: null, shape: { enabled: true, inputType: 'hologram', validationRegex: '/[/' } },
      { name: { enabled: true, required: true, maxLength: 'long', label: 7 } },
      { documents: { enabled: true, inputType: 'travelDocument' } },
    ];
    // The same rows are given once as a form of their own and once below a passenger type, as both
    // shapes occur. 'rows' is a text where a list belongs.
    const forms = readForms({ signUp: rows, bookingPassengerInformation: { adult: rows, child: 'rows' } });
    for (const definition of [forms?.signUp, forms?.bookingPassengerInformation?.adult]) {
      // The unknown input type is treated as text and takes 'x' despite its broken pattern. A
      // document without rules for its type may be empty. What remains is the name, still required
      // though its maxLength and label are unusable.
      expect(await invalidFields(definition, { shape: 'x', documents: [{}] })).toEqual(['name']);
      expect(await invalidFields(definition, { name: 'Lan' })).toEqual([]);
    }
    expect(forms?.bookingPassengerInformation).not.toHaveProperty('child');
    for (const nothing of [{}, [], 'forms']) expect(readForms(nothing)).toBeUndefined();
    vi.mocked(console.error).mockRestore();
  });

  it('starts from what is known of the traveller', () => {
    const { initialValues } = generateFormConfig(signUp, { firstName: 'AN', extra: 1 });
    // Known values go over the built ones: firstName replaces the empty text, lastName keeps it,
    // and extra stays although it isn't asked for.
    expect(initialValues).toMatchObject({ firstName: 'AN', lastName: '', extra: 1 });
    expect(initialValues).not.toHaveProperty('weight');
  });
});

describe('a rule that depends on the aircraft', () => {
  // Takes the first weight field found in the adult's rows, with the advanced rule that the cases
  // below rely on.
  const weight = { ...bookingPassengerInformation?.adult?.flatMap((row) => row.weight ?? [])[0] };
  const flightsOn = (...models: string[]) =>
    models.map((name) => ({
      flight: { flights: [{ aircraftModel: { name } }] },
    })) as unknown as FormConditions['flights'];
  // The form is left empty, so a failure means that the field is required.
  const isRequired = async (conditions: FormConditions) =>
    (await invalidFields(only({ ...weight, enabled: true }), {}, conditions)).length > 0;

  it('asks for the weight on the listed models, on any of the flights', async () => {
    setParameter('configs_aircraft_models_weight_required', ['ATR 72']);
    expect(await isRequired({ flights: flightsOn('A321') })).toBe(false);
    // One listed model among those flown is enough for the rule's passed branch; the A321 alone
    // led to notPassed.
    expect(await isRequired({ flights: flightsOn('A321', 'ATR 72') })).toBe(true);
    // Nothing is known of the flight: the field's own setting holds.
    expect(await isRequired({})).toBe(true);
  });
});

describe('a text that the backend checks', () => {
  // Taken while the cases are being collected, before answer replaces the client, so that
  // afterEach can put the real one back.
  const { velaApi } = backendClients;
  const requests: InternalAxiosRequestConfig[] = [];
  const answer = (status: number) => {
    // Emptied in place, since the adapters and the expectations share this one array.
    requests.length = 0;
    backendClients.velaApi = axios.create({
      adapter: async (config) => {
        requests.push(config);
        const response = { status, config, data: '', statusText: '', headers: {} };
        // Axios judges the status inside its built-in adapters, so one that stands in for them has
        // to reject by itself.
        if (status >= 300) throw new AxiosError('refused', undefined, config, undefined, response);
        return response;
      },
    });
  };
  afterEach(() => {
    backendClients.velaApi = velaApi;
  });

  // isSubmitting is what lets a request go out. The blanks around the name must be gone from the
  // URL, while the one inside becomes %20.
  const submit = (loyaltyNumber: string) =>
    invalidFields(bookingPassengerInformation?.adult, {
      ...adult,
      name: '  AN CO ',
      isSubmitting: true,
      loyaltyNumber,
    });

  it.each([
    ['MQ1234', 200, '/api/loyaltyIds/MQ1234?firstName=AN%20CO&lastName=LE', true],
    ['A/../../x', 204, '/api/loyaltyIds/A%2F..%2F..%2Fx?firstName=AN%20CO&lastName=LE', true],
    ['MQ9999', 404, '/api/loyaltyIds/MQ9999?firstName=AN%20CO&lastName=LE', false],
    ['', 200, undefined, true],
    ['MQ123', 200, undefined, false],
    ['123456', 200, undefined, false],
  ])('%s', async (number, status, url, isValid) => {
    answer(status);
    expect(await submit(number)).toEqual(isValid ? [] : ['loyaltyNumber']);
    // Slashes in a number are encoded, so it remains a single segment of the path. The last two
    // numbers are refused without a request, and an empty one passes without any.
    expect(requests.map((request) => request.url)).toEqual(url ? [url] : []);
  });

  it('is not judged where the account says so', async () => {
    answer(404);
    const values = { ...adult, loyaltyNumber: '7781000002', isSubmitting: true };
    const isKnown = (field: string, value: unknown) => field === 'loyaltyNumber' && value === '7781000002';
    const form = bookingPassengerInformation?.adult;
    // Without isKnown this number is refused on the spot; with it, onlineRule accepts before
    // checkOnline is called. Neither way sends anything, as the last expectation shows.
    expect(await invalidFields(form, values)).toEqual(['loyaltyNumber']);
    expect(await invalidFields(form, values, { isKnown })).toEqual([]);
    expect(requests).toEqual([]);
  });

  it.each(['', ' ', null])(
    'is still to be entered where neither its owner nor the account has any: %j',
    async (number) => {
      const asked = { inputType: 'textValidationApi', required: true, validationRegex: '/.+/' } as const;
      const form = only({ ...asked, validationRequest: undefined });
      // isKnown says yes to whatever it is asked, yet an empty value must still fail: onlineRule
      // doesn't ask it about one.
      expect(
        await invalidFields(form, { value: number, isSubmitting: true }, { isKnown: () => true }),
      ).toEqual(['value']);
    },
  );

  it('is not sent while the traveller types; the verdict of the last submit stands', async () => {
    answer(200);
    const form = bookingPassengerInformation?.adult;
    const typing = { ...adult, loyaltyNumber: 'MQ12345', isSubmitting: false };
    expect(await invalidFields(form, typing)).toEqual([]);
    // formError holds the verdict of the last submit; an entry for the field is enough to fail it,
    // even an empty one.
    expect(await invalidFields(form, { ...typing, formError: { loyaltyNumber: {} } })).toEqual([
      'loyaltyNumber',
    ]);
    // Nobody has to have one.
    const deleted = { ...typing, loyaltyNumber: '', formError: { loyaltyNumber: {} } };
    expect(await invalidFields(form, deleted)).toEqual([]);
    expect(requests).toEqual([]);
  });

  it('arrives in the body exactly as typed', async () => {
    answer(200);
    // Quotes and a backslash would break out of the text if it were pasted into finished JSON, and
    // role could become 'admin'. The body must keep role as 'guest' and count as a number.
    const typed = 'a", "role": "admin\\';
    const field = {
      inputType: 'textValidationApi',
      validationRegex: '/.+/',
      validationRequest: {
        url: '/check',
        method: 'post',
        pathParams: [],
        queryParams: [],
        body: {
          payload: { who: ['{{name}}'], role: 'guest', count: 1 },
          valuesFromDataKeys: [{ key: 'name', valueFromDataKey: 'value' }],
        },
      },
    };
    expect(await invalidFields(only(field), { value: typed, isSubmitting: true })).toEqual([]);
    // Axios has already turned the body into JSON when the adapter gets it, hence the parsing.
    expect(JSON.parse(requests[0]?.data)).toEqual({ who: [typed], role: 'guest', count: 1 });
  });

  it('cannot lead to another path', async () => {
    answer(200);
    const field = {
      inputType: 'textValidationApi',
      validationRegex: '/.+/',
      validationRequest: {
        url: '/api/{{id}}/check',
        method: 'get',
        pathParams: [{ key: 'id', valueFromDataKey: 'value' }],
        queryParams: [],
      },
    };
    // Encoding leaves dots as they are, and '/api/../check' would resolve to '/check'. The value
    // therefore has to fail before a request is made.
    expect(await invalidFields(only(field), { value: '..', isSubmitting: true })).toEqual(['value']);
    expect(requests).toEqual([]);
  });
});
