import { useScrollToTop } from '@react-navigation/native';
import { type ReactNode, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { AnyNavigation } from '@/app/core/navigation';
import { useLeavingConfirm } from '@/app/hooks/useLeavingConfirm';
import { WithPageAction } from '@/app/pages/PageAction';
import { PageSlots } from '@/app/pages/PageSlots';
import { usePage } from '@/app/pages/usePage';
import { Background } from '@/ui/Background';
import { NotFound } from '@/ui/NotFound';
import { roomForKeyboard } from '@/ui/roomForKeyboard';

export interface ReservationPageProps {
  /** Code of the content page. */
  pageName: string;
  navigation: AnyNavigation;
  route: object;
  /** Key of the question that the menu has to ask before it leads away from here; without one anybody may go. */
  leaveQuestion?: string;
  /** Stands above the scrolling part … */
  band?: ReactNode;
  /** … and so does, by module code, what belongs there when the page begins with that module. */
  headers?: Record<string, ReactNode>;
  /** Further properties for every module of the page … */
  pageProps?: object;
  /** … and, by module code, those for one that takes its own instead. */
  moduleProps?: Record<string, object>;
  /** A long list takes the room that is left, and scrolls by itself. */
  fillsScreen?: boolean;
  /** Below the modules. */
  children?: ReactNode;
}

/** A content page about a reservation that exists: what the traveller works on here isn't left by accident. */
export function ReservationPage(props: ReservationPageProps) {
  const { pageName, navigation, route, leaveQuestion, headers = {}, pageProps, moduleProps = {} } = props;
  const { fillsScreen = false } = props;
  const page = usePage(pageName);
  const area = useRef<ScrollView>(null);
  useScrollToTop(area);
  useLeavingConfirm(leaveQuestion);
  if (!page) return <NotFound />;

  const slots = page.showAllGroupPages ?? [];
  const first = slots[0]?.moduleTitleCode ?? '';
  const hasHeader = Object.hasOwn(headers, first);
  const modules = (
    <PageSlots
      slots={hasHeader ? slots.slice(1) : slots}
      navigation={navigation}
      route={route}
      propsOf={(code) => moduleProps[code] ?? pageProps}
      styleOf={() => fillsScreen && styles.area}
    />
  );
  return (
    <Background>
      <WithPageAction>
        {props.band}
        {hasHeader && headers[first]}
        {fillsScreen ? (
          <View style={styles.area}>{modules}</View>
        ) : (
          <ScrollView
            ref={area}
            showsVerticalScrollIndicator={false}
            {...roomForKeyboard}
            nestedScrollEnabled
            style={styles.area}
            contentContainerStyle={styles.content}
          >
            {modules}
            {props.children}
          </ScrollView>
        )}
      </WithPageAction>
    </Background>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  content: { flexGrow: 1 },
});
