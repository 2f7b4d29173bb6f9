import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { nameWithCode } from '@/core/airportName';
import { ISO2Country } from '@/core/constants/countries';
import type { AirportRecord } from '@/core/records/reference';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { percentOfWidth } from '@/core/theme/screen';
import { PressableArea } from './buttons/PressableArea';
import { InputCustom, type InputHandle } from './fields/InputCustom';
import { Icon } from './pictures/Icon';
import { AppText } from './text/AppText';

export interface AirportHandle {
  /** Shows the search box and puts the cursor there. */
  focus: () => void;
  /** Shows the airport again, unless something is typed. */
  onBlur: () => void;
  /** Shows the airport again, and clears what is typed. */
  resetInput: () => void;
}

interface Props {
  ref?: Ref<AirportHandle>;
  airport?: AirportRecord | null;
  icon: string;
  iconColor?: ColorValue;
  /** Placeholder of the search box. */
  title: string;
  /** Whether anything can be typed. */
  acceptFocus?: boolean;
  autoFocus?: boolean;
  showAirportCountryName?: boolean;
  /** The shown airport can't be pressed. */
  disabled?: boolean;
  /** The search box got the cursor. */
  onPress?: () => void;
  onValueInputChange?: (search: string) => void;
  /** The search was confirmed on the keyboard. */
  onSubmit?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  textContainerStyle?: StyleProp<ViewStyle>;
}

/** One end of a trip: its airport, or a box to search one in the owner's list. */
export function Airport({
  ref,
  airport,
  icon,
  iconColor,
  title,
  acceptFocus = false,
  autoFocus = false,
  showAirportCountryName = false,
  disabled = false,
  onPress,
  onValueInputChange,
  onSubmit,
  containerStyle,
  textContainerStyle,
}: Props) {
  const [search, setSearch] = useState('');
  const [isSearching, setIsSearching] = useState(false);
  const searchBox = useRef<InputHandle>(null);

  function focus() {
    setIsSearching(true);
    // A box that isn't drawn yet takes the cursor when it appears.
    searchBox.current?.focus();
  }

  const onBlur = () => setIsSearching(false);

  useImperativeHandle(ref, () => ({
    focus,
    onBlur,
    resetInput() {
      setSearch('');
      onBlur();
    },
  }));

  function changeSearch(text: string) {
    setSearch(text);
    onValueInputChange?.(text);
  }

  return (
    <View style={[styles.row, containerStyle]}>
      <Icon name={icon} size={percentOfWidth(5)} color={iconColor} />
      {airport && !isSearching && !search ? (
        <PressableArea
          accessibilityLabel={`${title}: ${nameWithCode(airport)}`}
          disabled={disabled}
          onPress={focus}
          style={[styles.airport, textContainerStyle]}
        >
          <AirportLines airport={airport} hasCountry={showAirportCountryName} />
        </PressableArea>
      ) : (
        <InputCustom
          ref={searchBox}
          editable={acceptFocus}
          autoFocus={autoFocus || isSearching}
          autoCorrect={false}
          returnKeyType="search"
          placeholder={title}
          defaultValue={search}
          onChangeText={changeSearch}
          onSubmitEditing={onSubmit}
          onFocus={() => {
            onPress?.();
            setIsSearching(true);
            onValueInputChange?.(search);
          }}
          onBlur={onBlur}
          onBlurNotCalc
          style={styles.searchBox}
        />
      )}
    </View>
  );
}

function AirportLines({ airport, hasCountry }: { airport: AirportRecord; hasCountry: boolean }) {
  const [language] = airport.airportLanguages;
  const countryCode = airport.country?.countryCode;
  return (
    <>
      {hasCountry && !!countryCode && (
        <AppText numberOfLines={1} isDetail>
          {translate(ISO2Country(countryCode))}
        </AppText>
      )}
      <AppText numberOfLines={2} isStrong>
        {nameWithCode(airport)}
      </AppText>
      <AppText numberOfLines={1} isDetail>
        {language?.airportLanguageDescription || language?.airportLanguageName}
      </AppText>
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', columnGap: Dimensions.paddingDefault },
  airport: { flex: 1, paddingVertical: Dimensions.paddingTiny },
  searchBox: { flex: 1, width: 'auto' },
});
