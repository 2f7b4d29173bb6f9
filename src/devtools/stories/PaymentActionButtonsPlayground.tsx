import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Dimensions } from '@/core/theme/dimensions';
import { PaymentActionButtons } from '@/features/payment/providers/PaymentActionButtons';
import { Button } from '@/ui/buttons/Button';
import { CheckBox } from '@/ui/fields/CheckBox';
import { recordAction } from '../actionLog';

const corners = [
  ['Top', 'Left'],
  ['Top', 'Right'],
  ['Bottom', 'Left'],
  ['Bottom', 'Right'],
] as const;
type Corner = (typeof corners)[number];

const UNTIL_GONE_MS = 500;
const MARGIN = 5;

const actions = {
  screenshot: () => recordAction('handleCaptureScreenshot'),
  back_to_home: () => recordAction('back_to_home'),
};

/** The buttons over a payment's page, in each corner. They read their settings when they appear. */
export function PaymentActionButtonsPlayground() {
  const [shows, setShows] = useState({ icon: true, title: true, tooltip: true });
  const [direction, setDirection] = useState<'row' | 'column'>('row');
  const [corner, setCorner] = useState<Corner>();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  function moveTo(next: Corner) {
    setCorner(undefined);
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setCorner(next), UNTIL_GONE_MS);
  }

  return (
    <View style={styles.ground}>
      {(['icon', 'title', 'tooltip'] as const).map((name) => (
        <CheckBox
          key={name}
          label={name}
          isChecked={shows[name]}
          onCheckedChange={(isChecked) => setShows({ ...shows, [name]: isChecked })}
        />
      ))}
      {corners.map((next) => (
        <Button key={next.join()} title={`${next.join(' ')} action buttons`} onPress={() => moveTo(next)} />
      ))}
      <Button
        title={`Toggle direction: ${direction}`}
        onPress={() => setDirection(direction === 'row' ? 'column' : 'row')}
      />
      {corner && (
        <PaymentActionButtons
          config={{
            lookUpParameter: 'configs_payment_web_view_action_buttons',
            layoutConfigs: {
              direction,
              marginPercentage: Object.fromEntries(corner.map((edge) => [edge.toLowerCase(), MARGIN])),
            },
            actionButtonConfigs: {
              showTitle: shows.title,
              showTooltip: shows.tooltip,
              showIcon: shows.icon,
            },
            actions: [{ typeName: 'screenshot' }, { typeName: 'back_to_home' }],
          }}
          actions={actions}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { flex: 1, justifyContent: 'center', gap: 12, padding: 4 * Dimensions.paddingDefault },
});
