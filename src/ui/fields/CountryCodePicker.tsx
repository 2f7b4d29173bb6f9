/*
 * Shows the flag and dial code of the owner's country and opens a searchable list of countries
 * over the page. The only state here is whether the list is open. A choice goes up through
 * onChange, and the button shows it once the owner passes it back as country.
 */
import { useMemo, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import type { PhoneCountry } from '@/assets/resourcesPhoneInput/dataCountries';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { percentOfWidth } from '@/core/theme/screen';
import { PressableArea } from '../buttons/PressableArea';
import { Icon } from '../pictures/Icon';
import { Modal } from '../sheets/Modal';
import { AppText } from '../text/AppText';
import { Flag } from './Flag';
import { fieldStyles } from './fieldStyles';
import { PickerList } from './PickerList';
import { orderedCountries } from './phoneNumbers';

interface Props {
  country: PhoneCountry;
  /**
   * Not called when the list is closed without a choice.
   */
  onChange: (country: PhoneCountry) => void;
}

/** The dial code before a phone number, chosen by country. */
export function CountryCodePicker({ country, onChange }: Props) {
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);

  function open() {
    // The phone field beside it may still have the keyboard up, which would take room from the
    // list.
    Keyboard.dismiss();
    setIsOpen(true);
  }

  return (
    <>
      <PressableArea
        accessibilityLabel={`${translate('code_phoneNumber')}: +${country.dialCode}`}
        onPress={open}
        style={[fieldStyles.box, styles.trigger]}
      >
        <Icon name="arrow_drop_down" size={percentOfWidth(4)} color={Colors.txtMainColor} />
        <Flag iso2={country.iso2} />
        <AppText style={fieldStyles.value}>{`+${country.dialCode}`}</AppText>
      </PressableArea>
      <Modal name={translate('code_phoneNumber')} isOpen={isOpen} onRequestClose={close}>
        <View style={styles.page}>
          <Countries
            country={country}
            onBack={close}
            onChange={(chosen) => {
              // Closing doesn't depend on the owner: the list goes away even if the choice is the
              // country already shown or the owner doesn't take it.
              close();
              onChange(chosen);
            }}
          />
        </View>
      </Modal>
    </>
  );
}

/** Built when the list opens: a page can hold the phone fields of nine travellers. */
function Countries({ country, onChange, onBack }: Props & { onBack: () => void }) {
  // Built once for as long as the list is mounted, since translating every name at each render
  // would be wasted work. An entry with iso2 "fr" and dialCode "33" gets its label from
  // Country_FR, "fr" as value and "+33" under names. The entry itself travels along, so a pick
  // hands back the whole country without a search.
  const items = useMemo(
    () =>
      orderedCountries().map((entry) => ({
        entry,
        label: translate(`Country_${entry.iso2.toUpperCase()}`),
        value: entry.iso2,
        detail: entry.dialCode,
        names: `+${entry.dialCode}`,
      })),
    [],
  );

  // The choice is marked by iso2 and not by dial code, because countries can share one, as the
  // United States and Canada do with +1. The same value picks the flag of each row.
  return (
    <PickerList
      items={items}
      selectedValue={country.iso2}
      title={translate('code_phoneNumber')}
      isSearch
      renderIcon={({ value }) => <Flag iso2={value} />}
      onPick={({ entry }) => onChange(entry)}
      onBack={onBack}
    />
  );
}

const styles = StyleSheet.create({
  trigger: { flexDirection: 'row', alignItems: 'center', columnGap: percentOfWidth(1) },
  page: { flex: 1, alignSelf: 'stretch' },
});
