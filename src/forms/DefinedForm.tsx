import { lazy, Suspense } from 'react';
import { ActivityIndicator } from '@/ui/ActivityIndicator';
import type { GeneratedFormProps } from './generator/GeneratedForm';

export type { FormHandle, FormVerdict } from './generator/GeneratedForm';

const GeneratedForm = lazy(() =>
  import('./generator/GeneratedForm').then((module) => ({ default: module.GeneratedForm })),
);

/**
 * The form that a definition describes. The screens' only way to the form libraries: what several screens
 * import themselves would be loaded with the first one of the app.
 */
export const DefinedForm = (props: GeneratedFormProps) => (
  <Suspense fallback={<ActivityIndicator backgroundColor="transparent" />}>
    <GeneratedForm {...props} />
  </Suspense>
);
