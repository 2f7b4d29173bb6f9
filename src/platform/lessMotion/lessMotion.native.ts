import { AccessibilityInfo } from 'react-native';
import type { LessMotion } from './types';

let isWished = false;
const follow = (wished: boolean) => {
  isWished = wished;
};
AccessibilityInfo.isReduceMotionEnabled().then(follow, () => undefined);
AccessibilityInfo.addEventListener('reduceMotionChanged', follow);

export const lessMotion: LessMotion = { isWished: () => isWished };
