import type { LessMotion } from './types';

const wish = globalThis.matchMedia?.('(prefers-reduced-motion: reduce)');

export const lessMotion: LessMotion = { isWished: () => wish?.matches ?? false };
