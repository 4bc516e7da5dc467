import { type Style, styleMgr } from '../../framework/rx';

/** Styles by name; one that builds on others names them after its own values. */
export type StyleTable = Readonly<Record<string, Partial<Style> | readonly [Partial<Style>, ...string[]]>>;

export function registerStyles(table: StyleTable): void {
  for (const [name, entry] of Object.entries(table)) {
    const [style, ...bases] = (Array.isArray(entry) ? entry : [entry]) as [Partial<Style>, ...string[]];
    styleMgr.set(name, style, bases);
  }
}

export const centred = { alignItems: 'center', justifyContent: 'center' } as const;
export const row = { flexDirection: 'row', alignItems: 'center' } as const;
export const spread = { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' } as const;
export const full = { width: '100%', height: '100%' } as const;
export const box = (width: number, height = width) => ({ width, height });
export const topCorners = (radius: number) => ({ borderTopLeftRadius: radius, borderTopRightRadius: radius });
export const fill = { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0 } as const;
