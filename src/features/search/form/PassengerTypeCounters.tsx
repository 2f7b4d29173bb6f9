/*
 * Draws a counter for each passenger type in the app's settings, below a link to special help.
 * changeCount alone decides which counts are allowed: it is asked to tell the picker what is
 * possible, and again on a press, when the counts it returns go to changePax. The parent keeps the
 * counts.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { App } from '@/core/airline/app';
import { getParam } from '@/core/facade';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import type { PaxCounts } from '@/state/booking/types';
import { Card } from '@/ui/Card';
import { ModuleSpecialHelp } from './ModuleSpecialHelp';
import { PassengerCounterRow } from './PassengerCounterRow';
import { changeCount } from './passengers';

interface Props {
  data: PaxCounts;
  /** Told all counts after each change that is allowed. */
  changePax: (pax: PaxCounts) => void;
  style?: StyleProp<ViewStyle>;
}

export function PassengerTypeCounters({ data, changePax, style }: Props) {
  // String() accepts the boolean true as well as the text 'true'; a missing parameter becomes
  // 'undefined' and leaves the icons out.
  const hasIcons = String(getParam('home_passengers_icons_visible')) === 'true';

  function change(type: string, count: number) {
    // An undefined result means the count isn't allowed, and then the parent hears nothing.
    const changed = changeCount(data, type, count);
    if (changed) changePax(changed);
  }

  // A type that has no entry in data yet is shown as 0.
  return (
    <View style={[styles.group, style]}>
      <ModuleSpecialHelp title={translate('request_special_assistance')} styleContain={styles.help} />
      <Card>
        {App.passengerTypeCodes.map(({ key, label, description, iconName }) => (
          <PassengerCounterRow
            key={key}
            label={translate(label)}
            labelSecond={translate(description)}
            number={data[key] ?? 0}
            canBe={(count) => changeCount(data, key, count) !== undefined}
            icon={hasIcons ? { name: iconName } : undefined}
            onPress={(count) => change(key, count)}
          />
        ))}
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({
  group: { width: '100%', padding: Dimensions.paddingDefault },
  help: { alignSelf: 'flex-end' },
});
