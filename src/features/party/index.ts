import { G } from '../../framework';

export { CPartyBannerItem_GiftStarIcon, PartyListBanner } from './list/Banner';
export { enterRoom } from './list/enterRoom';
export { CPartyFollowList } from './list/Followed';
export { CPartyYywzList, CReportVardoItem } from './list/GameRooms';
export { CPartyList_LangFilter } from './list/LangFilter';
export { CPartyList_OpenPartyBtn } from './list/OpenPartyBtn';
export { CPartyListItem } from './list/PartyCard';
export { CPartyList } from './list/PartyHome';

export function install(): void {
  G.moduleMgr.register('PartyIndex', {
    load: async () => ({ default: (await import('./list/PartyHome')).CPartyList }),
    ...{ routeOptions: { gestureEnabled: false }, useShell: true },
  });
  G.moduleMgr.register('PartySearch', { load: () => import('./search/PartySearch') });
  G.moduleMgr.register('PartyTopic', { load: () => import('./PartyTopic') });
}
