import type { ReactNode, Ref } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import type { AnyNavigation } from '@/app/core/navigation';
import { screen } from '@/app/core/theme/screen';
import { Background } from '@/ui/Background';
import { NotFound } from '@/ui/NotFound';
import { roomForKeyboard } from '@/ui/roomForKeyboard';
import { WithPageAction } from './PageAction';
import { PageSlots } from './PageSlots';
import { usePage } from './usePage';

interface Props {
  pageName: string;
  navigation?: AnyNavigation;
  route?: object;
  refScrollView?: Ref<ScrollView>;
  /** Stands above the slots, `children` below them. */
  heading?: ReactNode;
  children?: ReactNode;
  /** Further properties for every module of the page … */
  pageProps?: object;
  /** … and, by module code, those for one that takes its own instead. */
  moduleProps?: Record<string, object>;
}

/** A screen whose content the airline lays out: the slots of one content page, one below the other. */
export function MainPage(props: Props) {
  const {
    pageName,
    navigation,
    route,
    refScrollView,
    heading,
    children,
    pageProps,
    moduleProps = {},
  } = props;
  const page = usePage(pageName);
  if (!page) return <NotFound />;

  const slots = page.showAllGroupPages ?? [];
  // The steps of a booking draw their progress header themselves.
  const drawn = slots[0]?.moduleTitleCode === 'BookingHeader' ? slots.slice(1) : slots;

  return (
    <Background>
      <WithPageAction>
        <ScrollView ref={refScrollView} {...roomForKeyboard} style={styles.area}>
          {heading}
          <PageSlots
            slots={drawn}
            navigation={navigation}
            route={route}
            propsOf={(code) => moduleProps[code] ?? pageProps}
            styleOf={(position) => position === drawn.length - 1 && styles.last}
          />
          {children}
        </ScrollView>
      </WithPageAction>
    </Background>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  last: { marginBottom: 0.06 * screen.height },
});
