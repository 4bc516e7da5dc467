import { DAY_MS, HOUR_MS } from '../../data/durations';
import { ke } from '../../framework';

/** The remaining time of an item that the user has for a while. */
export const msLeft = (endTime: unknown): number => Number(endTime) - ke.DATE.now();
/** An item that was just given for seven days must show seven. */
export const daysLeft = (endTime: unknown): number => Math.floor((msLeft(endTime) + HOUR_MS) / DAY_MS);
/** Items without an end last forever. */
export const isOver = (endTime: unknown): boolean => !!endTime && msLeft(endTime) < 0;
