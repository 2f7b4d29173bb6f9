import axios from 'axios';
import { omit } from 'es-toolkit';
import { App } from '@/core/airline/app';
import { Bootstrap } from '@/core/backends/bootstrap';
import { main } from '@/core/device';
import { contentOf, listIn } from '@/core/records/reading';
import { SETTING } from '@/core/settings';
import { fetching } from '../http';
import type { ServerlessConfigs } from './types';

/** Applies the serverless switch. Switched off, the clients stay as they are: the parameters need them. */
export function configureServerless({ enabled = false, baseUrl }: ServerlessConfigs = {}): void {
  App.serverlessEnabled = Boolean(enabled);
  // Without an address no later launch could load the parameters that bring a better one.
  main.baseServerlessUrl = baseUrl || SETTING.baseServerlessUrl;
  if (enabled) Bootstrap.configServerlessService();
}

export const withoutAddress = (configs: ServerlessConfigs): ServerlessConfigs => omit(configs, ['baseUrl']);

/** The switch without an address that doesn't answer. The parameters are asked for there: they bring a better one. */
export async function onlyReachable(configs: ServerlessConfigs): Promise<ServerlessConfigs> {
  const { enabled, baseUrl } = configs;
  if (!enabled || !baseUrl || baseUrl === main.baseServerlessUrl) return configs;
  try {
    const parameters = listIn(contentOf(await fetching(`${baseUrl}/mobile/parameters`)(axios)));
    return parameters.length ? configs : withoutAddress(configs);
  } catch {
    return withoutAddress(configs);
  }
}
