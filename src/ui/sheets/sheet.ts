import type { Sheet, Style } from '../../framework/rx';

/** Styles that are read by name. The function runs when the first style is read: the first screens need none. */
export const sheet = <Name extends string>(styles: () => Readonly<Record<Name, Partial<Style>>>): Sheet<Name> => styles;

export const box = (width: number, height = width) => ({ width, height });
