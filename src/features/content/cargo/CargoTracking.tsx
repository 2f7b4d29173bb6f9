/*
 * Lets a traveller enter an air waybill as prefix and number and shows the parcel's events as a
 * timeline. Both entries live in kept state, so typing and a pasted full number go through the
 * same setters. A search joins them with a hyphen, `track` turns the answer into events, and
 * `Timeline` draws these in the order received.
 */
import { useState } from 'react';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { getParam } from '@/core/facade';
import { ToastError } from '@/core/messages';
import { covered } from '@/core/overlay';
import { readCargo } from '@/core/records/cargo';
import { wallTime } from '@/core/shapes';
import { dateFormat, translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { wallDate } from '@/state/flightStatus/flights';
import { callForAnswer, getPatiently, path } from '@/state/http';
import { keptEntries, useKeptState } from '@/state/resume';
import { Background } from '@/ui/Background';
import { Button } from '@/ui/buttons/Button';
import { Card } from '@/ui/Card';
import { InputCustom } from '@/ui/fields/InputCustom';
import { roomForKeyboard } from '@/ui/roomForKeyboard';
import { AppText } from '@/ui/text/AppText';

/** The time as everywhere in the app, or as the airline writes it where that can't be read. */
function shownTime(written = ''): string {
  const time = wallTime(written);
  return time ? dateFormat(wallDate(time), '%a, %d %b %Y, %H:%M') : written;
}

/**
 * Without an answer or without items the result is an empty list, which draws nothing; failures
 * are left to `search` to report.
 */
async function track(waybill: string): Promise<TimelineEvent[]> {
  const cargo = await callForAnswer({ api: getPatiently(`/api/cargo/tracking/${waybill}`), read: readCargo });
  // A separator stays even without text or time, whereas an ordinary item needs both: one with a
  // date but no text is dropped.
  return (cargo?.trackItems ?? [])
    .filter(({ dataline, dateofaction, isNewSpace }) => isNewSpace || (dataline?.data && dateofaction))
    .map(({ dataline, dateofaction, isNewSpace = false }) => ({
      time: shownTime(dateofaction),
      description: dataline?.data,
      isSpace: isNewSpace,
    }));
}

/** Where a parcel is, by the number of its air waybill. */
export function CargoTracking() {
  // The parameter only supplies the starting value; typing, or a full number entered in the other
  // field, replaces it.
  const [prefix, setPrefix] = useKeptState('prefix', () => getParam('default_awb_prefix') ?? '');
  const [awbNo, setAwbNo] = useKeptState('number', () => '');
  // Unlike the two entries, the events are in plain component state.
  const [events, setEvents] = useState<TimelineEvent[]>([]);

  /** The whole number may be copied from a waybill: three digits for the airline, eight for the parcel. */
  function enterNumber(typed: string): void {
    // '12312345678' splits into '123' and '12345678'. Any other input, such as '1234567', doesn't
    // match, so `number` falls back to what was typed. The pattern wants eleven bare digits, which
    // is why the field's `format` strips spaces and hyphens.
    const [, airline, number = typed] = /^(\d{3})(\d{8})$/.exec(typed) ?? [];
    // Without a match the prefix stays as it was entered.
    if (airline) setPrefix(airline);
    setAwbNo(number);
  }

  async function search() {
    Keyboard.dismiss();
    // The old events go before the request starts, so a failed search doesn't leave another
    // parcel's events under the new number.
    setEvents([]);
    try {
      setEvents(await covered(() => track(path`${prefix}-${awbNo}`)));
    } catch (error) {
      ToastError(error);
    }
  }

  return (
    <Background>
      <ScrollView {...roomForKeyboard} keyboardDismissMode="on-drag" contentContainerStyle={styles.page}>
        <Card style={styles.card}>
          <AppText>{translate('awb_description')}</AppText>
          <View {...keptEntries} style={styles.fields}>
            <View style={[styles.field, styles.prefix]}>
              <InputCustom
                accessibilityLabel={translate('awb_prefix')}
                placeholder="123"
                inputMode="numeric"
                defaultValue={prefix}
                onChangeText={setPrefix}
              />
            </View>
            <AppText>-</AppText>
            <View style={styles.field}>
              <InputCustom
                placeholder="Airway Bill Number"
                inputMode="numeric"
                returnKeyType="search"
                defaultValue={awbNo}
                format={(typed) => typed.replace(/[\s-]/g, '')}
                onChangeText={enterNumber}
                onSubmitEditing={search}
              />
            </View>
          </View>
        </Card>
        <Button title={translate('search')} onPress={search} />
        <Timeline events={events} />
      </ScrollView>
    </Background>
  );
}

interface TimelineEvent {
  /**
   * Time and description are drawn only when not empty, so a separator can lack both.
   */
  time?: string;
  description?: string;
  /** An entry that only keeps groups of events apart, without a mark of its own. */
  isSpace: boolean;
}

/** What happened to the parcel, one event below the other, joined by a line. */
function Timeline({ events }: { events: readonly TimelineEvent[] }) {
  // Each event but the last draws a line down to the next: three events give two lines. A
  // separator draws its line without a mark, so the line runs on through the gap. Rows are keyed
  // by position, which suits a list that is replaced as a whole.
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

/**
 * The line's offsets depend on this size. A mark starts 2 below the top of its row, so its centre
 * is at 2 + 12 / 2 = 8, where the line begins; reaching 8 below the row, it ends at the centre of
 * the next mark. Another size needs other offsets.
 */
const MARK = 12;

const styles = StyleSheet.create({
  page: { gap: 16, padding: Dimensions.paddingDefault },
  card: { gap: Dimensions.paddingSmall, padding: Dimensions.paddingDefault },
  fields: { flexDirection: 'row', alignItems: 'center', gap: Dimensions.paddingDefault },
  field: { flex: 1, borderBottomWidth: 1, borderColor: Colors.separator },
  prefix: { flex: 0.25 },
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
