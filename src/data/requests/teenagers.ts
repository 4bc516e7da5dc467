/*
 * Requests that switch the teenager mode, change or check its passcode, and fetch its articles.
 */
import { type Page, to } from './request';

/**
 * Shared by all three passcode rows; two of them add a number of their own to it.
 */
interface Passcode {
  value: string;
}
export const TEENAGERS = {
  teenagerSwitch: to<Passcode & { isSwitch: number }>('/user/teenager/switch'),
  changeValue: to<Passcode & { step: number }>('/user/teenager/change/value'),
  checkValue: to<Passcode>('/user/teenager/check/value'),
};
export const READING = { getDetail: to<{ id: string }>('/user/teenager/selection/detail') };
/** The articles that teenagers see instead of the feeds. */
export const READING_LIST = to<Page>('/user/teenager/selection/list');
