/** Apps send the same id sometimes as a number, sometimes as text. */
export type Id = number | string;
