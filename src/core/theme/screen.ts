import { clamp } from 'es-toolkit';
import { Dimensions, Platform, StatusBar } from 'react-native';
import { identity } from '@/platform/identity/identity';

/** The largest phone that the layout is drawn for; a wider browser window shows the app as a column. */
const PHONE = { width: 430, height: 932 };

/** The width of the narrowest phone that people have. */
const NARROWEST = 360;

/** A common phone. Its sizes hold where there is no window at all (tests, tools). */
const COMMON = { width: 390, height: 844 };

/** A lower browser window scrolls the whole app, so that headers and buttons leave room for what lies between them. */
export const LOWEST = 480;

/** A phone that is held sideways will be turned upright, and everything has to fit then, too. */
function widthUpright({ width, height }: { width: number; height: number }): number {
  const device = globalThis.screen as { width: number; height: number } | undefined;
  if (!device || width <= height) return width;
  return Math.max(NARROWEST, Math.min(width, device.width, device.height));
}

function appColumn() {
  const window = Dimensions.get('window');
  if (Platform.OS !== 'web') return { width: window.width, height: window.height };
  return {
    width: Math.min(widthUpright(window) || COMMON.width, PHONE.width),
    height: clamp(window.height || COMMON.height, LOWEST, PHONE.height),
  };
}

/** Size of the column that the app is drawn in, fixed at load. All sizes in percent are taken from it. */
export const screen = appColumn();

export const percentOfWidth = (percent: number) => (screen.width * percent) / 100;
export const percentOfHeight = (percent: number) => (screen.height * percent) / 100;

/** Some browsers enlarge text alone, and the window stays as wide as it was. */
function measureText(): number {
  if (Platform.OS !== 'web' || !globalThis.document?.body) return 1;
  const size = 14;
  const letter = document.createElement('div');
  letter.textContent = 'x';
  letter.style.cssText = `position:absolute;font-size:${size}px;line-height:1`;
  document.body.append(letter);
  const drawn = letter.offsetHeight;
  letter.remove();
  return Math.max(1, drawn / size);
}

/** How much larger the browser draws letters alone. */
export const textScale = measureText();

/**
 * No phone has room for fewer letters: whoever has such a window has zoomed in, to read. What stands side by side may need
 * two lines.
 */
export const isZoomedIn = screen.width / textScale < 340;

/** The smallest letters, in points, that can be read with the sun on the glass. */
const SMALLEST_TEXT = 12;

/** The size of a text in percent of a phone's width, which grows with a browser's zoom all the same. */
export const textOfWidth = (percent: number) =>
  Math.max(SMALLEST_TEXT, ((isZoomedIn ? COMMON.width : screen.width) * percent) / 100);

/** True on an iPhone whose screen has rounded corners and a cut-out at the top. */
const isIPhoneWithMonobrow = (): boolean =>
  Platform.OS === 'ios' && !Platform.isPad && !Platform.isTV && screen.height >= 812;

function measureStatusBar(): number {
  if (Platform.OS === 'android') return StatusBar.currentHeight ?? 0;
  if (!isIPhoneWithMonobrow()) return 0;
  return identity.hasDynamicIsland ? 55 : 32;
}

/** What a header adds to its top padding, fixed at load. */
export const getStatusBarHeight = measureStatusBar();

/** What a floating footer keeps free below its content. */
export const bottomInset = percentOfHeight(0.8);
