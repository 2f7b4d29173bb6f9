import { App } from '@/core/airline/app';
import { getNamedParam } from '@/core/facade';
import {
  anyText,
  anyFlag as flag,
  listOf,
  mapOf,
  measure,
  oneOf,
  partial,
  type Read,
  record,
  texts,
} from '@/core/shapes';

// What editors set for gateways. Nobody needs it before paying, so it loads with the pages for that.

export const paymentActionStyle = partial({
  showIcon: flag,
  showTitle: flag,
  showTooltip: flag,
  contentColor: anyText,
  backgroundColor: anyText,
});

export const paymentActionLayout = partial({
  direction: oneOf('row', 'column'),
  marginPercentage: partial({ top: measure, right: measure, bottom: measure, left: measure }),
});

/** Buttons over a gateway's page. */
const paymentActionButtons = partial({
  /** Key of the parameter that holds the actions to choose from. */
  lookUpParameter: anyText,
  actions: listOf(record({ typeName: anyText })),
  actionButtonConfigs: paymentActionStyle,
  layoutConfigs: paymentActionLayout,
});
export type PaymentActionButtonsConfig = Read<typeof paymentActionButtons>;

const thirdPartyPayment = partial({
  actionButtons: paymentActionButtons,
  paymentMethodTypes: texts,
  /** A pattern text, e.g. "/^SUMMER/i". */
  promotionCodePattern: anyText,
  successCallbackUrl: anyText,
  failureCallbackUrl: anyText,
});

export const gatewayConfigs = (identifier: string) =>
  getNamedParam(App.paymentThirdPartyConfigsPrefix + identifier.toLowerCase(), thirdPartyPayment);

const extraDataMappingRule = partial({
  commonFields: mapOf(anyText),
  specialFields: mapOf(record({ src: anyText, dest: anyText }, { destFormat: anyText })),
});
export type ExtraDataMappingRule = Read<typeof extraDataMappingRule>;

/** Which facts of the traveller a gateway gets beside its form. */
export const extraDataRuleOf = (methodKey: string) =>
  getNamedParam(`payment_extra_data_mapping_rule_${methodKey}`, extraDataMappingRule);
