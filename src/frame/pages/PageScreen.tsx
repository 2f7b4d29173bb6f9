import type { ReactNode } from 'react';
import { ContentPage, type ContentPageProps } from './ContentPage';

interface Props extends Pick<ContentPageProps, 'pageName' | 'navigation' | 'route'> {
  /** A list scrolls by itself, in the room that the page has. */
  shouldWrapContentInScrollView?: boolean;
  footer?: ReactNode;
}

/** A plain content page. It keeps the layout that it opened with, also when the pages are loaded anew. */
export const PageScreen = ({ shouldWrapContentInScrollView = true, footer, ...page }: Props) => (
  <ContentPage {...page} keepsLayout fillsScreen={!shouldWrapContentInScrollView}>
    {footer}
  </ContentPage>
);
