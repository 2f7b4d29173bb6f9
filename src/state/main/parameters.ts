import { backendClients } from '@/app/core/clients';
import { type RemoteParameters, readParameter } from '@/app/core/parameters';
import { listIn } from '@/app/core/records/reading';
import type { RemoteParameter } from '@/app/core/records/reference';
import { anyText } from '@/app/core/shapes';
import { onRequest } from '../effects';
import { type Enveloped, PAGE_LIMIT } from '../http';
import { get_param_fail, get_param_ok, getParams } from './actions';

interface ServerParameter {
  key: string;
  name: string;
  value: unknown;
  /** 1 marks a text value. */
  type: number;
  createdAt: string;
  deletedAt?: string | null;
}

const TEXT_TYPE = 1;

/** The bottom tab of a feature that has a switch of its own. */
const tabsByFeature = { feature_mmb: 'MyBooking', feature_oci: 'CheckIn' } as const;

/** No tab may lead to a feature that is switched off. */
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

/** All that is read later fits its shape: a value that doesn't is as good as none. */
export function toRemoteParameters(received: readonly ServerParameter[]): RemoteParameter[] {
  const parameters = received
    .filter((parameter) => parameter && !parameter.deletedAt)
    .map(({ key, name, value, type, createdAt }) => ({
      parameterKey: key,
      parameterName: name,
      parameterValue: readParameter(key, type === TEXT_TYPE ? anyText(value) : value),
      parameterType: type,
      createdAt,
    }));
  return withoutIdleTabs(parameters.filter(({ parameterValue }) => parameterValue !== undefined));
}

export const loadParameters = onRequest(
  getParams,
  async () => {
    // Always the serverless API: these parameters say which API to use.
    const { data } = await backendClients.sls.get<Enveloped<ServerParameter[]>>(
      '/mobile/parameters',
      PAGE_LIMIT,
    );
    return get_param_ok(toRemoteParameters(listIn(data.data)));
  },
  get_param_fail,
);
