import { useEffect, useRef, useState } from 'react';
import { Animated, Platform, StyleSheet, Text, View, type ViewProps } from 'react-native';
import { App } from '@/core/airline/app';
import type { MoneyFormatter } from '@/core/money';
import { getCurrentLocale, translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { isZoomedIn, screen, textOfWidth } from '@/core/theme/screen';
import { compactNumber } from '@/features/common/compactNumber';
import { lessMotion } from '@/platform/lessMotion/lessMotion';
import { screenReader } from '@/platform/screenReader/screenReader';
import type { DateTabHeader } from '@/state/booking/dateTabs';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';
import { stripOffset } from './stripOffset';

const DISC = 28;
const TAB_PADDING = 2;
const DATE_SIZE = textOfWidth(2.9);

/** The blank before the year, where all dates break alike that have no room in one line. */
const LAST_BLANK = / (?=\S+$)/;

/** The room for an arrow beside the strip, so that it covers no day. */
const ARROW_ROOM = DISC + 2;

/** The mean width of a date's letters and blanks, in parts of their size. */
const LETTER_WIDTH = 0.53;

interface Props {
  data: readonly DateTabHeader[];
  money: MoneyFormatter;
  /** What stands in place of 0, where the prices are what is due beyond what is paid. */
  nothingDue?: string;
  /** The position of the highlighted tab. */
  tab: number;
  onChangeTab: (index: number) => void;
  /** Whether more days are being loaded; absent before the first load since the search. */
  getMoreFlightsLoading?: boolean;
  disabled?: boolean;
}

/** The number of digits that stands for those that the currency has. */
const DEFAULT_DIGITS = 2;
const THOUSAND = 1000;

const STEP_OF_KEY: Record<string, number | undefined> = { ArrowLeft: -1, ArrowRight: 1 };

function useTabLook() {
  const [look] = useState(() => {
    const { minimumFractionDigits, maximumFractionDigits, formatCurrencySeparator, ...others } =
      App.configsTravelOptionsDisplayedTabs;
    // An airline may name one of the two limits alone.
    const most = maximumFractionDigits ?? Math.max(DEFAULT_DIGITS, minimumFractionDigits ?? 0);
    const least = Math.min(minimumFractionDigits ?? DEFAULT_DIGITS, most);
    const digits = { minimumFractionDigits: least, maximumFractionDigits: most };
    const compact = compactNumber(getCurrentLocale().startsWith('vi') ? 'vi-VN' : 'en-US', digits);
    const hasOwnDigits = Object.values(digits).every((count) => count === DEFAULT_DIGITS);
    const shortAmount = (amount: number, { func }: MoneyFormatter) =>
      hasOwnDigits && amount < THOUSAND ? func(amount).replace(/[^\d.]/g, '') : compact(amount);
    const hasShortPrice = others.displayMinimalInfoOnly && !others.displayPriceTheSameStyle;
    return { ...others, hasShortPrice, shortAmount, separator: formatCurrencySeparator || ' ' };
  });
  return look;
}

/** What stands in place of a day's price when there is none. Only a day that was loaded is without flights. */
function stateText(header: DateTabHeader, isActive: boolean, isLoading: boolean | undefined) {
  if (header.allFaresSoldOut) return translate('sold_out');
  if (header.priceFirst && !header.isNull) return undefined;
  if (header.origin) return translate('no_fight');
  // Days are loaded when somebody looks at them, so the one on show is on its way or has failed.
  if (isLoading || (isActive && isLoading === undefined)) return translate('loading');
  return translate(isActive ? 'try' : 'view');
}

interface DayPriceProps {
  header: DateTabHeader;
  money: MoneyFormatter;
  look: ReturnType<typeof useTabLook>;
}

/** The price has a line to itself, and its first digits stand out: they are what travellers compare. */
function DayPrice({ header, money, look }: DayPriceProps) {
  const { displayPriceTheSameStyle, hasShortPrice, shortAmount, separator } = look;
  if (hasShortPrice) return shortAmount(header.minFareOptionAmount, money);
  const lesser = !displayPriceTheSameStyle && styles.lesser;
  return (
    <Text>
      <Text style={lesser}>{`${translate('Price')}\n`}</Text>
      {header.priceFirst}
      {separator}
      <Text style={lesser}>{header.priceSecond}</Text>
    </Text>
  );
}

/** The days above a flight list, each with its lowest price. */
export function HeaderBar(props: Props) {
  const { data, money, nothingDue, tab, onChangeTab, getMoreFlightsLoading, disabled = false } = props;
  const look = useTabLook();
  const { displayMinimalInfoOnly } = look;
  const dates = data.map((header) => (displayMinimalInfoOnly ? header.shortDateTime : header.dateTime));
  const numberOfTabs = isZoomedIn ? 1 : look.numberOfTabs;
  const tabWidth = (screen.width - 2 * ARROW_ROOM) / numberOfTabs;
  const dateWidth = Math.max(...dates.map(({ length }) => length)) * DATE_SIZE * LETTER_WIDTH;
  const isTight = dateWidth > tabWidth - 2 * TAB_PADDING;
  const offset = stripOffset(tab, data.length, numberOfTabs);
  const position = useRef(new Animated.Value(-offset * tabWidth)).current;

  useEffect(() => {
    Animated.timing(position, {
      toValue: -offset * tabWidth,
      duration: lessMotion.isWished() ? 0 : 200,
      useNativeDriver: Platform.OS !== 'web',
    }).start();
  }, [offset, tabWidth, position]);

  // With the keyboard the bar is one stop, and the arrow keys turn the days.
  const activeTab = useRef<View>(null);
  const turnsByKey = useRef(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the focus follows the highlighted day
  useEffect(() => {
    if (turnsByKey.current) activeTab.current?.focus();
    turnsByKey.current = false;
  }, [tab]);
  function turn({ key }: { key: string }) {
    const next = tab + (STEP_OF_KEY[key] ?? 0);
    if (next === tab || !data[next]) return;
    turnsByKey.current = true;
    onChangeTab(next);
  }
  // Only browsers report keys, so the type doesn't know them.
  const keys = { onKeyDown: turn } as ViewProps;

  const { arrow, ...tabColors } = Colors.travelOptionsTab;
  const half = Math.floor(numberOfTabs / 2);
  const arrowTo = (next: number, icon: string, name: string, side: object) => (
    <PressableArea
      accessibilityLabel={translate(name)}
      onPress={() => {
        onChangeTab(next);
        screenReader.say(data[next]?.dateTime ?? '');
      }}
      repeats
      style={[styles.arrow, side, disabled && styles.dimmed]}
    >
      <View style={[styles.disc, { backgroundColor: arrow.backgroundColor }]}>
        <Icon name={icon} size={Dimensions.iconSmall} color={arrow.iconColor} />
      </View>
    </PressableArea>
  );

  return (
    <View style={styles.bar}>
      <View style={[styles.window, staysInPlace]} {...keys}>
        <Animated.View
          accessibilityRole="tablist"
          style={[styles.strip, { transform: [{ translateX: position }] }]}
        >
          {data.map((header, index) => {
            const isActive = index === tab;
            const { backgroundColor, textColor: color } = isActive
              ? tabColors.activeTab
              : tabColors.inactiveTab;
            return (
              <PressableArea
                key={header.key}
                ref={isActive ? activeTab : undefined}
                accessibilityRole="tab"
                aria-selected={isActive}
                tabIndex={isActive ? 0 : -1}
                disabled={disabled}
                onPress={() => onChangeTab(index)}
                style={[
                  styles.tab,
                  !look.hasShortPrice && styles.withPriceLine,
                  { width: tabWidth, backgroundColor },
                  disabled && !isActive && styles.hidden,
                ]}
              >
                <AppText style={[styles.date, { color }]}>
                  {isTight ? dates[index]?.replace(LAST_BLANK, '\n') : dates[index]}
                </AppText>
                <AppText style={[styles.price, isActive && styles.activePrice, { color }]}>
                  {stateText(header, isActive, getMoreFlightsLoading) ??
                    ((header.minFareOptionAmount === 0 && nothingDue) || (
                      <DayPrice header={header} money={money} look={look} />
                    ))}
                </AppText>
              </PressableArea>
            );
          })}
        </Animated.View>
      </View>
      {tab > half && arrowTo(tab - 1, 'cheveron-left', 'previous_day', styles.left)}
      {tab < data.length - (numberOfTabs - half) &&
        arrowTo(tab + 1, 'cheveron-right', 'next_day', styles.right)}
    </View>
  );
}

/** Focus on a day beyond the edge would make a browser scroll the strip away from its place. */
const staysInPlace = Platform.OS === 'web' && ({ overflow: 'clip' } as object);

const styles = StyleSheet.create({
  bar: { backgroundColor: Colors.whiteColor },
  window: { overflow: 'hidden', marginHorizontal: ARROW_ROOM },
  strip: { flexDirection: 'row' },
  tab: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    minHeight: 52,
    paddingVertical: 4,
    paddingHorizontal: TAB_PADDING,
  },
  // This height holds also before the first price is there.
  withPriceLine: { minHeight: 64 },
  hidden: { opacity: 0 },
  date: { fontSize: DATE_SIZE, textAlign: 'center' },
  price: { fontFamily: Fonts.KoHo_SemiBold, fontSize: textOfWidth(2.9), textAlign: 'center' },
  activePrice: { fontSize: textOfWidth(3.4) },
  lesser: { fontFamily: Fonts.KoHo_Regular, fontSize: textOfWidth(2.5) },
  arrow: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    // An arrow of 44 would reach beyond the page, and a browser would scroll there with the focus.
    width: 38,
    paddingHorizontal: 1,
    justifyContent: 'center',
  },
  disc: {
    width: DISC,
    height: DISC,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: DISC / 2,
  },
  left: { left: 0, alignItems: 'flex-start' },
  right: { right: 0, alignItems: 'flex-end' },
  dimmed: { opacity: 0.5 },
});
