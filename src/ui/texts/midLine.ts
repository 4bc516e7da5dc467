import { du } from '../design';

/** Centres a picture with a height in design units on the letters around it. */
export const midLine = (units: number) => ({ height: du(units), verticalAlign: 'middle' }) as const;
