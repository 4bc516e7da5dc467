import { type ReactNode, useEffect, useRef } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { type StyleInput, screen, useHear, useWayOut, View } from '../../framework/rx';
import { du } from '../design';
import { useFadeIn } from '../kit/useFadeIn';
import { bubblePlace } from './bubblePlace';

export interface PopoverBubbleProps {
  visible: boolean;
  close: () => void;
  content?: ReactNode;
  width?: number;
  height?: number;
  /** Where along its width the pointer stands, from 0 to 1. */
  cornerPercent?: number;
  top?: number;
  /** The touch that opened it. */
  nativeEvent?: { pageX: number; pageY: number };
  popoverStyle?: StyleInput;
}

/** A dark bubble above the pressed position. Any touch on the screen below closes it, and so does the back key. */
export function PopoverBubble({
  visible,
  close,
  content,
  nativeEvent,
  popoverStyle,
  ...bubble
}: PopoverBubbleProps): ReactNode {
  const { width = du(400), height = du(70), cornerPercent = 0.5, top = du(60) } = bubble;
  const touch = useRef({ x: 0, y: 0 });
  if (nativeEvent) touch.current = { x: nativeEvent.pageX, y: nativeEvent.pageY };
  const opacity = useFadeIn(visible);
  useEffect(() => {
    if (!visible) opacity.setValue(0);
  }, [visible, opacity]);
  useHear({ CLOSE_POP_OVER: () => close() });
  useWayOut(close, visible);
  if (!visible) return null;
  const place = bubblePlace(touch.current, { width, height, corner: cornerPercent, top }, screen.width, du);
  return (
    <Animated.View style={[StyleSheet.absoluteFill, { zIndex: 100, pointerEvents: 'box-none', opacity }]}>
      <View style={['CPopover-corner', { left: place.pointerLeft, top: place.pointerTop, pointerEvents: 'none' }]} />
      <View style={['CPopover-popoverStyle', popoverStyle, { left: place.left, top: place.top, width, height }]}>
        {content}
      </View>
    </Animated.View>
  );
}
