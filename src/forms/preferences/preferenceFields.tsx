/*
 * Supplies the component for each kind of field in a preference form. Most are wrapped by inFrame
 * and get a bound value with a write function; AirportPair binds itself, because its frame must
 * see a different value than the form holds. The choice fields work alike: options come from a
 * named parameter, the chosen ones are read from the bound value, and a press writes a new value.
 * AirportPair also needs an AirportsContext above it to have a picker to show.
 */
import { type ComponentType, createContext, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { seatZones } from '@/core/airline/parameters';
import { InputType } from '@/core/constants/inputType';
import { getActionsMain, getNamedParam } from '@/core/facade';
import type { PreferenceProfile, PreferredAirport } from '@/core/records/account';
import type { AirportRecord } from '@/core/records/reference';
import { anyText, listOf } from '@/core/shapes';
import { textOr, translate } from '@/core/texts/translation';
import { useAppSelector } from '@/state/hooks';
import { Autocomplete } from '@/ui/fields/Autocomplete';
import { CheckBox } from '@/ui/fields/CheckBox';
import { BootSheet } from '@/ui/sheets/BootSheet';
import { AppText } from '@/ui/text/AppText';
import { busy, WhileLoading } from '@/ui/WhileLoading';
import { GenderField, selectProps, translated } from '../generator/ChoiceFields';
import { ChoicesSheet, FieldTrigger } from '../generator/ChoicesSheet';
import { DateField } from '../generator/DateField';
import { FieldFrame, inFrame } from '../generator/FieldFrame';
import { type FieldProps, useFormField } from '../generator/formField';
import { CountryField, ProvinceField } from '../generator/PlaceFields';
import { TextField } from '../generator/TextField';
import type { AirportPairField } from './formSections';
import { preferredExtras } from './preferredExtras';
import { TimeField } from './TimeField';

const TitleField = inFrame((props) => (
  <Autocomplete
    {...selectProps(props)}
    data={translated(App.titles)}
    defaultValue={props.bound.value}
    valueChange={props.bound.write}
  />
));

/**
 * Holds one zone at most, as an object with its parameterKey. Pressing the chosen zone again
 * writes null, which is the way to clear the field. Without the parameter there are no choices.
 */
const SeatZoneField = inFrame(({ field, bound }) => {
  const zones = getNamedParam(field.lookUpParameter, seatZones) ?? [];
  const isChosen = (key: string) => bound.value?.parameterKey === key;
  const choices = zones.map(({ key, keyLanguage }) => ({ key, label: translate(keyLanguage) }));

  return (
    <ChoicesSheet
      bound={bound}
      icon="seat"
      groups={[{ choices }]}
      isChosen={isChosen}
      onPress={(key) => bound.write(isChosen(key) ? null : { parameterKey: key })}
    />
  );
});

const AncillariesField = inFrame(({ field, bound }) => {
  const categories = Object.entries(getNamedParam(field.lookUpParameter, preferredExtras) ?? {});
  // Anything but an array counts as nothing chosen, so an empty field can be searched and spread
  // like a filled one.
  const chosen: NonNullable<PreferenceProfile['ancillaries']> = Array.isArray(bound.value) ? bound.value : [];
  const isChosen = (key: string) => chosen.some(({ ancillaryItemKey }) => ancillaryItemKey === key);

  function press(ancillaryItemKey: string) {
    // The sheet reports only the item's key, so its category is looked up here. Pressing "bag" in
    // category "luggage" stores both words. If two categories list the same key, the first one is
    // stored; if none does, the category is an empty string.
    const [ancillaryCategoryIdentifier = ''] =
      categories.find(([, { items }]) => items.some((item) => item.ancillaryItemKey === ancillaryItemKey)) ??
      [];
    // Both branches build a new array, since chosen may be the form's own value and must not be
    // changed in place.
    bound.write(
      isChosen(ancillaryItemKey)
        ? chosen.filter((item) => item.ancillaryItemKey !== ancillaryItemKey)
        : [...chosen, { ancillaryItemKey, ancillaryCategoryIdentifier }],
    );
  }

  return (
    <ChoicesSheet
      bound={bound}
      icon="edit_border"
      groups={categories.map(([, { name, items }]) => ({
        title: textOr(name, name),
        choices: items.map((item) => ({ key: item.ancillaryItemKey, label: textOr(item.name, item.name) })),
      }))}
      isChosen={isChosen}
      onPress={press}
    />
  );
});

/** The codes that the parameter lists, as far as the reservation system knows them. */
const ServiceRequestsField = inFrame(({ field, bound }) => {
  const known = useAppSelector(({ service }) => service.serviceRequests);
  // Keeps the order of the parameter, not that of the known requests. A code without a match gives
  // an empty array, which flatMap drops.
  const offered = (getNamedParam(field.lookUpParameter, listOf(anyText)) ?? []).flatMap(
    (code) => known.find((request) => request.code === code) ?? [],
  );
  const chosen: NonNullable<PreferenceProfile['serviceRequests']> = Array.isArray(bound.value)
    ? bound.value
    : [];
  const isChosen = (wanted: string) => chosen.some(({ serviceRequest }) => serviceRequest.code === wanted);

  // Removing goes by the code alone, while adding needs the offered request for its key. Chosen
  // codes that are no longer offered stay in the value, as a press touches only its own code.
  function press(pressed: string) {
    const request = offered.find(({ code }) => code === pressed);
    if (isChosen(pressed))
      bound.write(chosen.filter(({ serviceRequest }) => serviceRequest.code !== pressed));
    else if (request) {
      // The description is left out of the stored value; it is read from the known requests
      // whenever the choices are drawn.
      bound.write([...chosen, { serviceRequest: { key: request.key, code: request.code } }]);
    }
  }

  return (
    <ChoicesSheet
      bound={bound}
      icon="human-wheelchair"
      groups={[{ choices: offered.map(({ code, description }) => ({ key: code, label: description })) }]}
      isChosen={isChosen}
      onPress={press}
    />
  );
});

const CheckBoxField = inFrame(
  (props) => (
    <CheckBox
      label={props.bound.shared.placeholder}
      isChecked={props.bound.value === true}
      onCheckedChange={props.bound.write}
      styleContainer={styles.checkBox}
    />
  ),
  true,
);

export type AirportsPicker = ComponentType<{
  shouldUseStoreData: boolean;
  departureAirport?: AirportRecord;
  arrivalAirport?: AirportRecord;
  onDepartureAirportSelected: (airport: AirportRecord) => void;
  onArrivalAirportSelected: (airport: AirportRecord) => void;
}>;

/** The picker for airports. It belongs to the flight search, which lies above the forms, so it is handed in. */
export const AirportsContext = createContext<AirportsPicker | undefined>(undefined);

/**
 * Keeps two airports in one form value, under the keys that the definition names. With "from" and
 * "to" the value is an object with those two keys, each holding a code and an airportName.
 */
function AirportPair(props: FieldProps) {
  const { name, form } = props;
  const { departureInputKey = '', arrivalInputKey = '' }: AirportPairField = props.field;
  const bound = useFormField(props);
  // Without a provider this is undefined, and the sheet opens with no picker in it.
  const Airports = use(AirportsContext);
  const pair: Record<string, PreferredAirport | undefined> = bound.value ?? {};
  // Departure comes first and arrival second; the destructuring below and the index used for the
  // names rely on this order.
  const ends = [pair[departureInputKey], pair[arrivalInputKey]];
  const [from, to] = ends.map((airport) => getActionsMain()?.getPlaceByCode(airport?.code));
  // The profile keeps the names of the language in which it was written.
  const names = [from, to].map((place, end) => place?.airportName ?? ends[end]?.airportName);
  // With one airport chosen, the form already holds half a pair, but the frame is given null and
  // the trigger no text, so the field looks empty until both names are known.
  const isComplete = names.every(Boolean);

  // The others are spread first, so the new airport replaces an old one under the same key.
  // Choosing a departure passes no others and leaves only "from", even if the pair was complete;
  // choosing an arrival then spreads that pair and adds "to".
  const choose = (key: string, others?: object) => (airport: AirportRecord) => {
    const { airportID, airportName } = airport;
    const chosen = { ...others, [key]: { code: airportID, airportName } };
    form.setValue(name, chosen, { shouldValidate: true });
  };

  return (
    <FieldFrame {...props} bound={{ ...bound, value: isComplete ? bound.value : null }}>
      <BootSheet
        coverScreen
        title={translate('destination')}
        titleBtn={translate('confirm')}
        hiddenButtonWhenKeyboardShow
        renderBase={(open) => (
          <FieldTrigger
            bound={bound}
            icon="location"
            texts={isComplete ? [names.join(' - ')] : []}
            onPress={open}
          />
        )}
        renderContent={() => (
          <View style={styles.airports}>
            <WhileLoading meanwhile={busy}>
              {Airports && (
                <Airports
                  shouldUseStoreData={false}
                  departureAirport={from}
                  arrivalAirport={to}
                  // The old destination may be out of reach from the new origin.
                  onDepartureAirportSelected={choose(departureInputKey)}
                  onArrivalAirportSelected={choose(arrivalInputKey, pair)}
                />
              )}
            </WhileLoading>
          </View>
        )}
      />
    </FieldFrame>
  );
}

/**
 * The keys are the kinds as formSections leaves them: "email" and "number" arrive as
 * InputType.Text and "countryPicker" as InputType.Country, while "timePicker" or "cityPairPicker"
 * come through unchanged. A new kind in a definition needs an entry here, or it is drawn as
 * UnknownField.
 */
const fields: Partial<Record<string, ComponentType<FieldProps>>> = {
  [InputType.Text]: TextField,
  [InputType.DateOfBirth]: DateField,
  [InputType.Gender]: GenderField,
  [InputType.Country]: CountryField,
  [InputType.Province]: ProvinceField,
  title: TitleField,
  timePicker: TimeField,
  checkbox: CheckBoxField,
  cityPairPicker: AirportPair,
  seatZoneSelector: SeatZoneField,
  ancillariesSelector: AncillariesField,
  serviceRequestsPicker: ServiceRequestsField,
};

/** Tells the editor of a definition what the app is too old for. */
const UnknownField = ({ name, field }: FieldProps) => (
  <AppText>{`${name.slice(name.lastIndexOf('.') + 1)}: ${field.inputType}`}</AppText>
);

/**
 * Gives a component for unknown kinds too, so a form that uses this as its inputOf doesn't fall
 * back on the generator's own table.
 */
export const preferenceFieldOf = (kind: string) => fields[kind] ?? UnknownField;

const styles = StyleSheet.create({
  checkBox: { minHeight: 44 },
  airports: { flex: 1, width: '100%' },
});
