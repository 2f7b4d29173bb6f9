import { lazy, Suspense } from 'react';
import type { RenderedHtmlProps } from './RenderedHtml';

const RenderedHtml = lazy(() =>
  import('./RenderedHtml').then((module) => ({ default: module.RenderedHtml })),
);

/** Text with markup. What draws it is large, so it loads with the first such text. */
export const HtmlText = (props: RenderedHtmlProps) => (
  <Suspense>
    <RenderedHtml {...props} />
  </Suspense>
);
