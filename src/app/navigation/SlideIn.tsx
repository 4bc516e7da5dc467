import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import { navigationRef } from './driver';
import { SLIDE_MS, WAY } from './slide';

/** Easing.out(Easing.cubic), as for pages that close. */
const EASING = 'cubic-bezier(0.215, 0.61, 0.355, 1)';
const FROM_RIGHT = [
  { transform: `translateX(${100 * WAY}%)`, opacity: 0.3 },
  { transform: 'none', opacity: 1 },
];

/** The browser itself slides a new page in: at once, and smoothly while the rest of the page is still being rendered. */
export function SlideIn({ children }: { children: ReactNode }): ReactNode {
  const page = useRef<View>(null);
  useLayoutEffect(() => {
    // The first page of a start is there at once, as on phones.
    if (!navigationRef.isReady()) return;
    const element = page.current as unknown as HTMLElement;
    element.animate(FROM_RIGHT, { duration: SLIDE_MS, easing: EASING });
  }, []);
  return (
    <View ref={page} style={PAGE}>
      {children}
    </View>
  );
}

const PAGE = { flex: 1, backgroundColor: '#FFF' } as const;
