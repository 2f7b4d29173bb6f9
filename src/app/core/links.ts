import { systemLinks } from '@/platform/linking/linking';
import { isUrl } from './patterns';

export const isWebAddress = isUrl;

/** Where to go instead when the traveller doesn't have the app. */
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

/** Opens a link outside the app. A link that nothing can open is logged and does nothing. */
export async function safeOpenUrl(link: string | null | undefined): Promise<void> {
  console.log('Open URL: ', link);
  if (!link) return;
  try {
    const supported = await systemLinks.canOpen(link);
    console.log('URL: ', link, ' is supported: ', supported);
    if (supported) await systemLinks.open(link);
    else await openInBrowser(link);
  } catch (error) {
    console.error(error);
  }
}

async function openInBrowser(link: string): Promise<void> {
  const [scheme = '', rest, ...more] = link.split('://');
  if (rest === undefined || more.length > 0) return;
  // Some systems deny knowing a browser although they open one.
  if (isWebAddress(link)) return systemLinks.open(link);

  const webAddress = webAddressOfApp.get(scheme);
  if (!webAddress) return;
  const replacement = `${webAddress}/${rest}`;
  const supported = await systemLinks.canOpen(replacement);
  console.log('Try again with URL: ', replacement, ', supported: ', supported);
  if (supported) await systemLinks.open(replacement);
}
