import { useEffect, useEffectEvent } from 'react';
import { useWatch } from 'react-hook-form';
import { App } from '@/app/core/constants/app';
import { translate } from '@/app/core/translation';
import { Autocomplete } from '@/ui/fields/Autocomplete';
import { AutoCompleteAirport } from './AutoCompleteAirport';
import { FieldFrame } from './FieldFrame';
import { type BoundField, type FieldProps, useFormField } from './formField';

interface Labelled {
  label: string;
  value: string;
}

const translated = (entries: readonly Labelled[]) =>
  entries.map(({ label, value }) => ({ label: translate(label), value }));

/** What all select fields of a form take; the frame around them draws the label. */
export const selectProps = (
  { shared, ref, required, error, inputStyle }: BoundField,
  { form }: FieldProps,
) => ({
  ...shared,
  ref,
  labelPosition: 'left' as const,
  require: required,
  error,
  style: inputStyle,
  styleTextActive: form.styles?.textStyle,
  styleTextPlaceholer: form.styles?.placeholderStyle,
});

function titlesOf(passengerType: unknown): readonly Labelled[] {
  if (passengerType === 'infant') return [];
  return passengerType === 'child' ? App.childTitles : App.titles;
}

export function TitleField(props: FieldProps) {
  const { field, form } = props;
  const bound = useFormField(props);
  const passengerType: unknown = useWatch({ control: form.control, name: 'key' });

  return (
    <FieldFrame {...props} bound={bound}>
      <Autocomplete
        {...selectProps(bound, props)}
        data={translated(titlesOf(passengerType))}
        defaultValue={bound.value}
        valueChange={(title) => {
          bound.write(title);
          form.setValue('titleTranslate', title && translate(`title_${title.toLowerCase()}`));
          if (field.triggerFollowAdultUpdate) form.getAdultList?.();
        }}
      />
    </FieldFrame>
  );
}

export function GenderField(props: FieldProps) {
  const bound = useFormField(props);
  return (
    <FieldFrame {...props} bound={bound}>
      <Autocomplete
        {...selectProps(bound, props)}
        data={translated(App.genders)}
        defaultValue={bound.value}
        valueChange={bound.write}
      />
    </FieldFrame>
  );
}

export function TravelDocumentTypeField(props: FieldProps) {
  const bound = useFormField(props);
  return (
    <FieldFrame {...props} bound={bound}>
      <Autocomplete
        {...selectProps(bound, props)}
        data={translated(App.travelDocumentTypes)}
        defaultValue={bound.value?.value}
        valueChange={(chosen) => bound.write(App.travelDocumentTypes.find(({ value }) => value === chosen))}
      />
    </FieldFrame>
  );
}

/** The adult on whose lap an infant travels. Two infants may swap, so the owner writes the choices. */
export function FlyWithField(props: FieldProps) {
  const { form } = props;
  const bound = useFormField(props);
  const isChosen = bound.value >= 0;
  const showChosen = useEffectEvent(() => isChosen && form.getAdultList?.());
  useEffect(() => void showChosen(), []);
  const adults = (form.adultList ?? []).map(({ label, value }) => ({ label, value: String(value) }));

  return (
    <FieldFrame {...props} bound={bound}>
      <Autocomplete
        {...selectProps(bound, props)}
        data={adults}
        defaultValue={isChosen ? String(bound.value) : undefined}
        onOpen={form.getAdultList}
        valueChange={(adult) => {
          if (adult !== undefined && adult !== String(bound.value))
            form.checkInfantFollowAdult?.(Number(adult));
        }}
      />
    </FieldFrame>
  );
}

export function AirportField(props: FieldProps) {
  const bound = useFormField(props);
  return (
    <FieldFrame {...props} bound={bound}>
      <AutoCompleteAirport
        {...selectProps(bound, props)}
        defaultValue={bound.value}
        valueChange={bound.write}
      />
    </FieldFrame>
  );
}
