import type { ComponentType } from 'react';

export interface RouteOptions {
  title?: string;
  headerTitle?: string;
  headerShown?: boolean;
  showHeaderRight?: boolean;
  headerLeft?: unknown;
  headerRight?: unknown;
}

export interface RouteEntry {
  // biome-ignore lint/suspicious/noExplicitAny: the navigator hands each screen the parameters of its own route
  screen: ComponentType<any>;
  params?: object;
  navigationOptions: RouteOptions;
}

/** Makes an entry for a list of routes. The stacks of today write their entries themselves. */
export const configRoute = (
  screen: RouteEntry['screen'],
  title?: string,
  options?: RouteOptions,
  params?: object,
): RouteEntry => ({ screen, params, navigationOptions: { title, ...options } });
