import { recordEmitter } from './recordClass';

/** State of a screen while it is open; each screen creates its own. */
export const BaseCtrl_IRoomOper = recordEmitter('IRoomOper');
export const BaseCtrl_IPartyListOper = recordEmitter('IPartyListOper');
export const BaseCtrl_IRankingOper = recordEmitter('IRankingOper');
export const BaseCtrl_IRankingRewardOper = recordEmitter('IRankingRewardOper');
export const BaseCtrl_IOpenPartyOper = recordEmitter('IOpenPartyOper');
export const BaseCtrl_IPartySettingOper = recordEmitter('IPartySettingOper');
