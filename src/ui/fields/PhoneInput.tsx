import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { PhoneCountry } from '@/assets/resourcesPhoneInput/dataCountries';
import { CountryCodePicker } from './CountryCodePicker';
import { reportOf } from './fieldReports';
import { InputCustom, type InputCustomProps } from './InputCustom';
import { findPhoneCountry, homeCountry, joinPhone, readPhone, splitPhone } from './phoneNumbers';

interface Props extends Omit<InputCustomProps, 'iconComponent' | 'prefix' | 'style'> {
  /** Two letters. Counts while the number has no other country's dial code. */
  defaultCountryCode?: string;
  onChangeCountryCode?: (iso2: string) => void;
  styleContainer?: StyleProp<ViewStyle>;
}

/** A phone number, reported with its dial code: "+84912345678". The owner draws the label. */
export function PhoneInput({
  defaultValue = '',
  defaultCountryCode,
  onChangeText,
  onChangeCountryCode,
  dataContext,
  label,
  placeholder,
  maxLength,
  styleContainer,
  ...input
}: Props) {
  const [picked, setPicked] = useState(homeCountry);
  const isValid = useRef(true);
  const { country, number } = splitPhone(defaultValue, findPhoneCountry(defaultCountryCode) ?? picked);

  const read = (typed: string, behind: PhoneCountry) => readPhone(typed, behind, maxLength || undefined);

  const reportCountry = useEffectEvent((iso2: string) => {
    if (iso2 !== defaultCountryCode?.toLowerCase()) onChangeCountryCode?.(iso2);
  });
  useEffect(() => reportCountry(country.iso2), [country.iso2]);

  function pick(chosen: PhoneCountry) {
    setPicked(chosen);
    onChangeCountryCode?.(chosen.iso2);
    const joined = joinPhone(chosen, read(number, chosen));
    if (number) onChangeText?.(joined, reportOf(dataContext, isValid.current));
  }

  return (
    <InputCustom
      keyboardType="phone-pad"
      autoComplete="tel"
      accessibilityLabel={label || placeholder}
      {...input}
      placeholder={placeholder}
      // Numbers have fewer digits in small countries, but not with their dial code.
      whole={(typed) => joinPhone(country, read(typed, country))}
      // The box itself would count blanks, and cut off the end of a pasted number.
      format={(typed) => (typed === number ? typed : read(typed, country))}
      dataContext={dataContext}
      defaultValue={number}
      onChangeText={(typed, report) => {
        isValid.current = report.valid;
        // A number that nobody has touched is reported as its owner has written it.
        onChangeText?.(typed === number ? defaultValue : joinPhone(country, typed), report);
      }}
      iconComponent={<CountryCodePicker country={country} onChange={pick} />}
      style={styleContainer}
    />
  );
}
