/** A phone has all pieces of the app with it. */
export const bringPiece = <Piece>(load: () => Promise<Piece>): Promise<Piece> => load();
