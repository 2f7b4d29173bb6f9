/*
 * Builds select fields by passing each input to inFrame, which binds it to its form value and
 * hands that in as `bound`. The inputs share selectProps and add their own choices and their own
 * way back into the form. Gender and airport write the chosen value as it is, the title also
 * stores its translation, the document type stores a whole entry, and the infant's adult is left
 * to a callback of the form.
 */
import { type ComponentProps, useEffect, useEffectEvent, useMemo } from 'react';
import { useWatch } from 'react-hook-form';
import { App } from '@/core/airline/app';
import { textOr, translate } from '@/core/texts/translation';
import { useAppSelector } from '@/state/hooks';
import { Autocomplete } from '@/ui/fields/Autocomplete';
import { type InputProps, inFrame } from './FieldFrame';

interface Labelled {
  label: string;
  value: string;
}

export const translated = (entries: readonly Labelled[]) =>
  entries.map(({ label, value }) => ({ label: textOr(label, value), value }));

/** What all select fields of a form take; the frame around them draws the label. */
export const selectProps = ({ form, bound: { shared, ref, required, error, inputStyle } }: InputProps) => ({
  ...shared,
  ref,
  labelPosition: 'left' as const,
  require: required,
  error,
  style: inputStyle,
  styleTextActive: form.styles?.textStyle,
  styleTextPlaceholer: form.styles?.placeholderStyle,
});

/**
 * Whatever is neither 'infant' nor 'child', undefined included, gets App.titles.
 */
function titlesOf(passengerType: unknown): readonly Labelled[] {
  if (passengerType === 'infant') return [];
  return passengerType === 'child' ? App.childTitles : App.titles;
}

export const TitleField = inFrame((props) => {
  const { field, form, bound } = props;
  // Watches the value named 'key' in the same form, so that the titles offered follow the
  // passenger type when it changes.
  const passengerType: unknown = useWatch({ control: form.control, name: 'key' });

  return (
    <Autocomplete
      {...selectProps(props)}
      data={translated(titlesOf(passengerType))}
      defaultValue={bound.value}
      valueChange={(title) => {
        // The title goes in first, then its translation: 'MR' is looked up as 'title_mr'. An empty
        // or undefined title is stored in both places without a lookup. The adult list is asked
        // for last, when both values are in the form.
        bound.write(title);
        form.setValue('titleTranslate', title && translate(`title_${title.toLowerCase()}`));
        if (field.triggerFollowAdultUpdate) form.getAdultList?.();
      }}
    />
  );
});

export const GenderField = inFrame((props) => (
  <Autocomplete
    {...selectProps(props)}
    data={translated(App.genders)}
    defaultValue={props.bound.value}
    valueChange={props.bound.write}
  />
));

export const TravelDocumentTypeField = inFrame((props) => {
  // The form holds an entry with label and value, while the select knows the value alone.
  const held: string | undefined = props.bound.value?.value;
  const findType = (wanted: string | undefined) =>
    App.travelDocumentTypes.find(({ value }) => value === wanted);
  // A booking may hold a document of a kind that isn't offered here: it stays what it is.
  const others = held && !findType(held) ? [{ label: held, value: held }] : [];

  return (
    <Autocomplete
      {...selectProps(props)}
      data={translated([...App.travelDocumentTypes, ...others])}
      defaultValue={held}
      valueChange={(chosen) => {
        // Turns the chosen value back into its entry. The extra choice for a held document has
        // none, so picking it writes nothing and the form keeps what it holds.
        const type = findType(chosen);
        if (type) props.bound.write(type);
      }}
    />
  );
});

/** The adult on whose lap an infant travels. Two infants may swap, so the owner writes the choices. */
export const FlyWithField = inFrame((props) => {
  // The form holds the adult as a number from 0 up; a negative one or undefined means that nobody
  // is chosen. The select works with strings, so 0 becomes '0'. The adults are asked for at each
  // opening, and once at the start if one is chosen, since its name can't be shown without the
  // list.
  const { form, bound } = props;
  const isChosen = bound.value >= 0;
  const showChosen = useEffectEvent(() => isChosen && form.getAdultList?.());
  useEffect(() => void showChosen(), []);
  const adults = (form.adultList ?? []).map(({ label, value }) => ({ label, value: String(value) }));

  return (
    <Autocomplete
      {...selectProps(props)}
      data={adults}
      defaultValue={isChosen ? String(bound.value) : undefined}
      onOpen={form.getAdultList}
      valueChange={(adult) => {
        // Picking the same adult again does nothing. With 0 held, '1' is handed on as the number
        // 1.
        if (adult !== undefined && adult !== String(bound.value))
          form.checkInfantFollowAdult?.(Number(adult));
      }}
    />
  );
});

export const AirportField = inFrame((props) => (
  <AutoCompleteAirport
    {...selectProps(props)}
    defaultValue={props.bound.value}
    valueChange={props.bound.write}
  />
));

type Props = Omit<ComponentProps<typeof Autocomplete>, 'data' | 'isSearch'>;

/** One of the airports that flights leave from, by its code. */
function AutoCompleteAirport(props: Props) {
  const departures = useAppSelector(({ booking }) => booking.departures);
  // An empty booking state gives an empty list instead of an error.
  const airports = useMemo(
    () =>
      (departures[0]?.list ?? []).map(({ airportName, airportID }) => ({
        label: airportName,
        value: airportID,
      })),
    [departures],
  );
  return <Autocomplete {...props} data={airports} isSearch />;
}
