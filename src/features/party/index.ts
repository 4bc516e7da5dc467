export { enterRoom } from './list/enterRoom';
export { CPartyListItem } from './list/PartyCard';
export { CPartyList } from './list/PartyHome';
