import type { ScreenReader } from './types';

/** Long enough for every screen reader to have taken it. */
const KEPT_FOR_MS = 3000;

/** Browsers tell what is added here. They only watch a place that was there before. */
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
