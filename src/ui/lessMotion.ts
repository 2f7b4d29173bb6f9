import { AccessibilityInfo } from 'react-native';

let isWished = false;
const follow = (wished: boolean) => {
  isWished = wished;
};
AccessibilityInfo.isReduceMotionEnabled().then(follow, () => undefined);
AccessibilityInfo.addEventListener('reduceMotionChanged', follow);

/** Whether the traveller has asked their system for less motion: then things are where they belong at once. */
export const wantsLessMotion = (): boolean => isWished;
