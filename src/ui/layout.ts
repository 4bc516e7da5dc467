import { du } from '../framework/rx';

/** How a box places what is in it, or itself in another. */
export const centred = { alignItems: 'center', justifyContent: 'center' } as const;
export const row = { flexDirection: 'row', alignItems: 'center' } as const;
export const spread = { ...row, justifyContent: 'space-between' } as const;
export const full = { width: '100%', height: '100%' } as const;
export const fill = { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0 } as const;
/** Over the lower end of a page. */
export const atFoot = { position: 'absolute', left: 0, right: 0, bottom: 0 } as const;

/** A disc, by its width in design units; what is in it is cut to it. */
export function disc(units: number) {
  const side = du(units);
  return { width: side, height: side, borderRadius: side / 2, overflow: 'hidden' } as const;
}
/** A bar with round ends, by its height in design units. */
export function pill(units: number) {
  const height = du(units);
  return { ...centred, height, borderRadius: height / 2 } as const;
}

/** For a field whose box shows where the caret is: browsers draw a ring around it, which the toolkit's types don't know. */
export const noRing = { outlineStyle: 'none' } as object;
