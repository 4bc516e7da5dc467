/** Names by which code outside this repository reads this folder from `G`. */
export { HEAD_LEADS_TO as CAccountHead_ON_PRESS_TYPE } from './names';
