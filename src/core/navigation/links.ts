import { isUrl } from '@/core/patterns';
import { systemLinks } from '@/platform/linking/linking';

export const isWebAddress = isUrl;

/** Whether an address leads out of the app: to a web page, a phone number, a mail address or another app. */
export const hasScheme = (address: string) => /^[a-z][\w+.-]*:/i.test(address);

/** By an app's scheme, the website that opens where the traveller doesn't have the app. */
const webAddressOfApp = new Map([
  ['fb', 'https://www.facebook.com'],
  ['instagram', 'https://www.instagram.com'],
  ['twitter', 'https://twitter.com'],
  ['line', 'https://line.me'],
  ['weixin', 'https://www.wechat.com'],
  ['mqq', 'https://im.qq.com'],
  ['zalo', 'https://zalo.me'],
  ['whatsapp', 'https://api.whatsapp.com'],
  ['pinterest', 'https://www.pinterest.com'],
  ['youtube', 'https://www.youtube.com'],
]);

const opens = (link: string): Promise<boolean> =>
  systemLinks.open(link).then(
    () => true,
    () => false,
  );

/** Opens a link outside the app. A link that nothing can open is logged and does nothing. */
export async function safeOpenUrl(link: string | null | undefined): Promise<void> {
  console.log('Open URL: ', link);
  if (!link) return;
  const supported = await opens(link);
  console.log('URL: ', link, ' is supported: ', supported);
  if (supported) return;

  const replacement = inBrowser(link);
  if (replacement)
    console.log('Try again with URL: ', replacement, ', supported: ', await opens(replacement));
}

function inBrowser(link: string): string | undefined {
  const [scheme = '', rest, ...more] = link.split('://');
  const webAddress = webAddressOfApp.get(scheme);
  return webAddress && rest !== undefined && !more.length ? `${webAddress}/${rest}` : undefined;
}
