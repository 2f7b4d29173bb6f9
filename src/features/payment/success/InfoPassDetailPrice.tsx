/*
 * Shows a folding section for each passenger, and in it the price of every journey that passenger
 * takes. Which sections are open is kept here as a list of their positions, changed by the
 * accordion and, where asked for, filled by an effect. The store's formatter is passed down to the
 * journeys, so nothing is drawn before it exists.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { areNumbered } from '@/core/trips';
import { useAppSelector } from '@/state/hooks';
import type { PassengerPriceBreakdown } from '@/state/myBooking/types';
import { Accordion } from '@/ui/Accordion';
import { Card } from '@/ui/Card';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';
import { DetailFlightPricePass } from './DetailFlightPricePass';

interface Props {
  /** By passenger, the price of each journey. */
  data: readonly PassengerPriceBreakdown[][];
  /**
   * Opens all sections, but does not hold them open: the reader can still close each one.
   */
  expandAll?: boolean;
}

/**
 * Looks at all journeys together, as one alone does not tell its kind. If their routes are not
 * numbered, position 1 is the return and any other position a departure.
 */
function journeyType(position: number, journeys: readonly PassengerPriceBreakdown[]) {
  if (areNumbered(journeys.map(({ data: { from, to } }) => `${from}-${to}`))) return 'multi-city';
  return position === 1 ? 'return' : 'departure';
}

/** What each passenger pays, one section a person. */
export function InfoPassDetailPrice({ data, expandAll = false }: Props) {
  const formatMoney = useAppSelector(({ main }) => main.formatMoney);
  // Positions in `data`, not passenger keys, so they belong to the order of the list.
  const [open, setOpen] = useState<readonly number[]>([]);

  // For three passengers this sets 0, 1 and 2. A new `data` array runs it again and reopens what
  // was closed, so the caller should keep the array stable. Turning `expandAll` off closes
  // nothing.
  useEffect(() => {
    if (expandAll) setOpen([...data.keys()]);
  }, [expandAll, data]);

  // Comes after the hooks, whose order must not depend on the formatter.
  if (!formatMoney) return null;
  // The header falls back to the second journey's name where the first has none. The section key
  // starts with the position, which keeps namesakes apart.
  return (
    <Card style={styles.card}>
      <Accordion
        expandMultiple
        sections={data}
        activeSections={open}
        onChange={setOpen}
        keyExtractor={(journeys, index) => `${index}${journeys[0]?.name}`}
        renderHeader={(journeys, _, isOpen) => (
          <View style={styles.header}>
            <AppText style={styles.name}>{journeys[0]?.name || journeys[1]?.name}</AppText>
            <Icon
              name={isOpen ? 'arrow_drop_down' : 'arrow_drop_up'}
              size={Dimensions.iconNormal}
              color={Colors.gray}
            />
          </View>
        )}
        renderContent={(journeys) => (
          <View>
            {journeys.map(({ data: price }, position) => (
              <DetailFlightPricePass
                // biome-ignore lint/suspicious/noArrayIndexKey: a trip may take the same way twice
                key={position}
                type={journeyType(position, journeys)}
                data={price}
                format={formatMoney.func}
              />
            ))}
          </View>
        )}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { marginBottom: 10 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    // A long name needs two lines.
    paddingVertical: 8,
    paddingHorizontal: Dimensions.paddingDefault,
  },
  name: { flex: 1, fontFamily: Fonts.KoHo_SemiBold },
});
