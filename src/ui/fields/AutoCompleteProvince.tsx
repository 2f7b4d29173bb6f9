import { useMemo } from 'react';
import type { ProvinceRecord } from '@/core/records/reference';
import { getTranslateProvince } from '@/core/texts/provinceNames';
import { useAppSelector } from '@/state/hooks';
import { getProvince } from '@/state/main/actions';
import { Autocomplete, type SelectFieldProps } from './Autocomplete';
import type { ValueReport } from './fieldReports';

interface Props extends SelectFieldProps {
  /** Alpha-3 code. Without a country there is nothing to choose. */
  selectedCountry?: string | null;
  /** Never told of an empty choice: a list that can't be loaded must not clear the owner's province. */
  valueChange?: (province: ProvinceRecord, report: ValueReport) => void;
}

/** A province of the country that another field asks for, which also loads the provinces as soon as a country is chosen. */
export function AutoCompleteProvince({
  selectedCountry,
  valueChange,
  defaultValue,
  disabled,
  ...field
}: Props) {
  const provinces = useAppSelector(({ main }) => main.provinces[selectedCountry ?? '']);
  const data = useMemo(
    () =>
      (provinces ?? []).map(({ code, name }) => ({
        label: getTranslateProvince(code, selectedCountry) || name,
        value: code,
      })),
    [provinces, selectedCountry],
  );

  function report(code: string | undefined, valueReport: ValueReport) {
    const province = provinces?.find((candidate) => candidate.code === code);
    if (province) valueChange?.(province, valueReport);
  }

  return (
    <Autocomplete
      {...field}
      data={data}
      request={() => getProvince({ countryCode: selectedCountry ?? '' })}
      defaultValue={data.some(({ value }) => value === defaultValue) ? defaultValue : ''}
      disabled={disabled || !selectedCountry}
      isSearch
      valueChange={report}
    />
  );
}
