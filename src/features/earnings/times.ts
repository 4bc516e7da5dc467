import dayjs from 'dayjs';

/** The server's times: milliseconds, sometimes as a text. */
export type Time = number | string;

export const write = (time: Time | undefined, pattern: string): string =>
  time ? dayjs(Number(time) || time).format(pattern) : '';

// In figures alone, which read the same in every language.
export const fullTime = (time?: Time): string => write(time, 'YYYY-MM-DD HH:mm:ss');
export const monthOf = (time?: Time): string => write(time, 'YYYY-MM');
export const dayOf = (time?: Time): string => write(time, 'YYYY-MM-DD');
/** Without the year, as rows under a month's heading show it. */
export const momentOf = (time?: Time): string => write(time, 'MM-DD HH:mm:ss');
