import { useWatch } from 'react-hook-form';
import { InputType } from '@/core/constants/inputType';
import type { CountryRecord } from '@/core/records/reference';
import { AutoCompleteCountry } from '@/ui/fields/AutoCompleteCountry';
import { AutoCompleteProvince } from '@/ui/fields/AutoCompleteProvince';
import { activeRows } from '../definition';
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
    const province = activeRows(form.formDefinition, form.isPrimaryPax)
      .flat()
      .find((other) => other.field.inputType === InputType.Province);
    if (province?.field.countryDataKey === name && country?.code !== bound.value?.code) {
      form.setValue(province.name, null);
    }
    bound.write(country);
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

  return (
    <AutoCompleteProvince
      {...placeProps(props)}
      selectedCountry={country}
      defaultValue={bound.value?.code}
      valueChange={bound.write}
    />
  );
});
