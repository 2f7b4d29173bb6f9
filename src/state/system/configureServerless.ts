import { Bootstrap } from '@/app/core/clients';
import { App } from '@/app/core/constants/app';
import { main } from '@/app/core/device';
import { SETTING } from '@/app/core/settings';
import type { ServerlessConfigs } from './types';

/** Applies the serverless switch. Switched off, the clients stay as they are: the parameters need them. */
export function configureServerless({ enabled = false, baseUrl }: ServerlessConfigs = {}): void {
  App.serverlessEnabled = Boolean(enabled);
  // Without an address no later launch could load the parameters that bring a better one.
  main.baseServerlessUrl = baseUrl || SETTING.baseServerlessUrl;
  if (enabled) Bootstrap.configServerlessService();
}
