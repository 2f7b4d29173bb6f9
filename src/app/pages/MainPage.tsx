import type { ReactNode, Ref } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import type { AnyNavigation } from '@/app/core/navigation';
import { screen } from '@/app/core/theme/screen';
import { Background } from '@/ui/Background';
import { NotFound } from '@/ui/NotFound';
import { Module } from './Module';
import { usePage } from './usePage';

interface Props {
  pageName: string;
  navigation?: AnyNavigation;
  route?: object;
  refScrollView?: Ref<ScrollView>;
  children?: ReactNode;
  /** Further properties for every module of the page … */
  pageProps?: object;
  /** … and, by module code, those for one that takes its own instead. */
  moduleProps?: Record<string, object>;
}

/** A screen whose content the airline lays out: the slots of one content page, one below the other. */
export function MainPage(props: Props) {
  const { pageName, navigation, route, refScrollView, children, pageProps, moduleProps = {} } = props;
  const page = usePage(pageName);
  if (!page) return <NotFound />;

  const slots = page.showAllGroupPages ?? [];
  // The steps of a booking draw their progress header themselves.
  const drawn = slots[0]?.moduleTitleCode === 'BookingHeader' ? slots.slice(1) : slots;

  return (
    <Background>
      <ScrollView ref={refScrollView} keyboardShouldPersistTaps="handled">
        {drawn.map((slot, index) => (
          <Module
            key={`${slot.moduleId}${slot.pageModuleId}`}
            module={slot}
            navigation={navigation}
            route={route}
            extra={moduleProps[slot.moduleTitleCode] ?? pageProps}
            containerStyle={index === drawn.length - 1 && styles.last}
          />
        ))}
        {children}
      </ScrollView>
    </Background>
  );
}

const styles = StyleSheet.create({ last: { marginBottom: 0.06 * screen.height } });
