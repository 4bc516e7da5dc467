/** Names by which code outside this repository reads this folder from `G`. */
export { timeOfRecommended as timeFormat_tuijian, timeWithoutYear as timeFormat_personalPage } from './locale';
