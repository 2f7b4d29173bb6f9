import type { ReactNode, Ref } from 'react';
import { ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native';
import type { AnyNavigation } from '@/app/core/navigation';
import { percentOfHeight } from '@/app/core/theme/screen';
import { WithPageAction } from '@/app/pages/PageAction';
import { PageSlots } from '@/app/pages/PageSlots';
import { usePage } from '@/app/pages/usePage';
import { Background } from '@/ui/Background';
import { NotFound } from '@/ui/NotFound';
import { roomForKeyboard } from '@/ui/roomForKeyboard';
import { HeaderBooking } from './HeaderBooking';
import { useHeaderFold, WithHeaderFold } from './headerFold';

const headerCodes = ['BookingHeader', 'MultiCityBookingHeader'];

/** Their lists are long and scroll by themselves, between the header and the foot of the screen. */
const listPages = ['OptionPremora', 'OptionPremoraReturnTrip', 'MultiCityBookingFlights'];

interface Props {
  pageName: string;
  navigation: AnyNavigation;
  route?: object;
  /** How far the booking has come, for the header. */
  progressNumber?: number;
  /** Receives the page's scroll area. */
  refScrollView?: Ref<ScrollView>;
  /** By module code, what the step hands to that module. */
  moduleProps?: Record<string, object>;
  /** Follows the last module. */
  children?: ReactNode;
}

const FoldingScrollView = (props: ScrollViewProps & { ref?: Ref<ScrollView> }) => (
  <ScrollView {...useHeaderFold()} {...props} />
);

/** A step of the booking: a content page whose header stays in place while the modules scroll below it. */
export function MainPageBooking(props: Props) {
  const { pageName, navigation, route, progressNumber, refScrollView, moduleProps = {}, children } = props;
  const page = usePage(pageName);
  if (!page) return <NotFound />;

  const slots = page.showAllGroupPages ?? [];
  const headerCode = headerCodes.find((code) => code === slots[0]?.moduleTitleCode);
  const fillsScreen = listPages.includes(pageName);

  const modules = (
    <PageSlots
      slots={headerCode ? slots.slice(1) : slots}
      navigation={navigation}
      route={route}
      propsOf={(code) => moduleProps[code] ?? (headerCodes.includes(code) ? { progressNumber } : undefined)}
      styleOf={() => fillsScreen && styles.fill}
    />
  );

  return (
    <Background>
      <WithPageAction>
        <WithHeaderFold>
          {headerCode && (
            <HeaderBooking
              progressNumber={progressNumber}
              navigation={navigation}
              {...moduleProps[headerCode]}
            />
          )}
          {fillsScreen ? (
            <View style={styles.fill}>{modules}</View>
          ) : (
            <FoldingScrollView
              ref={refScrollView}
              bounces={false}
              {...roomForKeyboard}
              style={styles.fill}
              contentContainerStyle={styles.content}
            >
              {modules}
              {children}
            </FoldingScrollView>
          )}
        </WithHeaderFold>
      </WithPageAction>
    </Background>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { paddingBottom: percentOfHeight(2) },
});
