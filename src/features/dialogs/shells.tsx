import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Easing, Pressable, StyleSheet, type View, type ViewStyle } from 'react-native';
import { type StyleInput, screen, styleMgr, useBackPress, useFocusTrap, useNativeDriver } from '../../framework/rx';
import { du } from '../../ui';
import { DUSK } from '../../ui/colours';
import { centred, full } from '../../ui/layout';

/** Runs once from 0 to 1 when the view shows. */
function useAppearance(duration: number): Animated.Value {
  const [value] = useState(() => new Animated.Value(0));
  useEffect(() => {
    Animated.timing(value, { toValue: 1, duration, easing: Easing.out(Easing.quad), useNativeDriver }).start();
  }, [value, duration]);
  return value;
}

const FADE_IN_MS = 500;
const SHRINK_MS = 200;

export interface CardProps {
  children?: ReactNode;
  subStyle?: StyleInput;
  bgColor?: string;
  /** What a screen reader calls the dialog. */
  label?: string;
}

/** The dialog card. */
export function DialogCard({ children, subStyle, bgColor = '#FFF', label }: CardProps): ReactNode {
  const card = useRef<View>(null);
  useFocusTrap(card);
  const opacity = useAppearance(FADE_IN_MS);
  const scale = useAppearance(SHRINK_MS).interpolate({ inputRange: [0, 1], outputRange: [1.8, 1] });
  return (
    <Animated.View
      ref={card}
      role="dialog"
      aria-modal
      accessibilityViewIsModal
      aria-label={label}
      tabIndex={-1}
      style={[
        styles.card,
        { backgroundColor: bgColor, opacity, transform: [{ scale }] },
        styleMgr.use(subStyle) as ViewStyle,
      ]}
    >
      {children}
    </Animated.View>
  );
}

interface ShellProps extends CardProps {
  /** What a tap on the shade does. */
  close?: () => void;
  /** What the back key does. It never reaches the screen below: whoever has no way out here has to answer. */
  back?: () => void;
  contentStyle?: StyleInput;
}

/** A dialog card over a shade. */
export function DialogShell({ close, back, contentStyle, ...card }: ShellProps): ReactNode {
  useBackPress(back);
  return (
    <Animated.View style={contentStyle ? (styleMgr.use(contentStyle) as ViewStyle) : styles.layer}>
      <Pressable
        accessibilityElementsHidden
        importantForAccessibility="no"
        aria-hidden
        tabIndex={-1}
        style={[StyleSheet.absoluteFill, styles.shade]}
        onPress={close}
      />
      <DialogCard {...card} />
    </Animated.View>
  );
}

const TOAST_IN_MS = 200;
const TOAST_OUT_MS = 300;
const RISE = 40;

interface ToastProps {
  children?: ReactNode;
  /** From its first moment to its last. */
  ms: number;
  /** In the middle of the screen, not above it. */
  isCentred?: boolean;
}

/** The toast: touches reach the screen below it, and it leaves by itself. */
export function ToastShell({ children, ms, isCentred }: ToastProps): ReactNode {
  const shown = useAppearance(TOAST_IN_MS);
  const [left] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const way = { toValue: 1, duration: TOAST_OUT_MS, delay: ms - TOAST_OUT_MS, useNativeDriver };
    const leaving = Animated.timing(left, way);
    leaving.start();
    return () => leaving.stop();
  }, [left, ms]);
  const opacity = Animated.subtract(shown, left);
  return (
    <Animated.View pointerEvents="none" style={[styles.layer, styles.toastLayer]}>
      <Animated.View
        role="alert"
        accessibilityLiveRegion="polite"
        style={[
          styles.toast,
          !isCentred && lifted,
          { opacity, transform: [{ translateY: Animated.multiply(left, -RISE) }] },
        ]}
      >
        {children}
      </Animated.View>
    </Animated.View>
  );
}

/** The toast of something that is still going on. */
export const ProgressShell = ({ children }: { children?: ReactNode }): ReactNode => (
  <Animated.View pointerEvents="none" style={styles.layer}>
    <Animated.View role="status" style={[styles.progress, { opacity: useAppearance(TOAST_IN_MS) }]}>
      {children}
    </Animated.View>
  </Animated.View>
);

const lifted = { marginBottom: screen.height / 2.5 };
const styles = StyleSheet.create({
  layer: { position: 'absolute', ...full, ...centred },
  shade: { backgroundColor: 'rgba(0,0,0,0.46)' },
  card: {
    width: du(590),
    borderRadius: 15,
    // Without a layer of its own each size it shrinks through left a darker frame on the shade.
    ...({ outlineStyle: 'none', willChange: 'transform' } as object),
  },
  toastLayer: { width: '80%', left: '10%' },
  toast: {
    backgroundColor: DUSK,
    borderRadius: 22,
    paddingHorizontal: 20,
    paddingVertical: 12,
    boxShadow: '0 6px 20px rgba(46,46,64,0.25)',
  },
  progress: { ...lifted, backgroundColor: DUSK, borderRadius: du(32), padding: 8 },
});
