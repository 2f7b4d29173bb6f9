import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { getActionsMain } from '@/app/core/facade';
import type { AnyNavigation } from '@/app/core/navigation';
import { Background } from '@/ui/Background';
import { NotFound } from '@/ui/NotFound';
import { roomForKeyboard } from '@/ui/roomForKeyboard';
import { PageSlots } from './PageSlots';

interface Props {
  pageName: string;
  navigation?: AnyNavigation;
  route?: object;
  /** A list scrolls by itself, in the room that the page has. */
  shouldWrapContentInScrollView?: boolean;
  footer?: ReactNode;
}

/** A plain content page. It keeps the layout that it opened with, also when the pages are loaded anew. */
export function PageScreen({
  pageName,
  navigation,
  route,
  shouldWrapContentInScrollView = true,
  footer,
}: Props) {
  const [page] = useState(() => getActionsMain()?.getPageByKey(pageName));
  if (!page) return <NotFound />;

  const content = (
    <>
      <PageSlots
        slots={page.showAllGroupPages ?? []}
        navigation={navigation}
        route={route}
        styleOf={() => !shouldWrapContentInScrollView && styles.list}
      />
      {footer}
    </>
  );
  return (
    <Background>
      {shouldWrapContentInScrollView ? <ScrollView {...roomForKeyboard}>{content}</ScrollView> : content}
    </Background>
  );
}

const styles = StyleSheet.create({ list: { flex: 1 } });
