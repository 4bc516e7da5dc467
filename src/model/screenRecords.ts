import { ke } from '../framework';
import { recordEmitter } from './recordClass';

/** State of a screen while it is open; each screen creates its own. No answer is too old to change it. */
export const BaseCtrl_IRoomOper = recordEmitter('IRoomOper', ke.Emitter);
export const BaseCtrl_IPartyListOper = recordEmitter('IPartyListOper', ke.Emitter);
export const BaseCtrl_IRankingOper = recordEmitter('IRankingOper', ke.Emitter);
export const BaseCtrl_IRankingRewardOper = recordEmitter('IRankingRewardOper', ke.Emitter);
export const BaseCtrl_IOpenPartyOper = recordEmitter('IOpenPartyOper', ke.Emitter);
export const BaseCtrl_IPartySettingOper = recordEmitter('IPartySettingOper', ke.Emitter);
