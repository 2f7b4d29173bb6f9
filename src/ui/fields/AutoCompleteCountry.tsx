import { useMemo } from 'react';
import { ISO2Country } from '@/core/constants/countries';
import type { CountryRecord } from '@/core/records/reference';
import { translate } from '@/core/texts/translation';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { getProvince } from '@/state/main/actions';
import { sortCountries } from '@/state/main/countries';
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
  const language = useAppSelector(({ system }) => system.language);
  // The store has them in the order of the names that they had at the start, perhaps in another language.
  const data = useMemo(() => {
    const names = countries.map(({ code }) => ({ code, name: translate(ISO2Country(code)) }));
    const { compare } = new Intl.Collator(language || undefined);
    const sorted = sortCountries(names.sort((a, b) => compare(a.name, b.name)));
    return sorted.map(({ code, name }) => ({ label: name, value: code }));
  }, [countries, language]);

  function report(code: string | undefined, valueReport: ValueReport) {
    if (fetchProvince && code) dispatch(getProvince({ countryCode: code }));
    valueChange?.(
      countries.find((country) => country.code === code),
      valueReport,
    );
  }

  return <Autocomplete {...field} data={data} isSearch valueChange={report} />;
}
