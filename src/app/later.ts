/** Names that features not built yet will publish; each leaves this list when its door exports it. */
// biome-ignore lint/complexity/noBannedTypes: the list is empty until a feature needs a name ahead of its door
export type Later = {};
export const later: Later = {};
