import { lazily } from '@/core/lazily';
import { WhileLoading } from '../WhileLoading';
import type { RenderedHtmlProps } from './RenderedHtml';

/** What draws `HtmlText`. */
export const RenderedHtml = lazily(() => import('./RenderedHtml'), 'RenderedHtml');

/** Text with markup. What draws it is large, so it loads with the first such text. */
export const HtmlText = (props: RenderedHtmlProps) => (
  <WhileLoading>
    <RenderedHtml {...props} />
  </WhileLoading>
);
