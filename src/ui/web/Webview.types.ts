import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type WebviewSource =
  | { uri: string; method?: string; headers?: Record<string, string>; body?: string }
  | { html: string; baseUrl?: string };

export interface WebviewPage {
  url: string;
  title: string;
  loading: boolean;
}

export interface WebviewHandle {
  goBack: () => void;
}

export interface WebviewProps {
  ref?: Ref<WebviewHandle>;
  /** Wins over `uri`, which wins over `html`. */
  source?: WebviewSource;
  uri?: string;
  html?: string;
  /** Sees the parameters of each address that the page goes to, and says whether it may load. */
  onShouldStartLoadWithRequest?: (parameters: Record<string, string>, url: string) => boolean;
  onNavigationStateChange?: (page: WebviewPage) => void;
  /**
   * A browser tells nothing about a page of another origin, not even whether it refused to be shown here.
   * Called when such a page has loaded.
   */
  onUnreadable?: () => void;
  /** What the page sends with `ReactNativeWebView.postMessage`. */
  onMessage?: (event: { nativeEvent: { data: string } }) => void;
  /** Runs in the page after it has loaded. */
  injectedJavaScript?: string;
  container?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
}

export function sourceOf({ source, uri, html }: WebviewProps): WebviewSource {
  return source ?? (uri ? { uri } : { html: html ?? '' });
}
