import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { fromScript } from '@/core/lazily';
import { fieldStyles } from '@/ui/fields/fieldStyles';
import { busy, WhileLoading } from '@/ui/WhileLoading';
import type { GeneratedFormProps } from './generator/GeneratedForm';

export type { FormHandle } from './generator/GeneratedForm';
export type { PreferenceFormHandle } from './preferences/PreferenceForm';

const fromFormScript = fromScript(() => import('./formScript'));
const GeneratedForm = fromFormScript('GeneratedForm');
const PreferenceForm = fromFormScript('PreferenceForm');
const PhoneInput = fromFormScript('PhoneInput');

/** Loads the forms' script ahead, for pages that lead to a form. */
export const preloadForms = (): void => void GeneratedForm.preload();

/**
 * The form that a definition describes. The screens' only way to the form libraries: what several screens
 * import themselves would be loaded with the first one of the app.
 */
export const DefinedForm = (props: GeneratedFormProps) => (
  <WhileLoading meanwhile={busy}>
    <GeneratedForm {...props} />
  </WhileLoading>
);

/** A field for a phone number outside of any defined form. */
export const PhoneNumberInput = (props: ComponentProps<typeof PhoneInput>) => (
  <WhileLoading meanwhile={<View style={fieldStyles.box} />}>
    <PhoneInput {...props} />
  </WhileLoading>
);

/** The form of a preference profile, which has a definition of its own kind. */
export const DefinedPreferenceForm = (props: ComponentProps<typeof PreferenceForm>) => (
  <WhileLoading meanwhile={busy}>
    <PreferenceForm {...props} />
  </WhileLoading>
);
