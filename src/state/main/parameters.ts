import { backendClients } from '@/app/core/clients';
import type { RemoteParameter } from '@/app/core/records/reference';
import { onRequest } from '../effects';
import type { Enveloped } from '../http';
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
const tabsByFeature = { feature_mmb: 'MyBooking', feature_oci: 'CheckIn' };

interface Switch {
  enabled?: boolean;
}

interface ExtraTabs extends Switch {
  tabs?: Record<string, boolean>;
}

/** No tab may lead to a feature that is switched off. */
function withoutIdleTabs(parameters: ServerParameter[]): ServerParameter[] {
  const idleTabs = Object.entries(tabsByFeature)
    .filter(([feature]) => {
      const found = parameters.find(({ key }) => key === feature);
      return found?.value && (found.value as Switch).enabled !== true;
    })
    .map(([, tab]) => tab);

  return parameters.map((parameter) => {
    const value = parameter.value as ExtraTabs | null;
    if (parameter.key !== 'feature_extra_bottom_tabs' || !value?.enabled || !value.tabs) return parameter;
    const tabs = Object.entries(value.tabs).map(([tab, shown]) => [tab, shown && !idleTabs.includes(tab)]);
    return { ...parameter, value: { ...value, tabs: Object.fromEntries(tabs) } };
  });
}

export function toRemoteParameters(received: ServerParameter[] = []): RemoteParameter[] {
  return withoutIdleTabs(received.filter(({ deletedAt }) => !deletedAt)).map((parameter) => ({
    parameterKey: parameter.key,
    parameterName: parameter.name,
    parameterValue: parameter.type === TEXT_TYPE ? String(parameter.value) : parameter.value,
    parameterType: parameter.type,
    createdAt: parameter.createdAt,
  }));
}

export const loadParameters = onRequest(
  getParams,
  async () => {
    // Always the serverless API: these parameters say which API to use.
    const { data } = await backendClients.sls.get<Enveloped<ServerParameter[]>>('/mobile/parameters');
    return get_param_ok(toRemoteParameters(data.data));
  },
  get_param_fail,
);
