/** Pictures and animations of gifts, currencies and medals are named by their number with five digits. */
export const fiveDigits = (id: unknown): string => String(id ?? 0).padStart(5, '0');
export const itemPicture = (id: unknown): string => `dy/item/${fiveDigits(id)}.png`;
/** The picture of a gift or of an avatar frame. */
export const giftPicture = (id: unknown, isFrame = false): string =>
  `dy/animation/${isFrame ? 'avatar' : 'gift'}/${fiveDigits(id)}.png`;
