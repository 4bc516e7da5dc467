import type { Modals } from '../../app/modals';
import { CFG_ID } from '../../data/messages';
import { G, ke } from '../../framework';
import type { Modal, PropsOf, ShownModal } from '../door';

/** The props that any dialog may get. */
interface Given {
  onClose?: () => void;
  shareInfo?: { status?: number | string };
  [prop: string]: unknown;
}

const entries = new Map<string, Modal>();
/** Registers a dialog under a name. */
export function registerModal(name: string, entry: Modal): void {
  entries.set(name, entry);
}

interface HostState {
  visible: boolean;
  name: string;
  props?: Given;
  /** Incremented for each modal, so that each mounts anew, even under the same name. */
  run: number;
}
const WAIT_INTERVAL_MS = 3000;
const UNDER_REVIEW = 3;

/** Decides which modal is visible: only the latest. */
export class ModalCtrl extends ke.Emitter<HostState> {
  static override __className = 'G.ModalCtrl';
  private waiting?: ke.Timer;
  /** Drawers and dialogs over the page; the host sets them. */
  trays?: readonly { readonly panels: readonly object[] }[];

  override ctor_b(): void {
    super.ctor_b();
    this.setData({ visible: false, name: '', run: 0 });
  }
  override dtor_b(): void {
    this.cancelWaiting();
    super.dtor_b();
  }

  get shown(): ShownModal | undefined {
    const entry = entries.get(this.data.name ?? '');
    return entry && 'Comp' in entry ? entry : undefined;
  }

  readonly show = (name: string, props?: Given): unknown => {
    const entry = entries.get(name);
    const { anywhere, waits }: Partial<ShownModal> = entry && 'Comp' in entry ? entry : {};
    if (!anywhere && !ke.mayOpen(name)) return props?.onClose?.();
    if (entry && 'open' in entry) return entry.open(props as never);
    if (Number(props?.shareInfo?.status) === UNDER_REVIEW) {
      return void ke.MSG.show(CFG_ID.c_msgCode.AUDIT_POST_FORWARD);
    }
    this.cancelWaiting();
    if (!waits || !this.isCovered()) return this.put(name, props);
    this.wait(name, props, anywhere ? undefined : G.moduleMgr.activeScreenName);
  };

  /** Removes the modal at once; returns whether there was one. */
  readonly close = (): boolean => {
    const wasVisible = !!this.data.visible;
    this.hide('');
    return wasVisible;
  };

  readonly isOpen = (): boolean => !!this.data.visible;

  /** Hides the modal of that run, which stays mounted for its closing animation. */
  readonly leave = (run = this.data.run): void => {
    // A late call from an earlier modal is ignored.
    if (run !== this.data.run) return;
    const hide = () => this.hide(this.data.name ?? '');
    const { leave = (done: () => void) => done() } = this.shown ?? {};
    leave(hide);
  };

  private hide(name: string): void {
    const { visible, props } = this.data;
    this.setData({ visible: false, name });
    if (visible) props?.onClose?.();
  }
  private put(name: string, props?: Given): void {
    const { visible, props: last = {}, run = 0 } = this.data;
    const { replaced } = this.shown ?? {};
    this.setData({ visible: true, name, props, run: run + 1 });
    if (visible) replaced?.(last as never);
  }
  /** Waits until nothing else is open, and for the screen if there is one. */
  private wait(name: string, props?: Given, screen?: string): void {
    this.waiting = ke.setInterval(() => {
      if (this.isCovered() || (screen && G.moduleMgr.activeScreenName !== screen)) return;
      this.cancelWaiting();
      this.put(name, props);
    }, WAIT_INTERVAL_MS);
  }
  private isCovered(): boolean {
    const isUpdating = G.bizInfoCtrl.data.isShowUpdateModal === 1;
    // Another page may be about to open.
    const isOpening = !!ke.loading.state.data.shown?.length;
    const isOverlaid = !!this.data.visible || !!this.trays?.some(({ panels }) => panels.length > 0);
    return !!G.isMiniAppOpen || isUpdating || isOpening || isOverlaid;
  }
  private cancelWaiting(): void {
    ke.clearInterval(this.waiting);
    this.waiting = undefined;
  }
}

type Show = <Name extends keyof Modals>(
  name: Name,
  ...given: object extends PropsOf<Modals[Name]> ? [props?: PropsOf<Modals[Name]>] : [props: PropsOf<Modals[Name]>]
) => unknown;

/** Opens and closes modals by name. Has no effect until the host is mounted, which sets the functions. */
export const modal: {
  readonly show: Show;
  readonly close: () => boolean | undefined;
  readonly isOpen: () => boolean;
} = {
  show: () => undefined,
  close: () => undefined,
  isOpen: () => false,
};

export function bindModal({ show, close, isOpen }: ModalCtrl): void {
  Object.assign(modal, { show, close, isOpen });
}
