import { type Ref, useImperativeHandle, useState } from 'react';
import type { PreferenceProfile } from '@/core/records/account';
import type { PreferenceFormInputsDefinition } from '@/core/records/preferenceForm';
import { AirportsContext, type AirportsPicker } from './preferenceFields';
import { useGenerateFormInputs } from './useGenerateFormInputs';
import { useGenerateFormValidationSchema } from './useGenerateFormValidationSchema';

export interface PreferenceFormHandle {
  /** Saves the profile, or shows what is wrong with it. */
  submit: (save: (profile: PreferenceProfile) => unknown) => Promise<void>;
  /** What is entered so far, valid or not. */
  getValues: () => object;
  /** Whether anything is entered that wasn't there at first. */
  isChanged: () => boolean;
}

interface Props {
  ref?: Ref<PreferenceFormHandle>;
  /** Taken when the form opens, so that nothing changes under the traveller's hands. */
  definition: PreferenceFormInputsDefinition | undefined;
  profile: PreferenceProfile;
  /** Offers the airports, for a pair of them. */
  airportsPicker: AirportsPicker | undefined;
}

/** What a traveller usually wants of a trip. */
export function PreferenceForm({ ref, definition, profile, airportsPicker }: Props) {
  const [formInputDefinition] = useState(definition);
  const [defaultValue] = useState(profile);
  const validationSchema = useGenerateFormValidationSchema({ formInputDefinition });
  const { form, handleSubmit, getValues, isChanged } = useGenerateFormInputs({
    formInputDefinition,
    validationSchema,
    defaultValue,
  });
  useImperativeHandle(ref, () => ({
    isChanged,
    getValues,
    submit: async (save) => {
      await handleSubmit((values) => save(values as PreferenceProfile))();
    },
  }));
  return <AirportsContext value={airportsPicker}>{form}</AirportsContext>;
}
