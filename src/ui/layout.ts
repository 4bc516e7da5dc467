import { du } from '../framework/rx';

/** Layout styles for a box or its content. */
export const centred = { alignItems: 'center', justifyContent: 'center' } as const;
export const row = { flexDirection: 'row', alignItems: 'center' } as const;
export const spread = { ...row, justifyContent: 'space-between' } as const;
export const full = { width: '100%', height: '100%' } as const;
export const fill = { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0 } as const;
/**
 * Covers its parent, for badges that may be wider than it. In a column, phones would cut their texts to the parent's
 * width.
 */
export const underBadge = { ...fill, flexDirection: 'row', pointerEvents: 'none' } as const;
/**
 * Covers its parent, also for pictures, which without a size take their own. Not in per cent: phones measure those by what
 * the parent's padding leaves.
 */
export const covering = { ...fill, width: 'auto', height: 'auto' } as const;
/** At the bottom of its parent. */
export const atFoot = { position: 'absolute', left: 0, right: 0, bottom: 0 } as const;

export const topCorners = (radius: number) => ({ borderTopLeftRadius: radius, borderTopRightRadius: radius });
export const bottomCorners = (radius: number) => ({
  borderBottomLeftRadius: radius,
  borderBottomRightRadius: radius,
});

/** A size in design units. */
export const box = (width: number, height = width) => ({ width: du(width), height: du(height) });
/** A circle with a diameter in design units; its content is clipped. */
export function disc(units: number) {
  const side = du(units);
  return { width: side, height: side, borderRadius: side / 2, overflow: 'hidden' } as const;
}
/** A bar with rounded ends and a height in design units. */
export function pill(units: number) {
  const height = du(units);
  return { ...centred, height, borderRadius: height / 2 } as const;
}

/** Lifts a light card off a light page. */
export const softShadow = { boxShadow: '0 6px 20px rgba(127,118,226,0.14)' } as const;

/** Hides the browser's focus ring on fields whose box shows the focus itself; the toolkit's types lack the property. */
export const noRing = { outlineStyle: 'none' } as object;

/** Centres digits in a small badge, where browsers would leave room below them for the tails of letters. */
export const digits = { textBox: 'trim-both cap alphabetic' } as object;

/** Keeps white words readable on light spots of a picture. iPhones draw no shadow without an offset. */
export const liftedText = {
  textShadowColor: 'rgba(20,16,60,0.8)',
  textShadowOffset: { width: 0, height: 0 },
  textShadowRadius: 5,
} as const;
