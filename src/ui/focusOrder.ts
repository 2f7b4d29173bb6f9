import { Platform } from 'react-native';

/**
 * Where a browser's focus goes when a page, sheet or menu opens or closes: to the title of what is new, else back to
 * where it was. Phones do this by themselves.
 */

/** What had the focus, the latest last. */
let past: HTMLElement[] = [];
/** Titles that nobody has been led to yet: a dialog may still lie above their page. */
let unread: { title: HTMLElement; isNew: boolean }[] = [];
/** What else had the focus when a dialog went. */
let kept: HTMLElement | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;
let isTouched = false;
/** The last press was a finger's: there is no keyboard then but the one on the screen. */
let hasFinger = false;

/** By then a press has done what it does to the focus. */
const AFTER_PRESS_MS = 50;

/** A page that a long form has covered is remembered, too. */
const PLACES = 200;

/** Of the elements that hold a whole page. */
export const PAGE_MARK = 'data-page';

const isTypedIn = (element: Element) => element.matches('input:not([readonly]), textarea');

/** Whether an element can be stood on: it is neither covered, nor hidden, nor gone. */
const isShown = (element: Element) =>
  element.isConnected && !element.closest('[inert]') && element.getClientRects().length > 0;

const hasFocus = () => {
  const { activeElement, body } = document;
  return !!activeElement && activeElement !== body && isShown(activeElement);
};

function take(element: HTMLElement): boolean {
  element.focus({ preventScroll: true });
  return document.activeElement === element;
}

function settle(): void {
  timer = undefined;
  const place = kept;
  kept = undefined;
  const dialog = Array.from(document.querySelectorAll('[aria-modal="true"]')).at(-1);
  const isInReach = (element: Element) => isShown(element) && (!dialog || dialog.contains(element));
  const { activeElement } = document;

  const latest = unread.findLast(({ title }) => isInReach(title));
  unread = unread.filter(({ title }) => title.isConnected && !isInReach(title));
  // Whoever types already knows where.
  if (latest?.isNew && !(activeElement && isInReach(activeElement) && isTypedIn(activeElement))) {
    take(latest.title);
    return;
  }
  if (place && place !== activeElement && isInReach(place) && take(place)) return;
  if (hasFocus()) {
    // Such as the tab that was pressed, which stands beside its page.
    const page = latest?.title.closest(`[${PAGE_MARK}]`);
    if (latest && page && !page.contains(activeElement)) take(latest.title);
    return;
  }
  // A finger would get the keyboard over the page.
  const places = past.filter((place) => isInReach(place) && !(isTouched && isTypedIn(place)));
  if (places.reverse().some(take)) return;
  if (latest) take(latest.title);
  // Home has no title, and may have been opened anew when all that lay above it closed.
  else if (!dialog && past.length && !isTouched) placesIn(pagesInReach().at(-1)).some(take);
}

const pagesInReach = () =>
  Array.from(document.querySelectorAll<HTMLElement>(`[${PAGE_MARK}]`)).filter(isShown);

const placesIn = (area: HTMLElement | undefined) =>
  Array.from(
    area?.querySelectorAll<HTMLElement>('input, textarea, button, a[href], [tabindex="0"]') ?? [],
  ).filter(isShown);

/**
 * While a dialog is open. Then react-native-web leads back to what has the focus now, and would scroll there, away from
 * what has come into view since.
 */
export function comeBackStill(): () => void {
  const place = Platform.OS === 'web' ? (document.activeElement as HTMLElement | null) : null;
  if (place) place.focus = () => HTMLElement.prototype.focus.call(place, { preventScroll: true });
  return () => void setTimeout(() => place && Reflect.deleteProperty(place, 'focus'));
}

/**
 * Before a dialog goes: react-native-web then leads back to where it was opened, even if the next one has opened
 * since and is being read.
 */
export function keepFocus(): void {
  if (Platform.OS === 'web' && hasFocus()) kept = document.activeElement as HTMLElement;
}

/** Once everything that opens or closes with it is in its place. */
export function settleFocus(): void {
  if (Platform.OS !== 'web') return;
  clearTimeout(timer);
  timer = setTimeout(settle);
}

/** What has taken the place of a button, such as the form that it opens: whoever pressed it goes on there. */
export function leadInto(area: HTMLElement): void {
  const first = placesIn(area).find((place) => !(hasFinger && isTypedIn(place)));
  if (first) leadToTitle(first, true);
}

/** `isNew` is false for a page that shows again: whoever comes back stands where they were. */
export function leadToTitle(title: HTMLElement, isNew: boolean): void {
  unread = unread.filter((other) => other.title !== title || other.isNew);
  if (!unread.some((other) => other.title === title)) unread.push({ title, isNew });
  settleFocus();
}

if (Platform.OS === 'web' && typeof document !== 'undefined') {
  document.addEventListener('focusin', ({ target }) => {
    past = past.filter((place) => place !== target && place.isConnected).slice(1 - PLACES);
    past.push(target as HTMLElement);
  });
  document.addEventListener('pointerdown', ({ pointerType }) => {
    isTouched = true;
    hasFinger = pointerType === 'touch';
  });
  document.addEventListener('keydown', () => {
    isTouched = false;
  });
}

/**
 * A button that goes with its press loses the focus, such as the one that clears a text. So does a minus that has
 * reached its end: the plus beside it is next.
 */
export function goOnAfter(pressed: Element | undefined, hasOneBeside = false): void {
  const button = Platform.OS === 'web' ? pressed?.closest('button') : undefined;
  if (!button || isTouched) return;
  setTimeout(() => {
    if (!isShown(button)) settleFocus();
    else if (hasOneBeside && button.disabled)
      button.parentElement?.querySelector<HTMLElement>('button:enabled')?.focus();
  }, AFTER_PRESS_MS);
}

/** Enter takes the focus out of a field, though nothing else may want it: what was typed may have to be corrected. */
export function stayInField(field: unknown): void {
  if (Platform.OS !== 'web' || hasFinger) return;
  const place = field as HTMLElement;
  setTimeout(() => {
    if (!hasFocus() && isShown(place)) place.focus({ preventScroll: true });
  }, AFTER_PRESS_MS);
}
