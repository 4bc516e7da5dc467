/** The id of the partner game, which is linked from many places in the app. */
export const PARTNER_GAME = '139';
