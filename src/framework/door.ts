/** What a folder's door may say about start-up. Whatever else a door exports is published under `G`. */
export interface Door {
  /** Registers screens, dialogs and handlers; runs once, in the order of the list of doors. */
  install?: () => void;
  /** Controllers and managers of which every root data manager makes one instance, by instance name. */
  members?: Record<string, new () => object>;
  /** Style sheets by name; the style index decides the order in which they register. */
  sheets?: Record<string, () => void>;
}

type StartKey = keyof Door | 'default';
type Members<D> = D extends { members: infer M }
  ? { [K in keyof M]: M[K] extends new () => infer I ? I : never }
  : unknown;
type Writable<T> = { -readonly [K in keyof T]: T[K] };
type Sum<U> = (U extends unknown ? (one: U) => void : never) extends (all: infer A) => void ? A : never;

/** The type of `G` for a list of doors. */
export type Published<Doors> = Sum<
  { [K in keyof Doors]: Writable<Omit<Doors[K], StartKey>> & Members<Doors[K]> }[keyof Doors]
>;
