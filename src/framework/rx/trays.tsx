import { type ComponentType, type ReactNode, useEffect } from 'react';
import { Animated, Easing, Pressable, StyleSheet } from 'react-native';
import { Emitter, genUk } from '../core';
import { onBackPress } from './backPress';
import { screen } from './design';
import { styleMgr } from './elements';
import { useData } from './hooks';

const ANIMATION_MS = 250;
const SHADE = 'rgba(0,0,0,0.46)';

/** A stack of open panels, newest on top, and where they are drawn. */
export class Tray extends Emitter<{ panels: readonly Panel[] }> {
  static override __className = 'ke.RX.Tray';
  override ctor_b(): void {
    super.ctor_b();
    this.setData({ panels: [] });
  }
  get panels(): readonly Panel[] {
    return this.data.panels ?? [];
  }
  add(panel: Panel): void {
    this.setData({ panels: [...this.panels.filter((other) => other !== panel), panel] });
  }
  remove(panel: Panel): void {
    this.setData({ panels: this.panels.filter((other) => other !== panel) });
  }
}
export class DrawerTray extends Tray {
  static override __className = 'ke.RX.DrawerTray';
}

export const dlgTray = new Tray();
export const drawerTray = new DrawerTray();

type PanelState = 'new' | 'open' | 'closing' | 'closed';
// Each panel's component takes props of its own.
type AnyComponent = ComponentType<never>;

/** Something shown over the screen until it is closed. */
abstract class Panel {
  readonly id = genUk('panel');
  readonly move = new Animated.Value(0);
  Comp?: AnyComponent;
  props: object = {};
  aniDuration = ANIMATION_MS;
  bgColor?: string;
  shadeStyle?: string;
  ShadeComp?: ComponentType<{ close(): void }>;
  tray?: Tray;
  $doClosed?: () => void;
  private state: PanelState = 'new';
  private releaseBack?: () => void;

  protected abstract readonly home: Tray;
  abstract render(): ReactNode;

  private get place(): Tray {
    return this.tray ?? this.home;
  }

  setTray(tray?: Tray): void {
    this.tray = tray;
  }

  show(): this {
    if (this.state === 'open') return this;
    this.state = 'open';
    // Before the content mounts: content that wants the back key for itself is asked first.
    this.releaseBack ??= onBackPress(() => {
      this.close();
      return true;
    });
    this.place.add(this);
    this.animate(1);
    return this;
  }

  close(done?: () => void): void {
    if (this.state !== 'open') return;
    this.state = 'closing';
    this.releaseBack?.();
    this.releaseBack = undefined;
    this.animate(0, () => {
      this.state = 'closed';
      this.place.remove(this);
      this.$doClosed?.();
      done?.();
    });
  }

  /** Takes it away at once, without its way out. */
  destroy(): void {
    this.releaseBack?.();
    this.releaseBack = undefined;
    this.state = 'closed';
    this.place.remove(this);
  }

  private animate(toValue: number, done?: () => void): void {
    const easing = toValue ? Easing.out(Easing.cubic) : Easing.in(Easing.cubic);
    Animated.timing(this.move, { toValue, duration: this.aniDuration, easing, useNativeDriver: false }).start(done);
  }

  protected renderShade(fallback: string): ReactNode {
    const { ShadeComp } = this;
    const close = () => this.close();
    if (ShadeComp) return <ShadeComp close={close} />;
    const { backgroundColor = this.bgColor ?? fallback } = styleMgr.use(this.shadeStyle);
    return (
      <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor, opacity: this.move }]}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Close"
          style={StyleSheet.absoluteFill}
          onPress={close}
        />
      </Animated.View>
    );
  }
}

export type { Panel };

/** A panel over the whole screen; its component gets it as `panel`. */
export class Dlg extends Panel {
  /** No shade at all: touches beside the content reach the screen below. */
  shadeDisabled = false;
  protected readonly home = dlgTray;

  override render(): ReactNode {
    const Comp = this.Comp as ComponentType<{ panel: Dlg }> | undefined;
    return (
      <Animated.View
        key={this.id}
        pointerEvents="box-none"
        style={[StyleSheet.absoluteFill, CENTRE, { opacity: this.move }]}
      >
        {!this.shadeDisabled && this.renderShade('transparent')}
        {Comp && <Comp {...this.props} panel={this} />}
      </Animated.View>
    );
  }
}

export type DrawerSide = 'B' | 'T' | 'L' | 'R';

/** A panel that slides in from a side; its component gets it as `drawer`. */
export class Drawer extends Panel {
  side: DrawerSide = 'B';
  protected readonly home = drawerTray;

  override render(): ReactNode {
    const Comp = this.Comp as ComponentType<{ drawer: Drawer }> | undefined;
    const { axis, from, place } = SIDES[this.side];
    const shift = this.move.interpolate({ inputRange: [0, 1], outputRange: [from, 0] });
    const transform = axis === 'x' ? [{ translateX: shift }] : [{ translateY: shift }];
    return (
      <Animated.View key={this.id} pointerEvents="box-none" style={StyleSheet.absoluteFill}>
        {this.renderShade(SHADE)}
        <Animated.View pointerEvents="box-none" style={[place, { transform }]}>
          {Comp && <Comp {...this.props} drawer={this} />}
        </Animated.View>
      </Animated.View>
    );
  }
}

const CENTRE = { alignItems: 'center', justifyContent: 'center' } as const;
const SIDES = {
  B: { axis: 'y', from: screen.height, place: { position: 'absolute', left: 0, right: 0, bottom: 0 } },
  T: { axis: 'y', from: -screen.height, place: { position: 'absolute', left: 0, right: 0, top: 0 } },
  L: { axis: 'x', from: -screen.width, place: { position: 'absolute', top: 0, bottom: 0, left: 0 } },
  R: { axis: 'x', from: screen.width, place: { position: 'absolute', top: 0, bottom: 0, right: 0 } },
} as const;

function TrayView({ tray, singleMode }: { tray: Tray; singleMode?: boolean }): ReactNode {
  useTray(tray);
  // Panels end with the screen that they were opened on.
  useEffect(
    () => () => {
      for (const panel of tray.panels) panel.destroy();
    },
    [tray],
  );
  const shown = singleMode ? tray.panels.slice(-1) : tray.panels;
  return shown.map((panel) => panel.render());
}

const useTray = (tray: Tray): void => useData(tray, ['panels']);

export const CTray = ({ tray = dlgTray, singleMode }: { tray?: Tray; singleMode?: boolean }): ReactNode => (
  <TrayView tray={tray} singleMode={singleMode} />
);
export const CDrawerTray = ({ tray = drawerTray }: { tray?: Tray }): ReactNode => <TrayView tray={tray} />;
