import type { FontFiles } from './types';

/** The page itself, `public/index.html`, says where its fonts are: smaller files than a phone's. */
export const fonts: FontFiles = {
  load() {
    const loads: Promise<unknown>[] = [];
    document.fonts.forEach((font) => {
      loads.push(font.load());
    });
    return Promise.all(loads);
  },
};
