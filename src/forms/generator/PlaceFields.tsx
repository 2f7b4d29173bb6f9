import { useEffect, useEffectEvent } from 'react';
import { useWatch } from 'react-hook-form';
import { countriesToIos2 } from '@/core/constants/countries';
import { InputType } from '@/core/constants/inputType';
import type { CountryRecord } from '@/core/records/reference';
import { getTranslateProvince } from '@/core/texts/provinceNames';
import { useAppSelector } from '@/state/hooks';
import { AutoCompleteCountry } from '@/ui/fields/AutoCompleteCountry';
import { AutoCompleteProvince } from '@/ui/fields/AutoCompleteProvince';
import { findPhoneCountry, homeCountry } from '@/ui/fields/phoneNumbers';
import { activeRows, type FormField } from '../definition';
import { selectProps } from './ChoiceFields';
import { type InputProps, inFrame } from './FieldFrame';

/** What an account knows by its name alone stands in no list. It can be read, and stays until another one is chosen. */
const nameAlone = ({ value }: InputProps['bound']): string | undefined =>
  value?.code ? undefined : value?.name;

const placeProps = (props: InputProps) => {
  const name = nameAlone(props.bound);
  return { ...selectProps(props), ...(name && { placeholder: name, require: false }) };
};

export const CountryField = inFrame((props) => {
  const { name, field, form, bound } = props;

  function choose(country: CountryRecord | undefined) {
    if (!country && nameAlone(bound)) return;
    if (country?.code !== bound.value?.code) {
      const fields = activeRows(form.formDefinition, form.isPrimaryPax).flat();
      const province = fields.find((other) => other.field.inputType === InputType.Province);
      if (province?.field.countryDataKey === name) form.setValue(province.name, null);
      for (const other of fields) showDialCode(other, country);
    }
    bound.write(country);
  }

  /** Until somebody types a phone number, or chooses another code, it has the code of this country. */
  function showDialCode({ name: phone, field: other }: FormField, country: CountryRecord | undefined) {
    const { inputType, dialCodeDataKey = '' } = other;
    const codeOf = (code = '') => (findPhoneCountry(countriesToIos2[code]) ?? homeCountry).iso2;
    const shown = (findPhoneCountry(form.getValues(dialCodeDataKey)) ?? homeCountry).iso2;
    if (inputType === InputType.Phone && !form.getValues(phone) && shown === codeOf(bound.value?.code)) {
      form.setValue(dialCodeDataKey, codeOf(country?.code));
    }
  }

  return (
    <AutoCompleteCountry
      {...placeProps(props)}
      fetchProvince={field.inputType === InputType.Country}
      defaultValue={bound.value?.code}
      valueChange={choose}
    />
  );
});

export const ProvinceField = inFrame((props) => {
  const { field, form, bound } = props;
  const country = useWatch({ control: form.control, name: `${field.countryDataKey}.code` });
  const provinces = useAppSelector(({ main }) => main.provinces[country ?? '']);

  // Most countries have a single entry, which says that there are none, or an empty list.
  const takeOnly = useEffectEvent(() => {
    if (!provinces || provinces.length > 1 || !bound.required || bound.value) return;
    bound.write(provinces[0] ?? { name: getTranslateProvince('NA', country) });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the list comes later than the country
  useEffect(() => takeOnly(), [provinces]);

  return (
    <AutoCompleteProvince
      {...placeProps(props)}
      selectedCountry={country}
      defaultValue={bound.value?.code}
      valueChange={bound.write}
    />
  );
});
