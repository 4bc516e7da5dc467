/** Apps send the same id now as a number, now as text. */
export type Id = number | string;
