/** Phones have the whole app installed. */
export const loadChunk = <Piece>(load: () => Promise<Piece>): Promise<Piece> => load();
