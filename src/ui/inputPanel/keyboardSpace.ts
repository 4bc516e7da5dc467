import { useEffect, useState } from 'react';
import type { KeyboardEvent } from 'react-native';

/** Who has zoomed in sees less of the page, too. */
function covered(): number {
  const { visualViewport: seen, innerHeight } = window;
  return seen ? Math.max(0, innerHeight - (seen.height + seen.offsetTop) * seen.scale) : 0;
}

/** How much of the page an on-screen keyboard covers; 0 with a hardware keyboard. */
export function useKeyboardSpace(_usual: number): number {
  const [space, setSpace] = useState(covered);
  useEffect(() => {
    const { visualViewport: seen } = window;
    const measure = () => setSpace(covered());
    const events = ['resize', 'scroll'];
    for (const event of events) seen?.addEventListener(event, measure);
    return () => {
      for (const event of events) seen?.removeEventListener(event, measure);
    };
  }, []);
  return space;
}

export const heightOf = ({ endCoordinates }: KeyboardEvent): number => endCoordinates.height;
