import type { ComponentType } from 'react';
import type { Sheet } from '../framework/rx';
import type { ScreenTable } from './screen';

/** A dialog that shows a component in the shared host. */
export interface ShownModal {
  // Each dialog has its own props.
  Comp: ComponentType<never>;
  /** The name of the prop that receives the function to hide the dialog. */
  hide?: 'onClose' | 'close';
  /** Passes only these props to the component; all when absent. */
  props?: readonly string[];
  /** Runs when the user tries to leave the dialog, which then decides when to hide. */
  leave?: (hide: () => void) => void;
  /** Opens on any page; the others don't open once the user has left the page that asked for them. */
  anywhere?: boolean;
  /** For dialogs that the user hasn't asked for: waits until nothing else is open. */
  waits?: boolean;
  /** Gets the dialog's props when another one takes its place, which isn't reported as closing. */
  replaced?: (props: never) => void;
}
/** A dialog that opens itself instead of using the shared host. */
interface OwnModal {
  open: (props: never) => unknown;
}
export type Modal = ShownModal | OwnModal;

/** What a folder's door may declare for the start-up. Its other exports are published under `G`. */
export interface Door {
  /** Connects the folder to the events that it follows; runs once, in the order of the list of doors. */
  install?: () => void;
  /** Controllers and managers by instance name; every root data manager creates one of each. */
  members?: Record<string, new () => object>;
  /** Screens that any feature can open by name with `G.moduleMgr`. */
  screens?: ScreenTable;
  /** Dialogs that any feature can open by name with `modal.show`. */
  modals?: Record<string, Modal>;
  /** Functions that lead the user into the feature from anywhere; like the name of a screen, they tell nothing of it. */
  entrances?: Record<string, (...where: never[]) => void>;
  /** Styles that are read by name, also by code outside this repository. */
  sheets?: readonly Sheet[];
}

type StartKey = keyof Door | 'default';
type Members<D> = D extends { members: infer M }
  ? { [K in keyof M]: M[K] extends new () => infer I ? I : never }
  : unknown;
/** Whoever calls an entrance learns nothing from it. */
type Entrances<D> = D extends { entrances: infer E }
  ? { [K in keyof E]: E[K] extends (...where: infer Where) => unknown ? (...where: Where) => void : never }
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
/** The names of all styles in the sheets of a list of doors. */
export type StylesOf<Doors> = {
  [K in keyof Doors]: Doors[K] extends { sheets: readonly (infer S)[] } ? NamesOf<S> : never;
}[keyof Doors];
type NamesOf<S> = S extends Sheet ? keyof ReturnType<S> & string : never;
/** The props that callers pass to a dialog; the host adds those for visibility and closing. */
export type PropsOf<M> = M extends { open: (props: infer Given) => unknown }
  ? Given
  : M extends { Comp: ComponentType<infer Given> }
    ? Omit<Given, 'visible' | 'close' | 'onClose'> & { onClose?: () => void }
    : never;

/** The type of `G` for a list of doors. */
export type Published<Doors> = Sum<
  { [K in keyof Doors]: Writable<Omit<Doors[K], StartKey>> & Members<Doors[K]> & Entrances<Doors[K]> }[keyof Doors]
>;
