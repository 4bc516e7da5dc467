import { AccessibilityInfo } from 'react-native';

let isAsked = false;
function learn(isLess: boolean): void {
  isAsked = isLess;
}
AccessibilityInfo.addEventListener('reduceMotionChanged', learn);
// The phone answers before the first page is shown; one that can't tell has no such setting.
AccessibilityInfo.isReduceMotionEnabled().then(learn, () => {});

/** Whether the user has asked their phone for less motion: loops stand still. */
export const wantsLessMotion = (): boolean => isAsked;
