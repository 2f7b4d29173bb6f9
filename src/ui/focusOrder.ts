import { Platform } from 'react-native';

/**
 * Where a browser's focus goes when a page, sheet or menu opens or closes: to the title of what is new, else back to
 * where it was. Phones do this by themselves.
 */

/** The elements that had the focus, the latest last. */
let past: HTMLElement[] = [];
/** Titles that nobody has been led to yet: a dialog may still lie above their page. */
let unread: { title: HTMLElement; isNew: boolean }[] = [];
/** The element outside a dialog that had the focus when the dialog went. */
let kept: HTMLElement | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;
let isTouched = false;
/** The last press was a finger's: there is no keyboard then but the one on the screen. */
let hasFinger = false;

/** How long after a press the focus is where the press has put it. */
const AFTER_PRESS_MS = 50;

/** How many elements are remembered: also those of a page that a long form has covered. */
const PLACES = 200;

/** Marks the elements that hold a whole page. */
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
  // Somebody who types knows where they are, and keeps the focus.
  if (latest?.isNew && !(activeElement && isInReach(activeElement) && isTypedIn(activeElement))) {
    take(latest.title);
    return;
  }
  if (place && place !== activeElement && isInReach(place) && take(place)) return;
  if (hasFocus()) {
    // The focus may be beside its page, as on a tab that was pressed.
    const page = latest?.title.closest(`[${PAGE_MARK}]`);
    if (latest && page && !page.contains(activeElement)) take(latest.title);
    return;
  }
  // Whoever uses a finger isn't led back into a field: the keyboard would cover the page.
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
 * Keeps the page still when a dialog closes: react-native-web then leads back to what has the focus now, and would scroll there,
 * away from what has come into view since. Returns the function that ends this.
 */
export function comeBackStill(): () => void {
  const place = Platform.OS === 'web' ? (document.activeElement as HTMLElement | null) : null;
  if (place) place.focus = () => HTMLElement.prototype.focus.call(place, { preventScroll: true });
  return () => void setTimeout(() => place && Reflect.deleteProperty(place, 'focus'));
}

/**
 * Remembers the focus before a dialog goes: react-native-web then leads back to where the dialog was opened, even if the next one
 * has opened since and is being read.
 */
export function keepFocus(): void {
  if (Platform.OS === 'web' && hasFocus()) kept = document.activeElement as HTMLElement;
}

/** Puts the focus where it belongs, once everything that opens or closes together is in its place. */
export function settleFocus(): void {
  if (Platform.OS !== 'web') return;
  clearTimeout(timer);
  timer = setTimeout(settle);
}

/** Leads whoever pressed a button into what has taken its place, such as a form. */
export function leadInto(area: HTMLElement): void {
  const first = placesIn(area).find((place) => !(hasFinger && isTypedIn(place)));
  if (first) leadToTitle(first, true);
}

/** Leads to the title of a page. `isNew` is false for a page that shows again: whoever comes back stands where they were. */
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
 * Finds a new place for the focus after a press on a button that goes with it, such as one that clears a text, or that is switched
 * off by it: beside a minus that has reached its end (`hasOneBeside`) that is the plus.
 */
export function goOnAfter(pressed: Element | undefined, hasOneBeside = false): void {
  const button = Platform.OS === 'web' ? pressed?.closest('button') : undefined;
  if (!button || isTouched) return;
  // Here stands what is counted, also when its counter goes with the last minus.
  const counted = (hasOneBeside && button.parentElement?.parentElement) || undefined;
  setTimeout(() => {
    if (!isShown(button)) {
      if (!placesIn(counted).some(take)) settleFocus();
    } else if (hasOneBeside && button.disabled)
      button.parentElement?.querySelector<HTMLElement>('button:enabled')?.focus();
  }, AFTER_PRESS_MS);
}

/** Scrolls to the field that is led to. Browsers don't if it has the focus already, and Safari takes none away for a button. */
export function showFocused(): void {
  if (Platform.OS === 'web') document.activeElement?.scrollIntoView({ block: 'nearest' });
}

/** Enter takes the focus out of a field, though nothing else may want it: what was typed may have to be corrected. */
export function stayInField(field: unknown): void {
  if (Platform.OS !== 'web' || hasFinger) return;
  const place = field as HTMLElement;
  setTimeout(() => {
    if (!hasFocus() && isShown(place)) place.focus({ preventScroll: true });
  }, AFTER_PRESS_MS);
}
