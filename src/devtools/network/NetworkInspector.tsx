/*
 * Lists the recorded requests and shows one in full once it is pressed. The records live in
 * `networkInspector`, and the page follows them through `useSyncExternalStore`. It keeps only the
 * id of the open request and looks it up at each render, so the details show what the list holds
 * now, and give way to the list or the notice once that entry is gone.
 */
import { useState, useSyncExternalStore } from 'react';
import { FlatList, ScrollView, StyleSheet, View } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { networkInspector, type RecordedRequest } from '@/platform/networkInspector/networkInspector';
import { Background } from '@/ui/Background';
import { Button } from '@/ui/buttons/Button';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Notice } from '@/ui/Notice';
import { AppText } from '@/ui/text/AppText';
import { Heading } from '@/ui/text/Heading';

/**
 * HTTP errors begin at 400; redirects and successes lie below.
 */
const FIRST_REFUSAL = 400;

/**
 * A status of 0 means that no answer came, while undefined means that it is still awaited. The
 * latter becomes 0 only for the comparison, so a waiting request isn't marked as failed.
 */
const hasFailed = ({ status }: RecordedRequest) => status === 0 || (status ?? 0) >= FIRST_REFUSAL;

/**
 * Gives '…' while waiting, '200 in 35 ms' for an answer and 'no answer in 35 ms' for a status of
 * 0. That last case needs `||`, since `??` would let the 0 through.
 */
const outcomeOf = ({ status, durationMs }: RecordedRequest) =>
  status === undefined ? '…' : `${status || 'no answer'} in ${durationMs} ms`;

/**
 * One line for each header; a record without headers gives an empty text, which `Details` leaves
 * out.
 */
const headersOf = (headers: Record<string, string>) =>
  Object.entries(headers)
    .map(([name, value]) => `${name}: ${value}`)
    .join('\n');

/**
 * Lays JSON out with two spaces a level. A body that is no JSON makes the parser throw and is
 * shown as it came.
 */
function indented(body: string): string {
  try {
    return JSON.stringify(JSON.parse(body), null, 2);
  } catch {
    return body;
  }
}

/** What the app has asked the backends since its start, for whoever looks into a fault. */
export function NetworkInspector() {
  // Both functions are passed on without their object, so they must work without `this`.
  // `requests` has to return the same array until something changes, or React would draw without
  // end.
  const requests = useSyncExternalStore(networkInspector.subscribe, networkInspector.requests);
  const [openId, setOpenId] = useState<number>();
  // Ids are compared, not positions, so the open request stays the same one when others are added
  // before it.
  const open = requests.find(({ id }) => id === openId);

  if (open) return <Details request={open} onClose={() => setOpenId(undefined)} />;
  if (!requests.length) return <Notice text="Nothing was asked yet." />;
  return (
    <Background>
      <FlatList
        data={requests}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => (
          <PressableArea accessibilityRole="link" onPress={() => setOpenId(item.id)} style={styles.row}>
            <AppText numberOfLines={2}>{`${item.method} ${item.url}`}</AppText>
            <AppText style={[styles.outcome, hasFailed(item) && styles.failed]}>{outcomeOf(item)}</AppText>
          </PressableArea>
        )}
      />
      <View style={styles.foot}>
        <Button title="Clear" onPress={networkInspector.clear} />
      </View>
    </Background>
  );
}

/**
 * Gets the request anew from the page at each render and holds no state of its own; `onClose`
 * makes the page forget the id.
 */
function Details({ request, onClose }: { request: RecordedRequest; onClose: () => void }) {
  // The keys become the headings, in this order. Headers and body are parted by an empty line, and
  // an empty one of the two is dropped along with that line.
  const parts = {
    Request: [headersOf(request.requestHeaders), indented(request.requestBody)],
    Answer: [headersOf(request.responseHeaders), indented(request.responseBody)],
  };
  return (
    <Background>
      <ScrollView contentContainerStyle={styles.details}>
        <Heading>{`${request.method} ${request.url}`}</Heading>
        <AppText style={[styles.outcome, hasFailed(request) && styles.failed]}>{outcomeOf(request)}</AppText>
        {Object.entries(parts).map(([title, texts]) => (
          <View key={title}>
            <Heading>{title}</Heading>
            <AppText selectable style={styles.text}>
              {texts.filter(Boolean).join('\n\n')}
            </AppText>
          </View>
        ))}
      </ScrollView>
      <View style={styles.foot}>
        <Button title="All requests" onPress={onClose} />
      </View>
    </Background>
  );
}

/**
 * `failed` sets only the colour and stands after `outcome` where both are used, so it wins over
 * the gray.
 */
const styles = StyleSheet.create({
  row: {
    gap: 4,
    minHeight: 56,
    padding: Dimensions.paddingDefault,
    borderBottomWidth: 1,
    borderColor: Colors.separator,
    backgroundColor: Colors.whiteColor,
  },
  outcome: { color: Colors.gray, fontSize: Dimensions.textSmall },
  failed: { color: Colors.dangerous },
  details: { gap: 16, padding: Dimensions.paddingDefault },
  text: { fontFamily: 'monospace', fontSize: Dimensions.textSmall },
  foot: { padding: Dimensions.paddingDefault },
});
