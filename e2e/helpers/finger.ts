import type { Page } from '@playwright/test';

const MOVES = 10;

/** Draws a finger sideways over the page; to the left with a distance below 0. */
export async function swipe(page: Page, from: { x: number; y: number }, distance: number): Promise<void> {
  const touch = await page.context().newCDPSession(page);
  const at = (moves: number) => [{ x: from.x + (moves * distance) / MOVES, y: from.y }];
  await touch.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: at(0) });
  for (let moves = 1; moves <= MOVES; moves += 1) {
    await touch.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: at(moves) });
  }
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}
