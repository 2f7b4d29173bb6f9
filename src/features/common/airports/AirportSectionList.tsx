/*
 * Shows airports in foldable sections, narrowed by a search text. `sections` and `valueSearch`
 * give `found`; `found` and the closed keys give what the list draws; a press on a row leaves
 * through `chooseAirPort`. The identity of `found` also marks which list the closed keys belong
 * to, so its memo decides when the folding is forgotten.
 */
import { partition, sumBy } from 'es-toolkit';
import { memo, useCallback, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { SectionList, StyleSheet, View } from 'react-native';
import { ISO2Country } from '@/core/constants/countries';
import type { AirportGroup, AirportRecord } from '@/core/records/reference';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { ActivityIndicator } from '@/ui/ActivityIndicator';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Icon } from '@/ui/pictures/Icon';
import { dragClosesKeyboard, roomForKeyboard } from '@/ui/roomForKeyboard';
import { AppText } from '@/ui/text/AppText';
import { useSaidChange } from '@/ui/useSaidChange';
import { searchAirports } from './airportLists';

interface Props {
  /** The airports by country; the title is the country's code or the key of a text. */
  sections: AirportGroup[];
  chooseAirPort: (airport: AirportRecord) => void;
  valueSearch?: string;
  refreshing?: boolean;
}

/**
 * One shared array for closed sections, so that their `data` is the same object at every render.
 */
const NONE: AirportRecord[] = [];

/**
 * The number is that of the list passed in: during a search, five airports of which two match give
 * "(2)".
 */
const headerOf = (title: string, count: number) => `${translate(ISO2Country(title))} (${count})`;

/** Airports in sections that close at a press. Another search or other airports open them all again. */
export function AirportSectionList({ sections, chooseAirPort, valueSearch = '', refreshing }: Props) {
  // Without a search this is `sections` itself. The caller should therefore keep the same array
  // between renders, since a new one counts as other airports and opens every section.
  const found = useMemo(() => {
    if (!valueSearch) return sections;
    // The order within both halves stays: sections with 0, 2, 0 and 1 matches come out as 2, 1, 0,
    // 0.
    const searched = sections.map((section) => ({
      ...section,
      list: searchAirports(section.list, valueSearch),
    }));
    // What is found stands before the countries without a match.
    return partition(searched, ({ list }) => list.length > 0).flat();
  }, [sections, valueSearch]);
  // `every` holds for an empty array too, so a search through no sections counts as nothing found.
  // Without a search text the message stays away, even if there are no airports.
  const hasNone = !!valueSearch && found.every(({ list }) => list.length === 0);
  // The lengths are simply added, so an airport that stands in two sections counts twice.
  const count = sumBy(found, ({ list }) => list.length);
  const result = hasNone
    ? translate('label_nothing_found')
    : format(translate('airports_found'), String(count));
  useSaidChange(valueSearch && result, '');
  // The rows get the same function at every letter that is typed, or each letter would draw all of them again.
  const latestChoose = useRef(chooseAirPort);
  // Has no dependency list, so it runs after every render that is committed, and before the screen
  // is painted. A press thus reaches the newest function, although `choose` was made at the first
  // render.
  useLayoutEffect(() => {
    latestChoose.current = chooseAirPort;
  });
  const choose = useCallback((airport: AirportRecord) => latestChoose.current(airport), []);
  // The keys are stored with the `found` they were closed in. No effect has to clear them: as soon
  // as `found` is another array, they count as none in that same render.
  const [closed, setClosed] = useState({ found, keys: [] as string[] });
  const closedKeys = closed.found === found ? closed.keys : [];

  // `isOpen` is the state before the press. With A closed, a press on the open B stores [A, B],
  // and the next press on B leaves [A]. It starts from `closedKeys`, not `closed.keys`, or keys of
  // an earlier list would come back to life.
  function toggle(key: string, isOpen: boolean) {
    setClosed({ found, keys: isOpen ? [...closedKeys, key] : closedKeys.filter((other) => other !== key) });
  }

  return (
    <View style={styles.area}>
      <SectionList
        sections={found.map((section) => {
          // A closed section stays in the list without rows, so its header can still be pressed.
          // `list` keeps the airports for the number in that header.
          const isOpen = !closedKeys.includes(section.key);
          return { ...section, isOpen, data: isOpen ? section.list : NONE };
        })}
        keyExtractor={({ airportID }) => airportID}
        initialNumToRender={12}
        ListHeaderComponent={
          hasNone ? <AppText style={styles.none}>{translate('label_nothing_found')}</AppText> : null
        }
        {...roomForKeyboard}
        {...dragClosesKeyboard}
        stickySectionHeadersEnabled={false}
        renderSectionHeader={({ section: { key, title, list, isOpen } }) => (
          <PressableArea
            aria-expanded={list.length ? isOpen : undefined}
            // A country without a match has nothing to open.
            disabled={!list.length}
            onPress={() => toggle(key, isOpen)}
            style={styles.header}
          >
            <AppText style={styles.title}>{headerOf(title, list.length)}</AppText>
            <Icon name={isOpen ? 'arrow_drop_down' : 'arrow_drop_up'} size={Dimensions.iconNormal} />
          </PressableArea>
        )}
        renderItem={({ item }) => <AirportRow item={item} chooseAirPort={choose} />}
      />
      {refreshing && <ActivityIndicator backgroundColor="#f1f1f1b3" scale={0.6} />}
    </View>
  );
}

interface AirportRowProps {
  item: AirportRecord;
  chooseAirPort: (airport: AirportRecord) => void;
}

/**
 * Draws again only when the record or the function is another object, which is why the list passes
 * `choose` and not its own prop.
 */
const AirportRow = memo(function AirportRow({ item, chooseAirPort }: AirportRowProps) {
  const description = item.airportLanguages[0]?.airportLanguageDescription?.trim();
  return (
    <PressableArea onPress={() => chooseAirPort(item)} style={styles.row}>
      <View style={styles.names}>
        <AppText numberOfLines={1} style={styles.name}>
          {item.airportName.trim()}
        </AppText>
        {!!description && (
          <AppText numberOfLines={1} isDetail>
            {description}
          </AppText>
        )}
      </View>
      <AppText style={styles.code}>{item.airportID}</AppText>
    </PressableArea>
  );
});

const styles = StyleSheet.create({
  area: { flex: 1, width: '100%' },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 44,
    paddingHorizontal: Dimensions.paddingDefault,
  },
  none: { padding: Dimensions.paddingDefault, fontSize: Dimensions.textMedium },
  title: { color: Colors.primaryColor, fontFamily: Fonts.KoHo_SemiBold, fontSize: Dimensions.textNormal },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: Dimensions.paddingDefault,
    minHeight: 56,
    paddingHorizontal: Dimensions.paddingDefault,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Colors.grayLight,
    backgroundColor: Colors.whiteColor,
  },
  names: { flex: 1 },
  name: { fontFamily: Fonts.KoHo_Medium, fontSize: Dimensions.textMedium },
  code: { fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textMedium },
});
