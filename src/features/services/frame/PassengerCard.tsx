import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { createFullName } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfWidth } from '@/core/theme/screen';
import { elevationShadowStyle } from '@/core/theme/shadows';
import type { ServicePassenger } from '@/features/common/services/serviceRow';
import { ArrowButton } from '@/ui/buttons/ArrowButton';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { CheckCircle } from '@/ui/fields/CheckCircle';
import { AppText } from '@/ui/text/AppText';

export interface ServiceSegment {
  cityPair: string;
  flightCode?: string;
}

export const PASSENGER_CARD_WIDTH = percentOfWidth(60);

/** How many choices a card shows: there is room for the latest only. */
const SHOWN_LABELS = 2;

interface Props {
  passenger: ServicePassenger;
  isCurrent: boolean;
  /** Whether the passenger has confirmed a choice, or wants none. */
  isDone: boolean;
  segment: ServiceSegment;
  seat?: string;
  /** What the passenger has chosen; absent where only a seat can be. */
  labels?: readonly ReactNode[];
  /** Makes it this passenger's turn; absent while it is. */
  onPress?: () => void;
  /** Leads to the flight before this one on the trip, and `onNext` to the one behind; absent at its ends. */
  onPrevious?: () => void;
  onNext?: () => void;
}

const Chosen = ({ lines, children }: { lines?: number; children: ReactNode }) => (
  <View style={styles.chosen}>
    <CheckCircle isChecked size={16} />
    <AppText numberOfLines={lines} style={styles.label}>
      {children}
    </AppText>
  </View>
);

export function PassengerCard(props: Props) {
  const { passenger, isCurrent, isDone, segment, seat, labels, onPress } = props;
  const name = createFullName(passenger.name, passenger.middleName, passenger.surName);
  const latest = labels?.slice(-SHOWN_LABELS).reverse() ?? [];
  // Tells by its colour whether a choice or a refusal is confirmed.
  const doneColor = isDone ? Colors.activeColor : Colors.gray;

  const arrow = (side: 'left' | 'right', go?: () => void) =>
    isCurrent && go ? (
      <ArrowButton side={side} size={14} onPress={go} style={styles.arrow} />
    ) : (
      <View style={styles.arrow} />
    );

  return (
    <View style={[styles.card, labels && styles.labelled]}>
      <PressableArea
        aria-current={isCurrent}
        onPress={onPress}
        style={[styles.header, { backgroundColor: isCurrent ? Colors.accentColor : doneColor }]}
      >
        <AppText style={styles.type}>{translate(passenger.key)}</AppText>
        <AppText isAsWritten numberOfLines={1} style={styles.name}>
          {name.toLocaleUpperCase()}
        </AppText>
      </PressableArea>
      {/* The name above is the button; the rest of the card only takes the fingers that miss it. */}
      <Pressable accessible={false} tabIndex={-1} onPress={onPress} style={!onPress && styles.current}>
        <View style={styles.segment}>
          {arrow('left', props.onPrevious)}
          <AppText style={styles.cityPair}>
            {segment.cityPair}
            {segment.flightCode && ` (${segment.flightCode})`}
          </AppText>
          {arrow('right', props.onNext)}
        </View>
        {seat && <Chosen>{seat}</Chosen>}
        {latest.map((label, position) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two lines, newest first
          <Chosen key={position} lines={SHOWN_LABELS / latest.length}>
            {label}
            {position === SHOWN_LABELS - 1 && labels && labels.length > SHOWN_LABELS && ' ...'}
          </Chosen>
        ))}
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    flexGrow: 1,
    width: PASSENGER_CARD_WIDTH,
    // All that can be chosen fits into this height, so that the page below stays where it is.
    minHeight: 101,
    paddingBottom: 6,
    borderRadius: 7,
    backgroundColor: Colors.whiteColor,
    ...elevationShadowStyle(2),
  },
  labelled: { minHeight: 121 },
  header: { alignItems: 'center', paddingVertical: 4, borderTopLeftRadius: 7, borderTopRightRadius: 7 },
  type: { fontFamily: Fonts.KoHo_Medium, fontSize: Dimensions.textSmall, color: Colors.whiteColor },
  name: {
    maxWidth: '92%',
    fontFamily: Fonts.KoHo_Bold,
    fontSize: Dimensions.textMedium,
    color: Colors.whiteColor,
  },
  current: { cursor: 'auto' },
  segment: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  arrow: { width: 32, height: 32 },
  cityPair: {
    flexShrink: 1,
    paddingVertical: 4,
    textAlign: 'center',
    fontFamily: Fonts.KoHo_Bold,
    color: Colors.txtMainColor,
  },
  chosen: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 10, paddingVertical: 2 },
  label: { flex: 1, fontSize: Dimensions.textSmall },
});
