import { widget } from '../../ui';

/** Names by which code outside this repository reads this folder from `G`. */
export { PartyListBanner, YesterdaysStar as CPartyBannerItem_GiftStarIcon } from './list/Banner';
export { enterRoom } from './list/enterRoom';
export { Followed as CPartyFollowList } from './list/Followed';
export { GameRoomCard as CReportVardoItem, GameRooms as CPartyYywzList } from './list/GameRooms';
export { LangFilter as CPartyList_LangFilter } from './list/LangFilter';
export { OpenPartyButton as CPartyList_OpenPartyBtn } from './list/OpenPartyButton';
export { PartyCard as CPartyListItem } from './list/PartyCard';
export { PartyHome as CPartyList } from './list/PartyHome';

export const HomeBanners = widget(() => import('./list/HomeBanners'), 'HomeBanners');
export { HomeBanners as CHome_Banner };
