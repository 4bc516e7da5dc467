/** The greeting that the server writes when two people become friends; each reads it in their own language. */
export const HELLO = 'KESU_SAY_HELLO_MESSAGE';
