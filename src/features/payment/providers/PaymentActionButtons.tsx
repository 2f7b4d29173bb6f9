/*
 * Places the airline's buttons over a gateway's page and ties them to the actions that the screen
 * hands in. The configuration is resolved once, on mounting, into buttons, style, layout and tip
 * place; without a known button nothing is drawn. Tips follow one another by the buttons'
 * positions.
 */
import { useState } from 'react';
import { type DimensionValue, StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import type { PaymentActionButtonsConfig } from '@/state/payment/gateways/gatewaySettings';
import { type ActionName, findActionButtons } from './actionButtons';
import { PaymentActionButton } from './PaymentActionButton';

interface Props {
  config: PaymentActionButtonsConfig | undefined;
  actions: Record<ActionName, () => void>;
}

const FIRST_TIP_MS = 300;
/**
 * Longer than the 4500 ms for which a tip stays. Position 0 gives 0, which falls back to 300, so
 * the first tip shows from 300 to 4800 ms and the second from 5000 to 9500.
 */
const TIP_EVERY_MS = 5000;

/**
 * An unset margin stays undefined and leaves that side free, while 0 becomes '0%' and pins the
 * group to the edge.
 */
const percent = (value: number | undefined): DimensionValue | undefined =>
  value === undefined ? undefined : `${value}%`;

/** What the traveller can do with a gateway's page: keep it as a picture, for one, to pay at a counter. */
export function PaymentActionButtons({ config, actions }: Props) {
  const [found] = useState(() => findActionButtons(config));
  if (!found) return null;
  const { buttons, layout, tipPlace } = found;
  // showTooltip decides here about the tips; the rest of the style is spread into the button as
  // its props.
  const { showTooltip, ...style } = found.style;
  const { top, right, bottom, left } = layout.marginPercentage ?? {};
  const place = { top: percent(top), right: percent(right), bottom: percent(bottom), left: percent(left) };
  return (
    <View style={[styles.group, layout.direction === 'row' && styles.row, place]}>
      {buttons.map(({ name, title, glyph, position }) => (
        <PaymentActionButton
          key={name}
          {...style}
          title={translate(title ?? `tooltip_${name}`)}
          glyph={glyph}
          onPress={actions[name]}
          tip={
            showTooltip
              ? {
                  text: translate(`tooltip_${name}`),
                  place: tipPlace,
                  afterMs: position * TIP_EVERY_MS || FIRST_TIP_MS,
                }
              : undefined
          }
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  group: { position: 'absolute', gap: 8 },
  row: { flexDirection: 'row' },
});
