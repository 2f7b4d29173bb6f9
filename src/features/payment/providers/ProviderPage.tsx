import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { ownWindow } from '@/platform/ownWindow/ownWindow';
import { untilKept } from '@/state/resume';
import { expectReturn } from '@/state/returned';
import { Notice } from '@/ui/Notice';
import { Link } from '@/ui/text/Link';
import { queryParameters } from '@/ui/web/queryParameters';
import { Webview } from '@/ui/web/Webview';
import { type ProviderPageProps, sourceOf } from './ProviderPage.types';

const LOOK_EVERY_MS = 5000;

/**
 * The page on which a bank or provider is paid. Many refuse to stand in a frame, and no browser tells: so each can be
 * opened in a window of its own, and those that are known to refuse begin there.
 */
export function ProviderPage({ page, mayLoad, standsAlone = false, look, ...props }: ProviderPageProps) {
  const [isAlone, setAlone] = useState(standsAlone);
  const isKept = useRef(false);

  function openAlone(): void {
    setAlone(true);
    // Browsers allow a window right after a press, and that may be over when the provider has made its page.
    if (isKept.current && !ownWindow.open(page)) ownWindow.leaveFor(page);
  }
  const begin = useEffectEvent(() => {
    isKept.current = true;
    if (isAlone) openAlone();
  });
  useEffect(() => {
    let isHere = true;
    void untilKept().then(() => isHere && begin());
    return () => {
      isHere = false;
      ownWindow.close();
    };
  }, []);

  const receive = useEffectEvent((address: string) => !mayLoad(queryParameters(address), address));
  useEffect(() => expectReturn((address) => receive(address)), []);

  const ask = useEffectEvent(() => look?.());
  useEffect(() => {
    if (!isAlone) return undefined;
    const timer = setInterval(() => ask(), LOOK_EVERY_MS);
    return () => clearInterval(timer);
  }, [isAlone]);

  if (isAlone) {
    return (
      <Notice
        text={translate('payment_page_alone')}
        action={translate('open_payment_page')}
        onPress={openAlone}
      />
    );
  }
  return (
    <>
      <Link text={translate('open_page_outside')} onPress={openAlone} style={styles.alone} />
      <Webview {...props} source={sourceOf(page)} onShouldStartLoadWithRequest={mayLoad} />
    </>
  );
}

const styles = StyleSheet.create({
  alone: { alignItems: 'center', padding: Dimensions.paddingDefault },
});
