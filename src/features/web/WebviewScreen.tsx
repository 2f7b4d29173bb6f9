import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { safeOpenUrl } from '@/core/navigation/links';
import { type AnyNavigation, NavigationService, type ScreenProps } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { useWhileSeen } from '@/core/useWhileSeen';
import { Header } from '@/frame/pages/Header';
import { Background } from '@/ui/Background';
import { Link } from '@/ui/text/Link';
import { Webview } from '@/ui/web/Webview';

/** Whether an address is a web page's. Any other kind could run a script inside the app, and links from outside name anything. */
const isPage = (url: string | undefined): url is string => /^https?:\/\//i.test(url ?? '');

const HOST_LENGTH = 26;

/** The host of a page. Its end names the owner, so a long one is cut at its beginning. */
function shownHost(url: string): string {
  const { host } = new URL(url);
  return host.length > HOST_LENGTH ? `…${host.slice(-HOST_LENGTH)}` : host;
}

function leave(navigation: AnyNavigation) {
  if (navigation.canGoBack()) NavigationService.goBack(navigation);
  else NavigationService.reset('DashBoard');
}

/**
 * A web page below the app's own header, which shows the page's title. A link from outside can open any page there:
 * that one is called by its address, or it could pass for the airline's.
 */
export const WebviewScreen = (props: ScreenProps<'Webview'>) => (
  // Another link may find this screen open, and brings another page.
  <WebPage key={props.route.params?.url} {...props} />
);

function WebPage({ navigation, route }: ScreenProps<'Webview'>) {
  const url = route.params?.url;
  const [title, setTitle] = useState<string>();
  const [isUnreadable, setUnreadable] = useState(false);

  useWhileSeen(() => {
    if (!isPage(url)) leave(navigation);
  });
  if (!isPage(url)) return null;

  return (
    <Background>
      <Header
        title={title || translate('loading')}
        navigation={navigation}
        leftButton={() => leave(navigation)}
      />
      {isUnreadable && (
        <Link
          text={translate('open_page_outside')}
          onPress={() => void safeOpenUrl(url)}
          style={styles.outside}
        />
      )}
      <Webview
        uri={url}
        onNavigationStateChange={(page) => {
          setTitle((!route.params?.isFromOutside && page.title) || shownHost(page.url));
          setUnreadable(false);
        }}
        onUnreadable={() => {
          setTitle(shownHost(url));
          setUnreadable(true);
        }}
      />
    </Background>
  );
}

const styles = StyleSheet.create({
  outside: { alignItems: 'center', padding: Dimensions.paddingDefault },
});
