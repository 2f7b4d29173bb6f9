import { useWatch } from 'react-hook-form';
import { InputType } from '@/app/core/constants/inputType';
import type { CountryRecord } from '@/app/core/records/reference';
import { AutoCompleteCountry } from '@/ui/fields/AutoCompleteCountry';
import { AutoCompleteProvince } from '@/ui/fields/AutoCompleteProvince';
import { activeRows } from '../definition';
import { selectProps } from './ChoiceFields';
import { FieldFrame } from './FieldFrame';
import { type FieldProps, useFormField } from './formField';

export function CountryField(props: FieldProps) {
  const { name, field, form } = props;
  const bound = useFormField(props);

  function choose(country: CountryRecord | undefined) {
    const province = activeRows(form.formDefinition, form.isPrimaryPax)
      .flat()
      .find((other) => other.field.inputType === InputType.Province);
    if (province?.field.countryDataKey === name && country?.code !== bound.value?.code) {
      form.setValue(province.name, null);
    }
    bound.write(country);
  }

  return (
    <FieldFrame {...props} bound={bound}>
      <AutoCompleteCountry
        {...selectProps(bound, props)}
        fetchProvince={field.inputType === InputType.Country}
        defaultValue={bound.value?.code}
        valueChange={choose}
      />
    </FieldFrame>
  );
}

export function ProvinceField(props: FieldProps) {
  const { field, form } = props;
  const bound = useFormField(props);
  const country = useWatch({ control: form.control, name: `${field.countryDataKey}.code` });

  return (
    <FieldFrame {...props} bound={bound}>
      <AutoCompleteProvince
        {...selectProps(bound, props)}
        selectedCountry={country}
        defaultValue={bound.value?.code}
        valueChange={bound.write}
      />
    </FieldFrame>
  );
}
