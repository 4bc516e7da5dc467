import { du } from '../design';

/** Browsers make room for it by themselves. */
export const roomBelow = (_units: number) => ({});

/** Centres a picture with a height in design units on the letters around it. */
export const midLine = (units: number, _middle?: number) => ({ height: du(units), verticalAlign: 'middle' }) as const;
