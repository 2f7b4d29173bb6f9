import { type ComponentProps, lazy, Suspense } from 'react';
import { ActivityIndicator } from '@/ui/ActivityIndicator';
import type { GeneratedFormProps } from './generator/GeneratedForm';

export type { FormHandle, FormVerdict } from './generator/GeneratedForm';
export type { PreferenceFormHandle } from './preferences/PreferenceForm';

const formScript = () => import('./formScript');
const GeneratedForm = lazy(async () => ({ default: (await formScript()).GeneratedForm }));
const PreferenceForm = lazy(async () => ({ default: (await formScript()).PreferenceForm }));

/**
 * The form that a definition describes. The screens' only way to the form libraries: what several screens
 * import themselves would be loaded with the first one of the app.
 */
export const DefinedForm = (props: GeneratedFormProps) => (
  <Suspense fallback={<ActivityIndicator backgroundColor="transparent" />}>
    <GeneratedForm {...props} />
  </Suspense>
);

/** The form of a preference profile, which has a definition of its own kind. */
export const DefinedPreferenceForm = (props: ComponentProps<typeof PreferenceForm>) => (
  <Suspense fallback={<ActivityIndicator backgroundColor="transparent" />}>
    <PreferenceForm {...props} />
  </Suspense>
);
