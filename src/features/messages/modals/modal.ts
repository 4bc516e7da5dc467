import type { ComponentType } from 'react';
import { G, ke } from '../../../framework';

export interface ModalProps {
  onClose?: () => void;
  shareInfo?: { status?: number | string };
  [prop: string]: unknown;
}
interface ShownModal {
  // Each modal takes props of its own.
  Comp: ComponentType<never>;
  /** Under which name the modal gets the call that hides it. */
  hide?: 'onClose' | 'close';
  /** The only props that the modal gets; all when absent. */
  props?: readonly string[];
  /** What happens when the modal wants to hide, where it may not simply do so. */
  leave?: (hide: () => void) => void;
}
/** A modal that opens by itself instead of in the host. */
interface OwnModal {
  open: (props?: ModalProps) => unknown;
}
export type ModalEntry = ShownModal | OwnModal;

const entries = new Map<string, ModalEntry>();
/** Makes a modal known by name; features do so when they install. */
export function registerModal(name: string, entry: ModalEntry): void {
  entries.set(name, entry);
}

interface HostState {
  visible: boolean;
  name: string;
  props?: ModalProps;
  /** Counts the modals shown: each starts anew, also under the name of the one before. */
  run: number;
}
const GUIDE_INTERVAL_MS = 3000;
const UNDER_REVIEW = 3;

/** Decides which modal is on screen: one at most, the latest. */
export class ModalCtrl extends ke.Emitter<HostState> {
  static override __className = 'G.ModalCtrl';
  private guide?: ke.Timer;

  override ctor_b(): void {
    super.ctor_b();
    this.setData({ visible: false, name: '', run: 0 });
  }
  override dtor_b(): void {
    this.cancelGuide();
    super.dtor_b();
  }

  get shown(): ShownModal | undefined {
    const entry = entries.get(this.data.name ?? '');
    return entry && 'Comp' in entry ? entry : undefined;
  }

  readonly show = (name: string, props?: ModalProps): unknown => {
    const entry = entries.get(name);
    if (entry && 'open' in entry) return entry.open(props);
    if (Number(props?.shareInfo?.status) === UNDER_REVIEW) {
      return void ke.MSG.show(G.CFG_ID.c_msgCode.AUDIT_POST_FORWARD);
    }
    this.cancelGuide();
    if (name === 'guide') this.guide = ke.setInterval(() => this.tryGuide(props), GUIDE_INTERVAL_MS);
    else this.put(name, props);
  };

  /** Takes the modal away at once; tells whether there was one. */
  readonly close = (): boolean => {
    const wasVisible = !!this.data.visible;
    this.hide('');
    return wasVisible;
  };

  /** The modal hides itself; it stays known by name, so that it can play its way out. */
  readonly leave = (): void => {
    const hide = () => this.hide(this.data.name ?? '');
    const { leave = (done: () => void) => done() } = this.shown ?? {};
    leave(hide);
  };

  private hide(name: string): void {
    const { visible, props } = this.data;
    this.setData({ visible: false, name });
    if (visible) props?.onClose?.();
  }
  private put(name: string, props?: ModalProps): void {
    this.setData({ visible: true, name, props, run: (this.data.run ?? 0) + 1 });
  }
  private tryGuide(props?: ModalProps): void {
    if (G.CMiniApp_isOnline || G.bizInfoCtrl.data.isShowUpdateModal === 1) return;
    this.cancelGuide();
    this.put('guide', props);
  }
  private cancelGuide(): void {
    ke.clearInterval(this.guide);
    this.guide = undefined;
  }
}

/** The way to every modal by name. Nothing happens until the host is on screen, which brings the two operations. */
export const modal: {
  readonly show: (name: string, props?: ModalProps) => unknown;
  readonly close: () => boolean | undefined;
} = { show: () => undefined, close: () => undefined };

export function bindModal({ show, close }: ModalCtrl): void {
  Object.assign(modal, { show, close });
}
