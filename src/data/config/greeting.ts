/** The server's greeting between new friends; each reads it in their own language. */
export const HELLO = 'KESU_SAY_HELLO_MESSAGE';
