/** Phones have the whole app installed. */
export const bringPiece = <Piece>(load: () => Promise<Piece>): Promise<Piece> => load();
