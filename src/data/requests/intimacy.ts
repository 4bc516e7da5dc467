import { type Id, once, paid, to } from './request';

/** A message about the relation of the two who chat. */
export interface IntimacyNotice {
  subType?: string;
  relType?: Id;
  level?: number;
  /** The type of a changed relation; 0 if it has ended. */
  type?: number;
  sendAccountId?: Id;
}

/** An invitation to a closer relation; the user may buy the card for it, and the place. */
interface Proposal {
  targetAccountId?: Id;
  type?: Id;
  isCostDiamondEstablishRelation?: number;
  isCostDiamondUnlockTargetPlace?: number;
}
export const RELATIONS = {
  refreshIntimacyRelationInfo: to<{ targetAccountId?: Id; type: number }>('/encourage/intimacyRelation/info'),
  addIntimacyRelation: paid<Proposal>('/encourage/intimacyRelation/add'),
  establishIntimacyRelation: once<{ type?: number; inviteRecordId?: Id; buildRelationPosition?: string }>(
    '/encourage/intimacyRelation/establish',
  ),
  deleteIntimacyRelation: to<{ targetAccountId?: Id }>('/encourage/intimacyRelation/delete'),
  addIntimacyPlace: paid<{ targetAccountId?: Id }>('/encourage/intimacyRelation/place/add', { isCostDiamond: 1 }),
  getIntimacyRecordInfo: to<{ targetAccountId?: Id }>('/encourage/intimacyRelation/record/info'),
};
/** Invitations to a closer relation. */
export const INVITATIONS = {
  check: to<{ relationInviteId?: Id }>('/encourage/intimacyRelation/invite/check'),
  candidates: to<{ currentPage?: number; pageSize?: number; minIntimacy?: number }>(
    '/encourage/intimacyRelation/userList',
  ),
  isOpen: to<{ targetAccountId?: Id }>('/encourage/intimacyRelation/invite/isExist/accountId'),
  open: to<{ accountIds?: readonly Id[] }>('/encourage/intimacyRelation/invite/untreated/accountIds'),
};

export const INTIMACY_TASK = {
  sendMsgData: to<{ otherAccountId?: Id; accountId?: Id; isInIntimacy: number }>(
    '/encourage/intimacyTask/addChatRecord',
  ),
  finishPlayGame: to<{ accountIds: readonly Id[] }>('/encourage/intimacyTask/playGame'),
  // For code outside this repository
  finishSendMsg: to('/encourage/intimacyTask/sendMsg'),
  finishVoiceRoom: to('/encourage/intimacyTask/voiceRoom'),
};
/** The tasks of the day for two users. */
export const INTIMACY_TASK_LIST = to<{ accountId?: Id; otherAccountId?: Id }>('/encourage/intimacyTask/dailyList');
