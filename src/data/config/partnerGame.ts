/** The id of the partner game, which has entries all over the app. */
export const PARTNER_GAME = '139';
