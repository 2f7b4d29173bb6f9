/*
 * Checks how a preference definition becomes sections and fields, how entered values are tidied,
 * and which of them the rules reject. The section and rule tests share one nested definition; the
 * accent cases each build a small one of their own.
 */
import { expect, test } from 'vitest';
import type { PreferenceFormInputsDefinition } from '@/core/records/preferenceForm';
import { listFields, tidyValues } from '../validation/tidyValues';
import { formSections } from './formSections';
import { preferenceRules } from './useGenerateFormValidationSchema';

/**
 * Neither alias nor secret is enabled, yet both lead to a required field. If they counted, the
 * valid values below would fail.
 */
const definition: PreferenceFormInputsDefinition = {
  person: {
    enabled: true,
    sectionLabel: 'traveller',
    inputs: [
      {
        name: { enabled: true, inputType: 'text', required: true, validationRegex: '/^[a-z]+$/i' },
        nickname: { enabled: true, inputType: 'text', validationRegex: '/^[a-z]+$/i', maxLength: 5 },
        alias: { inputType: 'text', required: true },
      },
      { contact: { enabled: true, inputs: [{ email: { enabled: true, inputType: 'email' } }] } },
      { secret: { inputs: [{ number: { enabled: true, inputType: 'number', required: true } }] } },
    ],
  },
  hours: { enabled: true, inputs: [{ start: { enabled: true, inputType: 'timePicker' } }] },
  trip: {
    enabled: true,
    required: true,
    inputType: 'cityPairPicker',
    sectionLabel: 'trip',
    departureInputKey: 'from',
    arrivalInputKey: 'to',
  },
  extras: { enabled: true, required: true, inputType: 'ancillariesSelector' },
};

test('a nested definition gives sections, rows and paths, without what is switched off', () => {
  // The hours have no heading, so they join the traveller's section. Extras likewise follow the
  // trip, but in a new row, because entries at the top level are added one by one.
  const drawn = formSections(definition).map(({ heading, rows }) => [heading, rows.map(Object.keys)]);
  expect(drawn).toEqual([
    ['traveller', [['person.name', 'person.nickname'], ['person.contact.email'], ['hours.start']]],
    ['trip', [['trip'], ['extras']]],
  ]);
});

// Otherwise the section's label, "trip", would stand in as the placeholder.
test('airports are asked for where the definition has no words for it', () => {
  expect(formSections(definition)[1]?.rows[0]?.trip?.placeholder).toBe('preferences_choose_destination');
});

// In the last case "Hélène" fails the pattern but "Helene" passes, so the field refuses accents
// and the value is saved in plain letters.
test.each([
  ['stay', undefined, 'Hélène'],
  ['stay where the airline takes them', '/^\\p{L}+$/u', 'Hélène'],
  ['go where it doesn’t, or nobody could save their name', '/^[a-z]+$/i', 'Helene'],
])('accents %s', (_, validationRegex, saved) => {
  const name = { enabled: true, inputType: 'text', validationRegex };
  const fields = formSections({ name }).flatMap(({ rows }) => listFields(rows));
  expect(tidyValues(fields, { name: 'Hélène' })).toEqual({ name: saved });
});

/**
 * The empty nickname and the null email belong here: neither field is required, so their patterns
 * must not reject them.
 */
const valid = {
  person: { name: 'Lan', nickname: '', contact: { email: null } },
  trip: { from: { code: 'DAD' }, to: { code: 'SGN' } },
  extras: [{ ancillaryItemKey: 'bag' }],
};

// The nickname fails once for its digit and once for having six letters where five are allowed. A
// trip without its arrival and an empty list of extras both count as missing.
test.each([
  [valid, []],
  [{ ...valid, person: { name: '', nickname: 'a1' } }, ['person.name', 'person.nickname']],
  [{ ...valid, person: { name: 'Lan', nickname: 'abcdef' } }, ['person.nickname']],
  [{ ...valid, person: { name: 'Lan', contact: { email: 'lan@' } } }, ['person.contact.email']],
  [{ ...valid, trip: { from: { code: 'DAD' } }, extras: [] }, ['trip', 'extras']],
])('%j is wrong at %j', async (values, wrong) => {
  // Without abortEarly set to false, validation would stop at the first error and the other paths
  // would be lost.
  const paths = await preferenceRules(definition)
    .validate(values, { abortEarly: false })
    .then(
      () => [],
      ({ inner }) => inner.map(({ path }: { path: string }) => path),
    );
  // A field that breaks two rules can be listed twice, and the order of the errors doesn't matter
  // here.
  expect([...new Set(paths)].sort()).toEqual([...wrong].sort());
});
