/** Names by which code outside this repository reads this folder from `G`. */
export {
  timeOfRecommended as timeFormat_tuijian,
  timestampGetDay,
  timestampGetMonth,
  timestampGetYear,
  timeWithoutYear as timeFormat_personalPage,
  Ubb2Rn,
} from './locale';
