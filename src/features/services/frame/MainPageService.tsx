import { mapValues, sumBy } from 'es-toolkit';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import type { AnyNavigation } from '@/core/navigation/navigation';
import type { PageModule } from '@/core/records/content';
import { createFullName } from '@/core/text';
import { percentOfHeight } from '@/core/theme/screen';
import { ContentPage } from '@/frame/pages/ContentPage';
import type { Modules } from '@/frame/pages/moduleProps';
import { usePage } from '@/frame/pages/usePage';
import { Background } from '@/ui/Background';
import {
  type FlightTabsProps,
  MultiCityBookingAncillaryTab,
} from '../multiCity/MultiCityBookingAncillaryTab';
import { FooterTab, type FooterTabProps } from './FooterTab';
import { TabService, type TabServiceProps, waysOf } from './TabService';

const seatMaps = ['ChooseSeatFavorite', 'SeatMapReadonly'];

/** The distance from the top of the seat module to the letters of its columns. */
const LETTERS_TOP = percentOfHeight(10.5);

interface Props {
  /** The card's content page. */
  pageName: string;
  navigation: AnyNavigation;
  /** What the tab bar shows, where the page has one. */
  tabService?: TabServiceProps;
  /** What the bar of a trip with many flights shows. */
  flightTabs?: FlightTabsProps;
  /** What the confirm bar shows; there is none when this is absent. */
  footerTab?: FooterTabProps;
  /** Whether the card's owner confirms the choice, so that the bar is left out. */
  noFooter?: boolean;
  /** What the card hands to each module, by the module's code. */
  moduleProps?: Partial<Modules>;
  /** The letters of a seat map's columns, over the page while their own are out of sight. */
  headerComponent?: ReactNode;
}

/** The page of every service card, with whose turn it is above and what is chosen below. */
export function MainPageService(props: Props) {
  const { pageName, navigation, tabService, flightTabs, footerTab, noFooter } = props;
  const { moduleProps, headerComponent } = props;
  const slots = usePage(pageName)?.showAllGroupPages ?? [];
  const seatMap = slots.findIndex(({ moduleTitleCode }) => seatMaps.includes(moduleTitleCode));
  const heights = useRef(new Map<PageModule, number>());
  const [showHeader, setShowHeader] = useState(false);
  function follow(offset: number) {
    const above = sumBy(slots.slice(0, seatMap), (slot) => heights.current.get(slot) ?? 0);
    setShowHeader(offset > above + LETTERS_TOP);
  }

  // Each turn starts at the top. On a seat map that is each flight: travellers look for seats side by
  // side.
  const { passenger, segment } = (tabService ?? flightTabs)?.walk.step ?? {};
  const trip = tabService?.walk.step.trip ?? flightTabs?.walk.step.flight;
  const turn = [trip, seatMap < 0 ? passenger : segment].join();
  const owner = (tabService ?? flightTabs?.trip)?.passengers[passenger ?? 0];
  // Where planes are changed, who listens to a seat map has to hear for which of them it is.
  const { segments = [] } = tabService ?? flightTabs ?? {};
  const flight = segments.length > 1 && segments[segment ?? 0]?.cityPair;
  const ways = tabService ? waysOf(tabService) : [];
  const way = ways.length > 1 && ways.find(({ key }) => key === trip)?.title;
  const whose =
    owner &&
    [createFullName(owner.name, owner.middleName, owner.surName), way, flight].filter(Boolean).join(', ');
  const scrollView = useRef<ScrollView>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the turn itself isn't needed to get to the top
  useEffect(() => scrollView.current?.scrollTo({ y: 0, animated: false }), [turn]);

  const tabs = (
    <>
      {tabService && <TabService {...tabService} />}
      {flightTabs && <MultiCityBookingAncillaryTab {...flightTabs} />}
    </>
  );
  const withHeader = mapValues({ ...moduleProps }, (own) => ({ ...own, showHeader })) as Partial<Modules>;
  return (
    <Background>
      <ContentPage
        pageName={pageName}
        navigation={navigation}
        headers={{ TabService: tabs, MultiCityBookingAncillaryTab: tabs }}
        cover={showHeader && <View style={styles.header}>{headerComponent}</View>}
        pageProps={{ showHeader }}
        moduleProps={{ TabService: tabService, MultiCityBookingAncillaryTab: flightTabs, ...withHeader }}
        onLayout={(slot, { nativeEvent }) => heights.current.set(slot, nativeEvent.layout.height)}
        refScrollView={scrollView}
        scrolling={{
          bounces: false,
          scrollEventThrottle: 16,
          onScroll: headerComponent ? ({ nativeEvent }) => follow(nativeEvent.contentOffset.y) : undefined,
          contentContainerStyle: styles.content,
        }}
      />
      {footerTab && !noFooter && <FooterTab turn={whose} {...footerTab} />}
    </Background>
  );
}

const styles = StyleSheet.create({
  content: { paddingBottom: percentOfHeight(2) },
  header: { position: 'absolute', top: 0, left: 0, right: 0 },
});
