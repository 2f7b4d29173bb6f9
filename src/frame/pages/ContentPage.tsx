import { useScrollToTop } from '@react-navigation/native';
import { type ReactNode, type RefObject, useCallback, useRef, useState } from 'react';
import { ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { type PageRoute, pageOfRoute } from '@/core/constants/pages';
import type { AnyNavigation } from '@/core/navigation/navigation';
import type { PageModule } from '@/core/records/content';
import { Background } from '@/ui/Background';
import { NotFound } from '@/ui/NotFound';
import { roomForKeyboard } from '@/ui/roomForKeyboard';
import { useHasOpened } from '@/ui/useHasOpened';
import { isSystemModule, needsPosts } from './Module';
import type { Modules, PageProps } from './moduleProps';
import { WithPageAction } from './PageAction';
import { PageSlots, type PageSlotsProps } from './PageSlots';
import { ScrolledArea } from './ScrolledArea';
import { usePage } from './usePage';

export interface ContentPageProps {
  navigation?: AnyNavigation;
  /** The open route, which says which content page it is, unless `pageName` does. */
  route?: PageRoute;
  /** Code of the content page. */
  pageName?: string;
  /** Stands above the scrolling part of the page. */
  band?: ReactNode;
  /** By module code, what takes the place of that module above the scrolling part, when the page begins with it. */
  headers?: Record<string, ReactNode>;
  /** Lies over the top of the scrolling part. */
  cover?: ReactNode;
  /** Stands above the modules and scrolls with them. */
  heading?: ReactNode;
  /** Stand below the modules and scroll with them. A `PageAction` among these stands at the page's bottom edge. */
  children?: ReactNode;
  /** Further properties for every module of the page. */
  pageProps?: PageProps;
  /** By module code, the properties of a module that takes its own in place of `pageProps`. */
  moduleProps?: Partial<Modules>;
  onLayout?: PageSlotsProps['onLayout'];
  /**
   * Modules of which it isn't known yet how high they are, beside those that wait for their posts. What stands below them
   * comes later, or it would move.
   */
  unsettled?: readonly string[];
  /** A long list takes the room that editors' modules leave, and scrolls by itself. */
  fillsScreen?: boolean;
  refScrollView?: RefObject<ScrollView | null>;
  scrolling?: ScrollViewProps;
  /** The page stays as it was when it opened, also when the pages are loaded anew. */
  keepsLayout?: boolean;
}

/** The frame of all pages that the airline lays out: the modules of one content page, one below the other. */
export function ContentPage(props: ContentPageProps) {
  const { navigation, route, headers = {}, pageProps, moduleProps = {}, fillsScreen = false } = props;
  const code = props.pageName ?? (route ? pageOfRoute(route) : '');
  const latest = usePage(code);
  const [first] = useState(latest);
  const page = props.keepsLayout ? first : latest;
  const ownArea = useRef<ScrollView>(null);
  const area = props.refScrollView ?? ownArea;
  useScrollToTop(area);
  const hasOpened = useHasOpened();
  const [there, setThere] = useState<readonly string[]>([]);
  const onSettled = useCallback(
    (code: string) => setThere((codes) => (codes.includes(code) ? codes : [...codes, code])),
    [],
  );
  const isUnsettled = (slot: PageModule) =>
    props.unsettled?.includes(slot.moduleTitleCode) ||
    (needsPosts(slot) && !there.includes(slot.moduleTitleCode));
  if (!page) return <NotFound name={code} />;

  const all = page.showAllGroupPages ?? [];
  const leading = all[0]?.moduleTitleCode ?? '';
  const hasHeader = Object.hasOwn(headers, leading);
  const slots = hasHeader ? all.slice(1) : all;
  const unsettled = slots.findIndex(isUnsettled);
  const content = hasOpened && (
    <>
      {props.heading}
      <PageSlots
        slots={slots}
        end={unsettled < 0 ? undefined : unsettled + 1}
        navigation={navigation}
        route={route}
        propsOf={(module) => moduleProps[module] ?? pageProps}
        filling={fillsScreen ? (slots.findLast(isSystemModule) ?? slots.at(-1)) : undefined}
        onLayout={props.onLayout}
        onSettled={onSettled}
      />
      {props.children}
    </>
  );
  return (
    <Background>
      <WithPageAction>
        {props.band}
        {hasHeader && headers[leading]}
        <View style={styles.fill}>
          {fillsScreen ? (
            content
          ) : (
            <ScrollView
              ref={area}
              nestedScrollEnabled
              {...roomForKeyboard}
              contentContainerStyle={styles.content}
              {...props.scrolling}
            >
              <ScrolledArea value={area}>{content}</ScrolledArea>
            </ScrollView>
          )}
          {props.cover}
        </View>
      </WithPageAction>
    </Background>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { flexGrow: 1 },
});
