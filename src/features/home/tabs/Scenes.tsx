import { type ReactNode, useInsertionEffect, useLayoutEffect, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { ke } from '../../../framework';
import { keepStill } from '../../../ui/motion/keyframes';

/** A page shows itself and answers the next press first; then what moves for ever on it goes on. */
const STILL_MS = 300;

export const Scenes = ({ children }: { children: ReactNode }): ReactNode => <View style={ROOM}>{children}</View>;

export interface SceneProps {
  isInFront: boolean;
  /** A finger lies on its tab: it will probably come to the front next. */
  isTouched: boolean;
  /** Somebody has opened it; until then it is only drawn ahead. */
  isOpen: boolean;
  children: ReactNode;
}

/**
 * A tab that is not in front costs no layout and no paint, but keeps the layout it had. It is painted behind the one in
 * front as soon as a finger touches its tab: when the finger leaves the glass, it is back at once.
 */
export function Scene({ isInFront, isTouched, isOpen, children }: SceneProps): ReactNode {
  const [isAhead] = useState(!isOpen);
  const room = useRef<View>(null);
  useLayoutEffect(() => {
    const page = room.current as unknown as HTMLElement;
    if (!isInFront) return keepStill(page, true);
    const timer = ke.setTimeout(() => ke.whenIdle(() => keepStill(page, false)), STILL_MS);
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
/** Comes into the document when it is opened: until then nobody finds its words there, and the browser lays nothing out. */
function Ahead({ isOpen, enter, children }: AheadProps): ReactNode {
  const [page] = useState(() => {
    const element = document.createElement('div');
    element.style.display = 'contents';
    return element;
  });
  // Whatever measures itself as it shows has to stand in its place by then.
  // biome-ignore lint/correctness/useExhaustiveDependencies: once.
  useInsertionEffect(() => {
    if (isOpen) enter(page);
  }, [isOpen]);
  return createPortal(children, page);
}

const ROOM = { flex: 1, overflow: 'hidden' } as const;
const IN_FRONT = { ...StyleSheet.absoluteFill, backgroundColor: '#FFF' };
const BEHIND = { ...IN_FRONT, zIndex: -1 };
const RESTING = { ...BEHIND, contentVisibility: 'hidden' } as ViewStyle;
