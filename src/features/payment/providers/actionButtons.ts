import { getNamedParam } from '@/core/facade';
import { anyText, listOf, record, type Shaped } from '@/core/shapes';
import {
  type PaymentActionButtonsConfig,
  paymentActionLayout,
  paymentActionStyle,
} from '@/state/payment/gateways/gatewaySettings';
import type { TipPlace } from './PaymentActionButton';

/** Known kinds of buttons, and their glyphs. */
const glyphs = { screenshot: 'save_to_phone', back_to_home: 'Subtract' } as const;
export type ActionName = keyof typeof glyphs;

const isKnown = (name: string): name is ActionName => Object.hasOwn(glyphs, name);

type Layout = Shaped<typeof paymentActionLayout>;

const paymentActions = record(
  { actions: listOf(record({ typeName: anyText }, { title: anyText })) },
  { defaultActionButtonConfigs: paymentActionStyle, defaultLayoutConfigs: paymentActionLayout },
);

/** Where a button's tip has room: away from the screen's edges at which the buttons stand. */
function findTipPlace({ direction, marginPercentage: margin = {} }: Layout): TipPlace {
  const isSet = (value: unknown) => typeof value === 'number';
  const isLeft = isSet(margin.left);
  if (direction === 'row') return `${isSet(margin.top) ? 'bottom' : 'top'}${isLeft ? 'Right' : 'Left'}`;
  if (isLeft) return 'right';
  return isSet(margin.right) ? 'left' : 'topLeft';
}

/** What the airline has put over a gateway's page; nothing when its parameters name no buttons that exist. */
export function findActionButtons(config: PaymentActionButtonsConfig | undefined) {
  const available = getNamedParam(config?.lookUpParameter, paymentActions);
  if (!config || !available) return undefined;
  const style = { ...available.defaultActionButtonConfigs, ...config.actionButtonConfigs };
  const layout = { ...available.defaultLayoutConfigs, ...config.layoutConfigs };
  const buttons = (config.actions ?? []).flatMap(({ typeName }, position) => {
    const action = available.actions.find((candidate) => candidate.typeName === typeName);
    if (!action || !isKnown(typeName)) return [];
    return [{ name: typeName, title: action.title, glyph: glyphs[typeName], position }];
  });
  return buttons.length ? { buttons, style, layout, tipPlace: findTipPlace(layout) } : undefined;
}
