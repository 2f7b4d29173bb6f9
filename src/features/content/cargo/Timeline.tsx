import { StyleSheet, View } from 'react-native';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { AppText } from '@/ui/text/AppText';

export interface TimelineEvent {
  time?: string;
  description?: string;
  /** Keeps groups of events apart, without a mark of its own. */
  isSpace: boolean;
}

/** What happened, one event below the other, joined by a line. */
export function Timeline({ events }: { events: readonly TimelineEvent[] }) {
  return (
    <View aria-live="polite">
      {events.map(({ time, description, isSpace }, position) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the list is replaced as a whole
        <View key={position} style={styles.event}>
          <View style={styles.way}>
            {position < events.length - 1 && <View style={styles.line} />}
            {!isSpace && <View style={styles.mark} />}
          </View>
          <View style={styles.texts}>
            {!!time && <AppText isDetail>{time}</AppText>}
            {!!description && <AppText isStrong>{description}</AppText>}
          </View>
        </View>
      ))}
    </View>
  );
}

const MARK = 12;

const styles = StyleSheet.create({
  event: { flexDirection: 'row', gap: Dimensions.paddingDefault, minHeight: 24 },
  way: { width: MARK, alignItems: 'center' },
  mark: {
    width: MARK,
    height: MARK,
    marginTop: 2,
    borderRadius: MARK / 2,
    backgroundColor: Colors.primaryColor,
  },
  line: { position: 'absolute', top: 8, bottom: -8, width: 2, backgroundColor: Colors.grayMedium },
  texts: { flex: 1, gap: 4, paddingBottom: 24 },
});
