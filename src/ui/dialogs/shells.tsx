import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Animated, Easing, Pressable, StyleSheet, type View, type ViewStyle } from 'react-native';
import { ke } from '../../framework';
import {
  du,
  InPanel,
  KeyboardAvoidingView,
  type StyleInput,
  screen,
  styleMgr,
  TapGuard,
  useAnnouncement,
  useBackPress,
  useData,
  useFocusTrap,
  useHear,
  useNativeDriver,
  useOverLoading,
  useOverlay,
} from '../../framework/rx';
import { GREY_850 } from '../colours';
import { DarkBars } from '../device/DarkPage';
import { centred, full } from '../layout';
import { TOAST } from '../panels/toast';

/** Goes once from 0 to 1 when the view appears. */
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
  /** The label for screen readers. */
  label?: string;
  /** Called when a screen reader's user wants to close it. */
  leave?: () => void;
}

/** The card of a dialog. */
export function DialogCard({ children, subStyle, bgColor = '#FFF', label, leave }: CardProps): ReactNode {
  const card = useRef<View>(null);
  useFocusTrap(card);
  useOverlay();
  useOverLoading();
  const opacity = useAppearance(FADE_IN_MS);
  const scale = useAppearance(SHRINK_MS).interpolate({ inputRange: [0, 1], outputRange: [1.8, 1] });
  return (
    <Animated.View
      ref={card}
      role="dialog"
      aria-modal
      accessibilityViewIsModal
      aria-label={label}
      onAccessibilityEscape={leave}
      tabIndex={-1}
      style={[
        styles.card,
        { backgroundColor: bgColor, opacity, transform: [{ scale }] },
        styleMgr.use(subStyle) as ViewStyle,
      ]}
    >
      <InPanel value>{children}</InPanel>
    </Animated.View>
  );
}

interface ShellProps extends CardProps {
  /** Called when the area outside is touched. */
  close?: () => void;
  /** Handles the back key, which never reaches the screen below; without it the user has to answer. */
  back?: () => void;
  contentStyle?: StyleInput;
}

/** A dialog card over a backdrop. */
export function DialogShell({ close, back, contentStyle, ...card }: ShellProps): ReactNode {
  useBackPress(back);
  const isLatest = useIsLatest();
  // Only a dialog that needs an answer stays above a page that a notice opens.
  useHear({ UNCOVER_PAGE: () => (close ?? back)?.() });
  return (
    <KeyboardAvoidingView behavior="padding" style={contentStyle ?? styles.layer}>
      {isLatest && <DarkBars />}
      <Pressable
        accessibilityElementsHidden
        importantForAccessibility="no"
        aria-hidden
        tabIndex={-1}
        style={[StyleSheet.absoluteFill, isLatest && styles.shade]}
        onPress={close}
      />
      <DialogCard leave={back ?? close} {...card} />
      {/* A press that was meant for the page below must neither answer the dialog nor close it. */}
      <TapGuard />
    </KeyboardAvoidingView>
  );
}

const shells = new ke.Emitter<{ open: readonly object[] }>();
shells.setData({ open: [] });
const openShells = () => shells.data.open ?? [];
/** Whether the calling dialog is the latest: the shades of several would add up to black. */
function useIsLatest(): boolean {
  const [own] = useState(() => ({}));
  useData(shells, ['open']);
  useLayoutEffect(() => {
    shells.setData({ open: [...openShells(), own] });
    return () => void shells.setData({ open: openShells().filter((other) => other !== own) });
  }, [own]);
  return !openShells().includes(own) || openShells().at(-1) === own;
}

const TOAST_IN_MS = 200;
const TOAST_OUT_MS = 300;
const RISE = 40;

interface ToastProps {
  /** What it says. */
  text: string;
  children?: ReactNode;
  /** The duration including both animations. */
  ms: number;
  /** Centres it on the screen instead of showing it at the top. */
  isCentred?: boolean;
}

/** A toast: it doesn't block touches, and disappears by itself. */
export function ToastShell({ text, children, ms, isCentred }: ToastProps): ReactNode {
  useAnnouncement(text);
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
        style={[TOAST, !isCentred && lifted, { opacity, transform: [{ translateY: Animated.multiply(left, -RISE) }] }]}
      >
        {children}
      </Animated.View>
    </Animated.View>
  );
}

/** A toast for something that is still running. */
export const ProgressShell = ({ children }: { children?: ReactNode }): ReactNode => (
  <Animated.View pointerEvents="none" style={styles.layer}>
    <Animated.View role="status" style={[styles.progress, { opacity: useAppearance(TOAST_IN_MS) }]}>
      {children}
    </Animated.View>
  </Animated.View>
);

/** How much of the screen's width a toast may take, in per cent. */
const TOAST_SHARE = 80;
/** The most that its text can take. */
export const TOAST_WIDTH = (screen.width * TOAST_SHARE) / 100 - 2 * TOAST.paddingHorizontal;
const lifted = { marginBottom: screen.height / 2.5 };
const styles = StyleSheet.create({
  layer: { position: 'absolute', ...full, ...centred },
  shade: { backgroundColor: 'rgba(0,0,0,0.46)' },
  card: {
    width: du(590),
    borderRadius: 15,
    // Without its own compositing layer, the closing animation leaves traces on the backdrop.
    ...({ outlineStyle: 'none', willChange: 'transform' } as object),
  },
  toastLayer: { width: `${TOAST_SHARE}%`, left: `${(100 - TOAST_SHARE) / 2}%` },
  progress: { ...lifted, backgroundColor: GREY_850, borderRadius: du(32), padding: 8 },
});
