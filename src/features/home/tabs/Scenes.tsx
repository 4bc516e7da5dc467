import { type ReactNode, useInsertionEffect, useLayoutEffect, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { ke } from '../../../framework';
import { pauseAnimations } from '../../../ui/motion/keyframes';

/** Endless animations resume this long after a page is shown, so that it can respond to the next press first. */
const STILL_MS = 300;

export const Scenes = ({ children }: { children: ReactNode }): ReactNode => <View style={ROOM}>{children}</View>;

export interface SceneProps {
  isInFront: boolean;
  /** A finger is on its tab, so it will probably be opened. */
  isTouched: boolean;
  /** Whether the user has opened it; before that it is only rendered in advance. */
  isOpen: boolean;
  children: ReactNode;
}

/**
 * A hidden tab costs neither layout nor painting, but keeps its last layout. It is painted behind the visible one as
 * soon as a finger touches its tab, so that it appears immediately when the finger is lifted.
 */
export function Scene({ isInFront, isTouched, isOpen, children }: SceneProps): ReactNode {
  const [isAhead] = useState(!isOpen);
  const room = useRef<View>(null);
  useLayoutEffect(() => {
    const page = room.current as unknown as HTMLElement;
    if (!isInFront) return pauseAnimations(page, true);
    const timer = ke.setTimeout(() => ke.whenIdle(() => pauseAnimations(page, false)), STILL_MS);
    return () => ke.clearTimeout(timer);
  }, [isInFront]);
  return (
    <View ref={room} style={isInFront ? IN_FRONT : isTouched ? BEHIND : RESTING}>
      {isAhead ? (
        <Ahead isOpen={isOpen} enter={(page) => (room.current as Element | null)?.append(page)}>
          {children}
        </Ahead>
      ) : (
        children
      )}
    </View>
  );
}

interface AheadProps extends Pick<SceneProps, 'isOpen' | 'children'> {
  enter: (page: Element) => void;
}
/**
 * A page rendered in advance is added to the document only when it is opened, so that its text can't be found and the
 * browser calculates no layout.
 */
function Ahead({ isOpen, enter, children }: AheadProps): ReactNode {
  const [page] = useState(() => {
    const element = document.createElement('div');
    element.style.display = 'contents';
    return element;
  });
  // Must happen before components measure themselves.
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs only when the tab opens or closes.
  useInsertionEffect(() => {
    if (isOpen) enter(page);
  }, [isOpen]);
  return createPortal(children, page);
}

const ROOM = { flex: 1, overflow: 'hidden' } as const;
const IN_FRONT = { ...StyleSheet.absoluteFill, backgroundColor: '#FFF' };
const BEHIND = { ...IN_FRONT, zIndex: -1 };
const RESTING = { ...BEHIND, contentVisibility: 'hidden' } as ViewStyle;
