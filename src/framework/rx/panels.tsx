import { type ComponentType, type ReactNode, useRef } from 'react';
import { Animated, Easing, Pressable, StyleSheet, type View, type ViewStyle } from 'react-native';
import { genUk } from '../core';
import { useNativeDriver } from './animations';
import { onBackPress } from './backPress';
import { screen } from './design';
import { styleMgr } from './elements';
import { useFocusTrap } from './focusTrap';
import { Ground } from './ground';
import { useData } from './hooks';
import { KeyboardAvoidingView } from './keyboardAvoiding';
import { InPanel, useOverlay } from './overlays';
import type { StyleInput } from './styles';
import { TapGuard } from './TapGuard';
import { Tray } from './Tray';

const ANIMATION_MS = 250;
const SHADE = 'rgba(0,0,0,0.46)';

export const dlgTray = new Tray<Panel>();
export const drawerTray = new Tray<Panel>();

type PanelState = 'new' | 'open' | 'closing' | 'closed';
// Each panel's component has its own props.
type AnyComponent = ComponentType<never>;

/** Content that is shown over the screen until it is closed. */
export abstract class Panel {
  readonly id = genUk('panel');
  readonly move = new Animated.Value(0);
  Comp?: AnyComponent;
  props: object = {};
  aniDuration = ANIMATION_MS;
  bgColor?: string;
  shadeStyle?: StyleInput;
  ShadeComp?: ComponentType<{ close(): void }>;
  /** Mounted before the content, for as long. */
  Before?: ComponentType;
  tray?: Tray<Panel>;
  /** The key of the page that it belongs to; it closes when another page opens. */
  page?: string;
  /** Runs after each close. */
  $doClosed?: () => void;
  /** Called by the back key and by a press outside; owners can replace it. */
  leave = (): void => this.close();
  private state: PanelState = 'new';
  private releaseBack?: () => void;
  private closed: (() => void)[] = [];

  protected abstract readonly home: Tray<Panel>;
  abstract render(): ReactNode;

  show(): this {
    if (this.state === 'open') return this;
    this.state = 'open';
    // Registered before the content mounts, so that the content's own back handler runs first.
    this.releaseBack ??= onBackPress(() => {
      this.leave();
      return true;
    });
    (this.tray ?? this.home).add(this);
    this.slide(1);
    return this;
  }

  get isOpen(): boolean {
    return this.state === 'open';
  }
  /** It was closed, perhaps before it could open. */
  get isOver(): boolean {
    return this.state === 'closed';
  }

  /** Slides the panel out; `done` runs once it is gone, also if it was already closed. */
  close(done: () => void = () => {}): void {
    this.closed.push(done);
    if (this.state === 'closing') return;
    if (this.state === 'new') this.state = 'closed';
    if (this.state !== 'open') return this.callClosed();
    this.state = 'closing';
    this.releaseBackKey();
    this.slide(0, () => {
      // If it was opened again while closing, it stays.
      if (this.state !== 'closing') return;
      this.destroy();
      this.$doClosed?.();
      this.callClosed();
    });
  }
  private callClosed(): void {
    for (const done of this.closed.splice(0)) done();
  }

  /** Removes it at once, without animation. */
  destroy(): void {
    this.releaseBackKey();
    this.state = 'closed';
    (this.tray ?? this.home).remove(this);
  }

  private releaseBackKey(): void {
    this.releaseBack?.();
    this.releaseBack = undefined;
  }

  private slide(toValue: number, done?: () => void): void {
    const easing = toValue ? Easing.out(Easing.cubic) : Easing.in(Easing.cubic);
    Animated.timing(this.move, { toValue, duration: this.aniDuration, easing, useNativeDriver }).start(done);
  }

  protected renderShade(fallback: string): ReactNode {
    const { ShadeComp } = this;
    const close = () => this.leave();
    if (ShadeComp) return <ShadeComp close={close} />;
    const { backgroundColor = this.bgColor ?? fallback } = styleMgr.read(this.shadeStyle);
    return (
      <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor, opacity: this.move }]}>
        <Pressable aria-hidden tabIndex={-1} style={[StyleSheet.absoluteFill, STILL]} onPress={close} />
      </Animated.View>
    );
  }

  // For code outside this repository

  /** Without an argument, the app-wide tray. */
  setTray(tray?: Tray<Panel>): void {
    this.tray = tray;
  }
}

