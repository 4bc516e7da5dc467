/** How a box places what is in it, or itself in another. */
export const centred = { alignItems: 'center', justifyContent: 'center' } as const;
export const row = { flexDirection: 'row', alignItems: 'center' } as const;
export const spread = { ...row, justifyContent: 'space-between' } as const;
export const full = { width: '100%', height: '100%' } as const;
export const fill = { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0 } as const;
