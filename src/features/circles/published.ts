/** Names by which code outside this repository reads this folder from `G`. */
export { PublishButton as PublishEntryBtn } from './PublishButton';
