import { InputType } from '@/core/constants/inputType';
import { createRegex } from '@/core/patterns';
import type { FormDefinition, FormFieldDefinition } from '@/core/records/form';
import type { PreferenceFormEntry, PreferenceFormInputsDefinition } from '@/core/records/preferenceForm';
import { trimUnicode } from '@/core/text';

interface FormSection {
  /** Translation key. */
  heading?: string;
  rows: FormDefinition;
}

export interface AirportPairField extends FormFieldDefinition {
  departureInputKey?: string;
  arrivalInputKey?: string;
}

/** The generator has these kinds under other names. */
const sameKinds: Partial<Record<string, InputType>> = {
  countryPicker: InputType.Country,
  provincePicker: InputType.Province,
};

const typed: Partial<Record<string, FormFieldDefinition>> = {
  text: { keyboardType: 'default', errorMessage: 'REGEX_NOT_MATCHED' },
  email: { keyboardType: 'email-address', errorMessage: 'check_email' },
  'phone-pad': { keyboardType: 'phone-pad', errorMessage: 'REGEX_NOT_MATCHED' },
  number: { keyboardType: 'number-pad', errorMessage: 'REGEX_NOT_MATCHED' },
};

/**
 * A profile keeps what is typed as it is; tickets get their plain letters when it books. Where the airline's pattern takes
 * plain letters only, a name with an accent could never be saved otherwise.
 */
function takesAccents({ validationRegex }: PreferenceFormEntry): boolean {
  const pattern = validationRegex ? createRegex(validationRegex) : undefined;
  const fits = (text: string) => !pattern || text.search(pattern) >= 0;
  return ['Hélène', 'HÉLÈNE'].every((name) => fits(name) || !fits(trimUnicode(name)));
}

/** Whether an entry's words stand in the empty field, not above it. */
const isTime = ({ inputType }: PreferenceFormEntry) => inputType === 'timePicker' || inputType === 'dob';

function toField(entry: PreferenceFormEntry): AirportPairField {
  const { inputType = '', label, placeHolder, sectionLabel, countryInputKey, inputs: _, ...same } = entry;
  return {
    autoCapitalize: 'none',
    ...same,
    ...typed[inputType],
    unicodeCharactersAllowed: takesAccents(entry),
    inputType: typed[inputType] ? InputType.Text : (sameKinds[inputType] ?? inputType),
    label: isTime(entry) ? undefined : label,
    labelPosition: 'top',
    placeholder: isTime(entry) ? label : (placeHolder ?? sectionLabel),
    validationBorderStyle: 'box',
    ...(inputType === 'cityPairPicker' && {
      placeholder: 'preferences_choose_destination',
      // A pair with one airport isn't empty, but lacks the other airport.
      errorMessage: 'input_required',
    }),
    countryDataKey: countryInputKey,
  };
}

/**
 * The fields of a nested definition, row by row, named by their paths in the profile. An entry with a heading
 * begins a section. Whatever is switched off, with all in it, neither shows nor counts.
 */
export function formSections(definition: PreferenceFormInputsDefinition = {}): FormSection[] {
  const sections: FormSection[] = [];

  function addRow(entries: PreferenceFormInputsDefinition, parent = '') {
    let row: FormDefinition[number] | undefined;
    for (const [key, entry] of Object.entries(entries).filter(([, { enabled }]) => enabled === true)) {
      let section = sections.at(-1);
      if (!section || entry.sectionLabel) {
        section = { heading: entry.sectionLabel, rows: [] };
        sections.push(section);
        row = undefined;
      }
      if (entry.inputs) {
        for (const inner of entry.inputs) addRow(inner, `${parent}${key}.`);
        row = undefined;
      } else {
        if (!row) {
          row = {};
          section.rows.push(row);
        }
        row[parent + key] = toField(entry);
      }
    }
  }

  for (const [key, entry] of Object.entries(definition)) addRow({ [key]: entry });
  return sections;
}
