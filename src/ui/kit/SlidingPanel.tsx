import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Pressable, StyleSheet, type ViewStyle } from 'react-native';
import { worded } from '../../data';
import { Modal, type StyleInput, screen, styleMgr, useNativeDriver, View } from '../../framework/rx';
import { Button } from '../buttons/Button';
import { LINE } from '../colours';

const OPEN_MS = 300;
const CLOSE_MS = 100;

interface SlidingPanelProps {
  open: boolean;
  close: () => void;
  /** The phone's back button, where it does more than a press beside the panel. */
  back?: () => void;
  /** From the left; anything else slides up from below. */
  type?: string;
  width?: number;
  height?: number;
  /** Adds a row that closes the drawer. */
  closeTitle?: unknown;
  boxStyle?: StyleInput;
  children?: ReactNode;
}

/** A panel that its owner opens and closes. */
export function SlidingPanel({
  open,
  close,
  back = close,
  type = 'horizontal',
  width = screen.width / 2,
  height = 300,
  closeTitle,
  boxStyle,
  children,
}: SlidingPanelProps): ReactNode {
  const isHorizontal = type === 'horizontal';
  const away = isHorizontal ? -width : height;
  const [isShown, setShown] = useState(false);
  const [offset] = useState(() => new Animated.Value(away));
  useEffect(() => {
    if (open) setShown(true);
    const slide = { toValue: open ? 0 : away, duration: open ? OPEN_MS : CLOSE_MS, useNativeDriver };
    // Opened again on its way out, it never counts as gone.
    Animated.timing(offset, slide).start(({ finished }) => finished && !open && setShown(false));
  }, [open, away, offset]);

  const place = isHorizontal
    ? { width, height: '100%' as const, transform: [{ translateX: offset }] }
    : { width: '100%' as const, transform: [{ translateY: offset }] };
  return (
    <Modal transparent statusBarTranslucent animationType="fade" visible={isShown} onRequestClose={back}>
      <Pressable aria-hidden tabIndex={-1} style={[StyleSheet.absoluteFill, MASK]} onPress={close} />
      <Animated.View style={[PANEL, place, styleMgr.read(boxStyle) as ViewStyle]}>
        {children}
        {!!closeTitle && (
          <View style={{ width: '100%', marginTop: 15 }}>
            <View style={{ height: 1, backgroundColor: LINE }} />
            <Button look="text" title={worded('取消')} style={{ height: 45 }} onPress={close} />
          </View>
        )}
      </Animated.View>
    </Modal>
  );
}
const MASK = { backgroundColor: 'rgba(0,0,0,0.3)', cursor: 'auto' } as const;
const PANEL = {
  position: 'absolute',
  left: 0,
  bottom: 0,
  backgroundColor: 'white',
  alignItems: 'center',
  borderTopLeftRadius: 10,
  borderTopRightRadius: 10,
} as const;
