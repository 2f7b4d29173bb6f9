import { type RemoteParameters, readParameter } from '@/core/airline/parameters';
import { listIn, readEach } from '@/core/records/reading';
import type { RemoteParameter } from '@/core/records/reference';
import { anyNumber, anyText, record } from '@/core/shapes';
import { onRequest } from '../effects';
import { callForAnswer } from '../http';
import { get_param_fail, get_param_ok, getParams } from './actions';

const TEXT_TYPE = 1;

const readServerParameter = record(
  { key: anyText },
  { value: (received: unknown) => received, type: anyNumber, deletedAt: anyText },
);

/** The bottom tab of a feature that has a switch of its own. */
const tabsByFeature = { feature_mmb: 'MyBooking', feature_oci: 'CheckIn' } as const;

/** The parameters without the tabs that lead to a feature that is switched off. */
function withoutIdleTabs(parameters: RemoteParameter[]): RemoteParameter[] {
  const find = <Key extends keyof RemoteParameters>(key: Key) =>
    parameters.find(({ parameterKey }) => parameterKey === key)?.parameterValue as
      | RemoteParameters[Key]
      | undefined;
  const extraTabs = find('feature_extra_bottom_tabs');
  if (!extraTabs?.tabs) return parameters;

  const tabs = { ...extraTabs.tabs };
  for (const feature of ['feature_mmb', 'feature_oci'] as const) {
    const tab = tabsByFeature[feature];
    if (find(feature)?.enabled === false && tabs[tab]) tabs[tab] = false;
  }
  return parameters.map((parameter) =>
    parameter.parameterValue === extraTabs
      ? { ...parameter, parameterValue: { ...extraTabs, tabs } }
      : parameter,
  );
}

/** Reads the parameters. Those that are kept fit their shapes: a value that doesn't is as good as none. */
export function toRemoteParameters(received: unknown): RemoteParameter[] {
  const parameters = readEach(listIn(received), readServerParameter)
    .filter(({ deletedAt }) => !deletedAt)
    .map(({ key, value, type }) => ({
      parameterKey: key,
      parameterValue: readParameter(key, type === TEXT_TYPE ? anyText(value) : value),
    }));
  return withoutIdleTabs(parameters.filter(({ parameterValue }) => parameterValue !== undefined));
}

export const loadParameters = onRequest(
  getParams,
  // Always the serverless API: these parameters say which API to use.
  async () => get_param_ok(await callForAnswer({ sls: '/mobile/parameters', read: toRemoteParameters })),
  get_param_fail,
);
