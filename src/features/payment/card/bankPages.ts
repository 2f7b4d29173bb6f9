import { SETTING } from '@/app/core/settings';
import type { FrameSize } from './cybersource';

const entities: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
};

const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (sign) => entities[sign] ?? sign);

const page = (style: string, body: string, script: string) => `<!doctype html>
<html lang="en">
  <head>
    <meta charset="utf-8" />
    <meta name="viewport" content="width=device-width, initial-scale=1" />
    <style>${style}</style>
  </head>
  <body>
    ${body}
    <script>${script}</script>
  </body>
</html>`;

/** Posts the token into the frame of that name. */
const tokenForm = (frame: string, address: string, token: string) => `
    <form id="token" target="${frame}" method="POST" action="${escapeHtml(address)}">
      <input type="hidden" name="JWT" value="${escapeHtml(token)}" />
    </form>`;

/** Hands messages on to the app, but only those of the given origins. */
const relayScript = (origins: readonly string[]) => `
      const origins = ${JSON.stringify(origins).replaceAll('<', '\\u003c')};
      addEventListener('message', ({ origin, data }) => {
        if (data && origins.includes(origin)) ReactNativeWebView.postMessage(data);
      });
      addEventListener('load', () => document.getElementById('token').submit());`;

const listOf = (origins: string) =>
  origins
    .split(',')
    .map((origin) => origin.trim())
    .filter(Boolean);

/** Lets the payment service look at the device, unseen, before the bank decides what to ask. */
export const deviceDataPage = (address: string, token: string) =>
  page(
    '',
    `<iframe name="collector" width="10" height="10" style="display: none"></iframe>${tokenForm('collector', address, token)}`,
    relayScript(listOf(SETTING.threeDSecureDDCOrigins)),
  );

/** Shows the page on which the bank asks the card's holder for a code. */
export const challengePage = (address: string, token: string, { width, height }: FrameSize) =>
  page(
    `html, body { height: 100%; margin: 0; }
      body { display: flex; flex-direction: column; align-items: center; }
      iframe { flex: 1; max-width: 100%; border: 0; }`,
    `<iframe name="challenge" title="3-D Secure" width="${width}" height="${height}"></iframe>${tokenForm('challenge', address, token)}`,
    relayScript([new URL(SETTING.baseServerlessUrl).origin]),
  );