interface FrameProps {
  panel: Panel;
  /** Whether the panel blocks the screen below. */
  isModal?: boolean;
  style: Animated.WithAnimatedObject<ViewStyle>;
  children: ReactNode;
}
const Frame = (props: FrameProps): ReactNode => (
  <Ground
    isPanel
    accessibilityViewIsModal={props.isModal ?? true}
    // With VoiceOver two fingers draw a Z, as an iPhone has no back key.
    onAccessibilityEscape={() => props.panel.leave()}
    style={[StyleSheet.absoluteFill, OPEN]}
  >
    <Box {...props} />
  </Ground>
);
function Box({ isModal = true, style, children }: Omit<FrameProps, 'panel'>): ReactNode {
  const box = useRef<View>(null);
  useFocusTrap(box, isModal);
  useOverlay(isModal);
  return (
    <Animated.View ref={box} tabIndex={-1} style={[FRAME, style]}>
      <InPanel value={isModal}>{children}</InPanel>
    </Animated.View>
  );
}

/** The backdrop is pressable but should not look like a button, so the pointer doesn't change. */
const STILL = { cursor: 'auto' } as const;

/** A panel over the whole screen; its component gets it as `panel`. */
export class Dlg extends Panel {
  /** No backdrop at all: touches beside the content reach the screen below. */
  shadeDisabled = false;
  /** The content fills the screen, so that nothing on the page below may be heard. */
  hidesPage = false;
  protected readonly home = dlgTray;

  override render(): ReactNode {
    const Comp = this.Comp as ComponentType<{ panel: Dlg }> | undefined;
    const { Before } = this;
    return (
      <Frame key={this.id} panel={this} isModal={!this.shadeDisabled} style={{ ...CENTRE, opacity: this.move }}>
        {!this.shadeDisabled && this.renderShade('transparent')}
        {Before && <Before />}
        {Comp && <Comp {...this.props} panel={this} />}
        <TapGuard />
      </Frame>
    );
  }
}

export type DrawerSide = 'B' | 'T' | 'L' | 'R';

/** A panel that slides in from one side; its component gets it as `drawer`. */
export class Drawer extends Panel {
  side: DrawerSide = 'B';
  /** The content's own margin for the edge of the phone, which may lie behind the keyboard. */
  footMargin = 0;
  protected readonly home = drawerTray;

  override render(): ReactNode {
    const Comp = this.Comp as ComponentType<{ drawer: Drawer }> | undefined;
    const { Before } = this;
    const { axis, from, place } = SIDES[this.side];
    const shift = this.move.interpolate({ inputRange: [0, 1], outputRange: [from, 0] });
    const transform = axis === 'x' ? [{ translateX: shift }] : [{ translateY: shift }];
    return (
      <Frame key={this.id} panel={this} style={OPEN}>
        {this.renderShade(SHADE)}
        {Before && <Before />}
        <AboveKeyboard drawer={this}>
          <Animated.View style={[place, OPEN, { transform }]}>
            {Comp && <Comp {...this.props} drawer={this} />}
          </Animated.View>
        </AboveKeyboard>
        <TapGuard />
      </Frame>
    );
  }
}

/** Content below another drawer or a dialog stays in place. */
function AboveKeyboard({ drawer, children }: { drawer: Drawer; children: ReactNode }): ReactNode {
  const { tray = drawerTray, footMargin } = drawer;
  useData(dlgTray, ['panels']);
  const isBelowDialog =
    tray !== dlgTray && dlgTray.panels.some((panel) => panel instanceof Dlg && !panel.shadeDisabled);
  return (
    <KeyboardAvoidingView
      behavior="padding"
      enabled={tray.panels.at(-1) === drawer && !isBelowDialog}
      keyboardVerticalOffset={-footMargin}
      style={ABOVE_KEYBOARD}
    >
      {children}
    </KeyboardAvoidingView>
  );
}

const FRAME = [StyleSheet.absoluteFill, { outlineStyle: 'none' } as object];
/** Touches beside the content reach the screen below. */
const OPEN = { pointerEvents: 'box-none' } as const;
const ABOVE_KEYBOARD = [StyleSheet.absoluteFill, OPEN];
const CENTRE = { ...OPEN, alignItems: 'center', justifyContent: 'center' } as const;
const SIDES = {
  // Shrinks, so that the top of a tall drawer stays visible above the keyboard.
  B: { axis: 'y', from: screen.height, place: { marginTop: 'auto', flexShrink: 1 } },
  T: { axis: 'y', from: -screen.height, place: { position: 'absolute', left: 0, right: 0, top: 0 } },
  L: { axis: 'x', from: -screen.width, place: { position: 'absolute', top: 0, bottom: 0, left: 0 } },
  R: { axis: 'x', from: screen.width, place: { position: 'absolute', top: 0, bottom: 0, right: 0 } },
} as const;
