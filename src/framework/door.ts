import type { ComponentType } from 'react';
import type { ScreenTable } from '../ui/screen';

/** A dialog in which the host shows a component. */
export interface ShownModal {
  // Each dialog takes props of its own.
  Comp: ComponentType<never>;
  /** Under which name the component gets the call that hides it. */
  hide?: 'onClose' | 'close';
  /** The only props that the component gets; all when absent. */
  props?: readonly string[];
  /** What happens when the dialog wants to hide, where it may not simply do so. */
  leave?: (hide: () => void) => void;
}
/** A dialog that opens by itself instead of in the host. */
interface OwnModal {
  open: (props: never) => unknown;
}
export type Modal = ShownModal | OwnModal;

/** What a folder's door may say about start-up. Whatever else a door exports is published under `G`. */
export interface Door {
  /** Joins the folder to what it follows; runs once, in the order of the list of doors. */
  install?: () => void;
  /** Controllers and managers of which every root data manager makes one instance, by instance name. */
  members?: Record<string, new () => object>;
  /** Screens that anybody opens by name with `G.moduleMgr`. */
  screens?: ScreenTable;
  /** Dialogs that anybody opens by name with `G.modal.show`. */
  modals?: Record<string, Modal>;
  /** Style sheets by name; the style index decides the order in which they register. */
  sheets?: Record<string, () => void>;
}

type StartKey = keyof Door | 'default';
type Members<D> = D extends { members: infer M }
  ? { [K in keyof M]: M[K] extends new () => infer I ? I : never }
  : unknown;
type Writable<T> = { -readonly [K in keyof T]: T[K] };
type Sum<U> = (U extends unknown ? (one: U) => void : never) extends (all: infer A) => void ? A : never;

/** The dialogs of a list of doors by name. */
export type ModalsOf<Doors> = Sum<
  { [K in keyof Doors]: Doors[K] extends { modals: infer M } ? M : never }[keyof Doors]
>;
/** The screens of a list of doors by name. */
export type ScreensOf<Doors> = Sum<
  { [K in keyof Doors]: Doors[K] extends { screens: infer S } ? S : never }[keyof Doors]
>;
/** What whoever opens a dialog gives it; whether it is visible, and how it goes, is the host's business. */
export type PropsOf<M> = M extends { open: (props: infer Given) => unknown }
  ? Given
  : M extends { Comp: ComponentType<infer Given> }
    ? Omit<Given, 'visible' | 'close' | 'onClose'> & { onClose?: () => void }
    : never;

/** The type of `G` for a list of doors. */
export type Published<Doors> = Sum<
  { [K in keyof Doors]: Writable<Omit<Doors[K], StartKey>> & Members<Doors[K]> }[keyof Doors]
>;
