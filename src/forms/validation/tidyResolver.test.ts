import type { ResolverOptions } from 'react-hook-form';
import { expect, test } from 'vitest';
import { dataCountries } from '@/assets/resourcesPhoneInput/dataCountries';
import { App } from '@/core/airline/app';
import { InputType } from '@/core/constants/inputType';
import type { FormDefinition } from '@/core/records/form';
import { nameText, patterns, phoneText } from '../definitions/fields';
import { generateFormConfig } from './formConfig';
import { tidyResolver } from './tidyResolver';

App.dataCountries = [...dataCountries];

const text = (validationRegex: string) => ({ inputType: InputType.Text, enabled: true, validationRegex });
const passport = [{ number: text(patterns.alphanumeric) }];
const definition: FormDefinition = [
  { name: { ...text(''), ...nameText } },
  // As an editor may want it.
  { surname: text('/^[a-z]+$/i') },
  { email: text(patterns.email), code: text(patterns.reservationCode) },
  { address: text(patterns.upTo50Characters), weight: text('/^\\d+$/') },
  { password: { ...text(patterns.notBlank), secureTextEntry: true } },
  { phone: { inputType: InputType.Phone, enabled: true, ...phoneText('country') } },
  { papers: { inputType: InputType.TravelDocuments, enabled: true, documentType: { P: passport } } },
];

/** The values that go out, or the names of the fields that are wrong. */
async function submit(values: Record<string, unknown>) {
  const { validationSchema } = generateFormConfig(definition, values);
  const options = { fields: {}, shouldUseNativeValidation: false } as ResolverOptions<object>;
  const answer = await tidyResolver(validationSchema, definition)(values, undefined, options);
  return Object.keys(answer.errors).length ? Object.keys(answer.errors) : answer.values;
}

const paper = (number: string) => ({ papers: [{ travelDocumentType: { value: 'P' }, number }] });

test.each<[string, Record<string, unknown>, unknown]>([
  ['behind a name, and two within', { name: ' Lan  Anh ' }, { name: 'Lan Anh' }],
  ['that don’t break, in a name with accents', { name: 'Þór\u00a0Işıl\u200b' }, { name: 'Thor Isil' }],
  ['within a name that may have none', { surname: 'VAN ANH ' }, ['surname']],
  ['behind an address', { email: 'lan@marenne.example ' }, { email: 'lan@marenne.example' }],
  ['within an address', { email: 'lan. tran@marenne.example' }, { email: 'lan.tran@marenne.example' }],
  [
    'unseen, in an address that keeps its letters',
    { email: 'jörg@marenne.example\u200b' },
    { email: 'jörg@marenne.example' },
  ],
  ['in a code', { code: 'ab1 2cd ' }, { code: 'ab12cd' }],
  ['in digits of another script', paper('C٤ ١٢٠ ۳۴۵'), paper('C4120345')],
  ['in a passport number', paper('C4 120 345 '), paper('C4120345')],
  ['and signs between the digits of an identity card', paper('131.052-308T'), paper('131052308T')],
  ['nowhere, in a number that isn’t whole', { weight: '62.5' }, ['weight']],
  ['in a street', { address: ' 1 Bach Dang ' }, { address: '1 Bach Dang' }],
  ['in too long a street', { address: 'a '.repeat(40) }, ['address']],
  ['in a password', { password: ' open sesame ' }, { password: ' open sesame ' }],
  ['in an account’s phone number', { phone: '+٨٤ ٩٠٥ ٥٥٠ ١٢٣' }, { phone: '+84905550123' }],
  ['in a phone number', { phone: '+84 905 550 123 ' }, { phone: '+84905550123' }],
  [
    'nowhere, but the dial code stands beside it',
    { phone: '0905550123', country: 'vn' },
    { phone: '+84905550123', country: 'vn' },
  ],
])('blanks %s', async (_, values, expected) => {
  expect(await submit(values)).toEqual(expected);
});
