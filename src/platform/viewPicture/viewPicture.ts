import { laterScripts } from '../laterScripts/laterScripts';
import type { ViewPicture } from './types';

/** The library is large, and only a few pages ask for a picture. */
const load = () => laterScripts.load(() => import('html2canvas'));

export const viewPicture: ViewPicture = {
  prepare() {
    load().catch(() => undefined);
  },
  async take(view) {
    const { default: html2canvas } = await load();
    const canvas = await html2canvas(view as unknown as HTMLElement, {
      useCORS: true,
      // Sharp enough for a scanner, also from a screen with few points.
      scale: Math.max(2, window.devicePixelRatio),
      // html2canvas 1.4 draws the soft shadow of a card as a thick grey frame.
      onclone: (_document, copy) => {
        copy.querySelectorAll<HTMLElement>('*').forEach(({ style }) => {
          style.boxShadow = 'none';
        });
      },
    });
    return canvas.toDataURL('image/jpeg', 0.6);
  },
};
