/*
 * Shows a web page in the platform's web view and decides which addresses it may open. Requests to
 * load go through `mayLoad`, which asks the owner, sends payment returns out of the frame and
 * remembers what it refused. `reload` looks at that memory when an error arrives, so that a
 * refusal isn't taken for a failure.
 */
import { useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';
import { isPaymentReturn } from '@/core/constants/partnerPages';
import { leaveFrameFor } from '@/core/navigation/ownPages';
import { queryParameters } from './queryParameters';
import { sourceOf, type WebviewProps } from './Webview.types';
import { pageLoading } from './WebviewLoading';

const MOST_RELOADS = 3;

/** A web page inside the app. */
export function Webview(props: WebviewProps) {
  const { ref, onShouldStartLoadWithRequest, container, containerStyle } = props;
  const source = sourceOf(props);
  const view = useRef<WebView>(null);
  // Counts over the life of the component, as a page that loads doesn't set it back: after three
  // reloads a fourth failure is left as it is.
  const failures = useRef(0);
  const stopped = useRef<string | undefined>(undefined);

  useImperativeHandle(ref, () => ({ goBack: () => view.current?.goBack() }));

  function mayLoad(url: string): boolean {
    // The owner sees every address: a payment may end on one that only the app understands.
    const isWanted = onShouldStartLoadWithRequest?.(queryParameters(url), url) ?? true;
    const isReturn = isPaymentReturn(url);
    // A return address isn't loaded here even if the owner wants it, and other schemes such as
    // `tel:` are refused too.
    const loads = isWanted && !isReturn && /^(https?|about):/i.test(url);
    if (!loads) stopped.current = url;
    // An owner that refuses a return address also keeps `leaveFrameFor` from being called.
    if (isWanted && isReturn) leaveFrameFor(url);
    return loads;
  }

  function reload(url: string) {
    // A page that the app itself stopped hasn't failed, and a form sent twice may be paid twice.
    if (url === stopped.current || ('uri' in source && source.method?.toUpperCase() === 'POST')) return;
    failures.current += 1;
    if (failures.current <= MOST_RELOADS) view.current?.reload();
  }

  return (
    <WebView
      ref={view}
      source={source}
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({ url }) => mayLoad(url)}
      onNavigationStateChange={props.onNavigationStateChange}
      onMessage={props.onMessage}
      onError={({ nativeEvent }) => reload(nativeEvent.url)}
      injectedJavaScript={props.injectedJavaScript}
      startInLoadingState
      renderLoading={() => pageLoading}
      javaScriptEnabled
      domStorageEnabled
      cacheEnabled
      androidLayerType="software"
      style={[styles.page, container]}
      containerStyle={[styles.fill, containerStyle]}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'transparent' },
  fill: { flex: 1 },
});
