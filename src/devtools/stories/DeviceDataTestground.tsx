/*
 * Tries PayPal's collector by hand: one button collects, two others set up the client with a bad
 * or the configured key. What was collected appears as one line for each field, and a failure of
 * either step ends up in the same message below.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SETTING } from '@/core/settings';
import { Colors } from '@/core/theme/colors';
import { paypalUtils } from '@/platform/paypalDeviceData/paypalDeviceData';
import { Button } from '@/ui/buttons/Button';
import { AppText } from '@/ui/text/AppText';
import { recordAction } from '../actionLog';

/** Shows what PayPal's collector says about the device, and what it says when it can't. */
export function DeviceDataTestground() {
  const [deviceData, setDeviceData] = useState<Record<string, unknown>>({});
  const [problem, setProblem] = useState('');
  // Anything can be thrown in JavaScript, so what is no `Error` is turned into text.
  const tell = (error: unknown) => setProblem(error instanceof Error ? error.message : String(error));

  async function collect() {
    // Recorded before the collector is asked, so the press is in the log even if the call fails.
    recordAction('Magnes button pressed');
    try {
      // Parsing happens inside the `try`, so an answer that is no JSON is told like any other
      // failure and the fields shown before stay.
      setDeviceData(JSON.parse(await paypalUtils.getDeviceData()));
    } catch (error) {
      tell(error);
    }
  }

  async function init(key: string) {
    // Cleared before the attempt, so no fields of the former client remain beside the outcome of
    // the new one.
    setDeviceData({});
    try {
      await paypalUtils.client(key);
      setProblem('');
    } catch (error) {
      tell(error);
    }
  }

  return (
    <View style={styles.ground}>
      <Button title="GET DEVICE INFO" onPress={collect} />
      <Button title="INVALID INIT" onPress={() => init('')} />
      <Button title="VALID INIT" onPress={() => init(SETTING.paypalSharedTokenizationKey ?? '')} />
      {Object.entries(deviceData).map(([key, value]) => (
        <AppText key={key} style={styles.line}>{`${key}: ${value}`}</AppText>
      ))}
      {!!problem && <AppText style={styles.problem}>{problem}</AppText>}
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { gap: 16, width: '80%' },
  line: { fontFamily: 'monospace' },
  problem: { color: Colors.dangerous },
});
