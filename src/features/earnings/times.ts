import dayjs from 'dayjs';
import { G } from '../../framework';

/** The server's times: milliseconds, sometimes as a text. */
export type Time = number | string;

export const write = (time: Time | undefined, pattern: string): string =>
  time ? dayjs(Number(time) || time).format(pattern) : '';
export const fullTime = (time?: Time): string => write(time, 'YYYY-MM-DD HH:mm:ss');

export function monthOf(time?: Time): string {
  const { sys_msg_date_year, sys_msg_date_month } = G.LANG;
  return `${write(time, 'YYYY')}${sys_msg_date_year}${write(time, 'MM')}${sys_msg_date_month}`;
}
export const dayOf = (time?: Time): string => `${monthOf(time)}${write(time, 'DD')}${G.LANG.withdrawal_day}`;
/** Without the year, as rows under a month's heading show it. */
export function momentOf(time?: Time): string {
  const { sys_msg_date_month, withdrawal_day } = G.LANG;
  return time
    ? `${write(time, 'MM')}${sys_msg_date_month}${write(time, 'DD')}${withdrawal_day}${write(time, 'HH:mm:ss')}`
    : '';
}
