import { type Style, styleMgr } from '../../framework/rx';

/** Styles by name; a style that extends others lists their names after its own values. */
export type StyleTable = Readonly<Record<string, Partial<Style> | readonly [Partial<Style>, ...string[]]>>;

export function registerStyles(table: StyleTable): void {
  for (const [name, entry] of Object.entries(table)) {
    const [style, ...bases] = (Array.isArray(entry) ? entry : [entry]) as [Partial<Style>, ...string[]];
    styleMgr.set(name, style, bases);
  }
}

export const box = (width: number, height = width) => ({ width, height });
export const topCorners = (radius: number) => ({ borderTopLeftRadius: radius, borderTopRightRadius: radius });
