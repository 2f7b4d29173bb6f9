import { type ReactElement, useCallback, useEffect, useMemo, useRef } from 'react';
import { SectionList, StyleSheet, View } from 'react-native';
import type { TravelOption } from '@/core/records/flights';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfHeight } from '@/core/theme/screen';
import { useHeaderFold } from '@/features/common/bookingPage/headerFold';
import { keepsSwipes } from '@/ui/swipes';
import { AppText } from '@/ui/text/AppText';
import { OperatedByFooter } from './OperatedByFooter';
import { type Section, toSections } from './optionSections';

interface Props {
  options: readonly TravelOption[];
  /** The key of the option that is open: the list scrolls there when it appears and when another one opens. */
  openKey?: string;
  renderOption: (option: TravelOption) => ReactElement;
}

export const keyOf = ({ keyFlightFirst }: TravelOption) => keyFlightFirst;

/** How long scrolling waits: cards take their final height first, or the list would stop short. */
const SETTLE_MS = 100;

/** The flights of one day. */
export function TravelOptionList({ options, openKey, renderOption }: Props) {
  const list = useRef<SectionList<TravelOption, Section>>(null);
  const { scrolling, height } = useHeaderFold(styles.content);
  const sections = useMemo(() => toSections(options), [options]);

  // Only opening a flight scrolls to it: the header also unfolds for who has scrolled back up.
  const room = useRef(height);
  useEffect(() => {
    room.current = height;
  }, [height]);

  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const scrollToOpen = useCallback(() => {
    const sectionIndex = sections.findIndex(({ data }) => data.some((option) => keyOf(option) === openKey));
    const itemIndex = sections[sectionIndex]?.data.findIndex((option) => keyOf(option) === openKey);
    clearTimeout(timer.current);
    if (itemIndex === undefined) return;
    const isFirst = sectionIndex + itemIndex === 0;
    timer.current = setTimeout(() => {
      const viewOffset = isFirst ? GAP + room.current : GAP;
      list.current?.scrollToLocation({ sectionIndex, itemIndex: itemIndex + 1, viewOffset });
    }, SETTLE_MS);
  }, [openKey, sections]);

  useEffect(() => {
    scrollToOpen();
    return () => clearTimeout(timer.current);
  }, [scrollToOpen]);

  return (
    <SectionList
      ref={list}
      {...scrolling}
      sections={sections}
      keyExtractor={keyOf}
      renderItem={({ item }) => renderOption(item)}
      renderSectionHeader={({ section: { title } }) =>
        title ? <AppText style={styles.title}>{title}</AppText> : null
      }
      ItemSeparatorComponent={Separator}
      ListFooterComponent={OperatedByFooter}
      stickySectionHeadersEnabled={false}
      // An option far below hasn't been drawn yet: go about there first, then right to it.
      onScrollToIndexFailed={({ index, averageItemLength }) => {
        list.current?.getScrollResponder()?.scrollTo({ y: index * averageItemLength, animated: false });
        scrollToOpen();
      }}
      initialNumToRender={6}
      windowSize={7}
      style={[keepsSwipes, scrolling.style]}
    />
  );
}

const GAP = percentOfHeight(1.2);

const Separator = () => <View style={{ height: GAP }} />;

const styles = StyleSheet.create({
  content: { paddingTop: GAP, paddingBottom: GAP },
  title: {
    padding: Dimensions.paddingDefault,
    fontFamily: Fonts.KoHo_SemiBold,
    fontSize: Dimensions.textMedium,
  },
});
