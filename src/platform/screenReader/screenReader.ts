import type { ScreenReader } from './types';

/** How long a line stays: by then every screen reader has taken it. */
const KEPT_FOR_MS = 3000;

/** A place that nobody sees, and of which screen readers tell what is added. It has to be there before, or they don't watch it. */
function createPlace(): HTMLElement | undefined {
  if (typeof document === 'undefined') return undefined;
  const place = document.createElement('div');
  place.setAttribute('role', 'status');
  place.setAttribute('aria-live', 'polite');
  Object.assign(place.style, {
    position: 'fixed',
    width: '1px',
    height: '1px',
    overflow: 'hidden',
    clipPath: 'inset(50%)',
    whiteSpace: 'nowrap',
  });
  document.body.append(place);
  return place;
}

const place = createPlace();

export const screenReader: ScreenReader = {
  say(text) {
    const line = document.createElement('p');
    line.textContent = text;
    place?.append(line);
    setTimeout(() => line.remove(), KEPT_FOR_MS);
  },
};
