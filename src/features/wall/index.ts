import { G } from '../../framework';
import { widget } from '../../ui';

export { dbExpandeEvent, EXPAND_EVENT, EXPAND_EVENTS, SCROLL_EVENT } from './events';
export { CRechargeSuperExposure } from './exposure/ExposureShop';
export { CCountDown, SimpleProgressBar } from './exposure/time';
export { expandedCardSayHi } from './greet';
export { expanddedReport, expandedGetAge, expandedGetLocation, expandedGetStatus, sexMap } from './people';
export { CPublishExpandImage, ExpandedCardContentImg } from './photos';
export { CExpandedConventCard } from './rules';
export { CExpandLinearBtnStatus } from './StatusTag';
export const CExpandedCardWall = widget(() => import('./WallPage'), 'default');

export function install(): void {
  G.moduleMgr.register('CExpandedCardWall', { load: () => import('./WallPage'), sample: () => ({}) });
}
