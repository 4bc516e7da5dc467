/** Names by which code outside this repository reads this folder from `G`. */

export { CheerModalUtil } from './joining';
export { PublishButton as PublishEntryBtn } from './PublishButton';
