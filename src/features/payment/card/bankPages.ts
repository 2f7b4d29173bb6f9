import { main } from '@/core/device';
import { SETTING } from '@/core/settings';
import type { FrameSize } from './cybersource';

const entities: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
};

const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (sign) => entities[sign] ?? sign);

const page = (style: string, body: string) => `<!doctype html>
<html lang="en">
  <head>
    <meta charset="utf-8" />
    <meta name="viewport" content="width=device-width, initial-scale=1" />
    <style>${style}</style>
  </head>
  <body>
    ${body}
    <script>${RELAY}</script>
  </body>
</html>`;

/** Posts the token into the frame of that name. Messages come back from the given origins only. */
const tokenForm = (frame: string, address: string, token: string, origins: readonly string[]) => `
    <form id="token" data-origins="${escapeHtml(origins.join(' '))}" target="${frame}" method="POST" action="${escapeHtml(address)}">
      <input type="hidden" name="JWT" value="${escapeHtml(token)}" />
    </form>`;

/**
 * Hands messages on to the app, but only those of the form's origins. The server's content policy knows the script
 * by its hash, so it's the same for every token and every build.
 */
const RELAY = `
      const form = document.getElementById('token');
      const origins = form.dataset.origins.split(' ');
      addEventListener('message', ({ origin, data }) => {
        if (!data || !origins.includes(origin)) return;
        ReactNativeWebView.postMessage(typeof data === 'string' ? data : JSON.stringify(data));
      });
      addEventListener('load', () => {
        let soon;
        document.querySelector('iframe').addEventListener('load', () => {
          clearTimeout(soon);
          soon = setTimeout(() => document.body.classList.add('loaded'), 1500);
        });
        form.submit();
      });`;

const listOf = (origins: string) =>
  origins
    .split(',')
    .map((origin) => origin.trim())
    .filter(Boolean);

/** Lets the payment service look at the device, unseen, before the bank decides what to ask. */
export const deviceDataPage = (address: string, token: string) =>
  page(
    '',
    `<iframe name="collector" width="10" height="10" style="display: none"></iframe>${tokenForm('collector', address, token, listOf(SETTING.threeDSecureDDCOrigins))}`,
  );

/** Where the bank's answer may come from: the backend hands it on, and may have moved. */
const bankOrigins = () =>
  [SETTING.baseServerlessUrl, main.baseServerlessUrl].map((url) => new URL(url).origin);

/** A sign that turns until the bank's page is there, which others may lead to: each has a moment for sending itself on. */
const LOADING = `body::before { content: ''; position: fixed; z-index: -1; inset: 0; margin: auto; width: 28px; height: 28px;
        border: 4px solid #0000001a; border-top-color: #000000b3; border-radius: 50%;
        animation: turn 0.75s linear infinite; }
      body.loaded::before { display: none; }
      @keyframes turn { to { transform: rotate(1turn); } }`;

/** Shows the page on which the bank asks the card's holder for a code. */
export const challengePage = (address: string, token: string, { width, height }: FrameSize) =>
  page(
    `html, body { height: 100%; margin: 0; }
      body { display: flex; flex-direction: column; align-items: center; }
      iframe { flex: 1; max-width: 100%; border: 0; }
      ${LOADING}`,
    `<iframe name="challenge" title="3-D Secure" width="${width}" height="${height}"></iframe>${tokenForm('challenge', address, token, bankOrigins())}`,
  );
