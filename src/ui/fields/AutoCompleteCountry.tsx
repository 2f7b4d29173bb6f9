import { useMemo } from 'react';
import { ISO2Country } from '@/app/core/constants/countries';
import type { CountryRecord } from '@/app/core/records/reference';
import { translate } from '@/app/core/translation';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { getProvince } from '@/state/main/actions';
import { Autocomplete, type SelectFieldProps } from './Autocomplete';
import type { ValueReport } from './fieldReports';

interface Props extends SelectFieldProps {
  valueChange?: (country: CountryRecord | undefined, report: ValueReport) => void;
  /** Loads the provinces of the country, for the field that asks for one of them. */
  fetchProvince?: boolean;
}

/** A country, by its alpha-3 code. */
export function AutoCompleteCountry({ valueChange, fetchProvince = true, ...field }: Props) {
  const dispatch = useAppDispatch();
  const countries = useAppSelector(({ main }) => main.countries);
  const data = useMemo(
    () => countries.map(({ code }) => ({ label: translate(ISO2Country(code)), value: code })),
    [countries],
  );

  function report(code: string | undefined, valueReport: ValueReport) {
    if (fetchProvince && code) dispatch(getProvince({ countryCode: code }));
    valueChange?.(
      countries.find((country) => country.code === code),
      valueReport,
    );
  }

  return <Autocomplete {...field} data={data} isSearch valueChange={report} />;
}
