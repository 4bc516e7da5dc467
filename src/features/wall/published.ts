/** Names by which code outside this repository reads this folder from `G`. */

export { activityOf as expandedGetStatus, distanceOrActivity as expandedGetLocation } from '../../ui/people/distance';
export { announceWallChange as dbExpandeEvent, EXPAND_EVENT } from './events';
export { ExposureShop as CRechargeSuperExposure } from './exposure/ExposureShop';
export { CountDown as CCountDown, SimpleProgressBar } from './exposure/time';
export { sayHi as expandedCardSayHi } from './greet';
export {
  ageOrAdult as expandedGetAge,
  cardMenu as expanddedReport,
  sexMap,
} from './people';
export { CardPhoto as ExpandedCardContentImg, OpensWhole as CPublishExpandImage } from './photos';
export { wallRules as CExpandedConventCard } from './rules';
export { StatusTag as CExpandLinearBtnStatus } from './StatusTag';
