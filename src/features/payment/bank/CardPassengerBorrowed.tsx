import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { regexPhone } from '@/core/patterns';
import { SETTING } from '@/core/settings';
import { nameOnTicket } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { PhoneNumberInput } from '@/forms/DefinedForm';
import { useAppStore } from '@/state/hooks';
import { Card } from '@/ui/Card';
import { Autocomplete } from '@/ui/fields/Autocomplete';
import { CheckBox } from '@/ui/fields/CheckBox';
import { FieldLabel } from '@/ui/fields/FieldLabel';
import { InputCustom, type InputCustomProps } from '@/ui/fields/InputCustom';
import { AppText } from '@/ui/text/AppText';
import { Heading } from '@/ui/text/Heading';

const empty = {
  fullName: '',
  numberID: '',
  phoneNumber1: '',
  phoneNumber2: '',
  email: '',
  address: '',
};

type Field = keyof typeof empty;

const LONGEST_NUMBER = 10;

/** Form for the person who takes the loan. What is typed here isn't sent anywhere. */
export function CardPassengerBorrowed() {
  const { getState } = useAppStore();
  const [borrower, setBorrower] = useState(empty);
  const [isChecked, setChecked] = useState(false);
  const [initCode, setInitCode] = useState(SETTING.defaultCountry);

  function copyTraveller(): void {
    const [first] = getState().booking.passengers;
    setChecked(true);
    setBorrower((before) => ({
      ...before,
      fullName: nameOnTicket(first?.name, first?.middleName, first?.surName),
      phoneNumber1: first?.mobileNumber || first?.phoneNumber || '',
      email: first?.email ?? '',
    }));
  }

  const field = (name: Field, label: string, placeholder: string): InputCustomProps => ({
    label: translate(label),
    placeholder: translate(placeholder),
    required: true,
    typeInput: 'line',
    defaultValue: borrower[name],
    dataContext: { name },
    onChangeText: (text) => setBorrower((before) => ({ ...before, [name]: text })),
  });
  const phone = (name: Field, label: string) => (
    <View>
      <FieldLabel text={translate(label)} required />
      <PhoneNumberInput
        {...field(name, label, 'phone_number')}
        starNotShow
        regex={regexPhone}
        maxLength={LONGEST_NUMBER}
        defaultCountryCode={initCode}
        onChangeCountryCode={setInitCode}
      />
    </View>
  );
  const place = (name: string) => (
    <Autocomplete label={translate(name)} data={[]} requireLabel isSearch typeInput="line" />
  );

  return (
    <View style={styles.part}>
      <Heading>{translate('info_passenger_loan')}</Heading>
      <Card style={styles.card}>
        <CheckBox
          isCircleDot
          label={translate('map_info_payment_visa')}
          isChecked={isChecked}
          onCheckedChange={copyTraveller}
        />
        <InputCustom {...field('fullName', 'customer_full_name', 'your_full_name')} />
        <InputCustom {...field('numberID', 'number_cmnd', 'your_cmnd')} />
        {phone('phoneNumber1', 'phone_number 1')}
        {phone('phoneNumber2', 'phone_number 2')}
        <InputCustom {...field('email', 'email', 'your_email')} keyboardType="email-address" />
        <AppText>{translate('address_loan_agreement')}</AppText>
        {place('city_province')}
        {place('district')}
        <InputCustom {...field('address', 'place', 'place')} />
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({
  part: { gap: 8 },
  card: { gap: 12, padding: Dimensions.paddingDefault },
});
