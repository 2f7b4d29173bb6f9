import { useEffect, useId, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isWebAddress } from '@/core/navigation/links';
import { leaveFrameFor } from '@/core/navigation/ownPages';
import { submitForm } from '@/platform/ownWindow/submitForm';
import { queryParameters } from './queryParameters';
import { sourceOf, type WebviewProps, type WebviewSource } from './Webview.types';
import { pageLoading } from './WebviewLoading';

/** Gives a page the way to send messages that it has in the phone app. */
const MESSENGER =
  'window.ReactNativeWebView={postMessage:function(data){window.parent.postMessage(data,"*")}};';

/**
 * A text of our own becomes a page of an origin of its own, so that its scripts can't reach the app's data.
 * A sandboxed frame would do that too, but would take their origin from the bank's pages inside it as well.
 */
function pageOfText(html: string, script = ''): string {
  const page = `<!doctype html><script>${MESSENGER}</script>${html}<script>${script}</script>`;
  return `data:text/html;charset=utf-8,${encodeURIComponent(page)}`;
}

function addressOf(source: WebviewSource, script?: string): string | undefined {
  if ('html' in source) return pageOfText(source.html, script);
  return isWebAddress(source.uri) && !isForm(source) ? source.uri : undefined;
}

const isForm = (source: WebviewSource) => 'uri' in source && source.method?.toUpperCase() === 'POST';

/** The window of a page from the app's own origin; a browser lets nobody look into the others. */
function readable(frame: HTMLIFrameElement | null) {
  try {
    const page = frame?.contentWindow;
    return page?.location.href ? page : undefined;
  } catch {
    return undefined;
  }
}

/** Whether a frame shows the app itself, which doesn't start there: its start-up picture stays. */
const isAppItself = ({ document }: Window) => document.getElementById('launch-screen') !== null;

/**
 * A web page inside the app, in a frame. The browser tells only after loading where a page went, and only
 * for the app's own origin: payment pages have to come back to an address there.
 */
export function Webview(props: WebviewProps) {
  const { ref, onMessage, injectedJavaScript, container, containerStyle } = props;
  const source = sourceOf(props);
  const sourceKey = JSON.stringify(source);
  const frame = useRef<HTMLIFrameElement>(null);
  const frameName = `page${useId()}`;
  const [isLoading, setIsLoading] = useState(true);
  const hasShownPage = useRef(false);
  const [title, setTitle] = useState('');

  useImperativeHandle(ref, () => ({ goBack: () => readable(frame.current)?.history.back() }));

  // biome-ignore lint/correctness/useExhaustiveDependencies: a form is sent once for each new content
  useEffect(() => {
    if ('uri' in source && isForm(source) && isWebAddress(source.uri)) submitForm(source, frameName);
  }, [sourceKey, frameName]);

  useEffect(() => {
    if (!onMessage) return undefined;
    const listen = (event: MessageEvent) => {
      if (event.source !== frame.current?.contentWindow || typeof event.data !== 'string') return;
      onMessage({ nativeEvent: { data: event.data } });
    };
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, [onMessage]);

  function loaded() {
    const page = readable(frame.current);
    const url = page?.location.href;
    // The empty page that a frame begins with, before a form arrives in it.
    if (url === 'about:blank') return;
    setIsLoading(false);
    if (!page || !url) {
      hasShownPage.current = true;
      props.onUnreadable?.();
      return;
    }

    const mayStay = props.onShouldStartLoadWithRequest?.(queryParameters(url), url) ?? true;
    const isOwn = mayStay && isAppItself(page);
    if (!mayStay || isOwn) {
      // A traveller who is asked before leaving, and stays, finds the page from before.
      const again = isOwn && hasShownPage.current ? addressOf(source, injectedJavaScript) : undefined;
      hasShownPage.current = false;
      page.location.replace(again ?? 'about:blank');
      if (isOwn) leaveFrameFor(url);
      return;
    }
    hasShownPage.current = true;
    setTitle(page.document.title);
    props.onNavigationStateChange?.({ url, title: page.document.title, loading: false });
    const script = page.document.createElement('script');
    script.textContent = `${MESSENGER}${injectedJavaScript ?? ''}`;
    page.document.body.append(script);
  }

  return (
    <View style={[styles.fill, containerStyle, container]}>
      <iframe
        ref={frame}
        name={frameName}
        // Its page may have no name, or tell none: then that of the page around it.
        title={title || document.title}
        src={addressOf(source, injectedJavaScript)}
        onLoad={loaded}
        style={frameStyle}
      />
      {isLoading && pageLoading}
    </View>
  );
}

const frameStyle = { width: '100%', height: '100%', border: 0 };
const styles = StyleSheet.create({ fill: { flex: 1 } });
