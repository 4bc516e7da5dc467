import { useEffect } from 'react';
import { AccessibilityInfo, Platform } from 'react-native';

/**
 * Has an iPhone's screen reader say a text that has appeared or changed; Android's follows live regions, which iPhones
 * lack. The id is that of the news, as the next one may have the same text.
 */
export function useAnnouncement(text?: string, id?: string): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: the same text may be new.
  useEffect(() => {
    // What is being said would otherwise be cut short.
    if (text && Platform.OS === 'ios') AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
  }, [text, id]);
}
