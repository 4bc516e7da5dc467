import { type Id, once, paid, to } from './request';

export const RELATIONS = {
  refreshIntimacyRelationInfo: to<{ targetAccountId?: Id; type: number }>('/encourage/intimacyRelation/info'),
  addIntimacyRelation: paid('/encourage/intimacyRelation/add'),
  establishIntimacyRelation: once<{ type?: number; inviteRecordId?: Id; buildRelationPosition?: string }>(
    '/encourage/intimacyRelation/establish',
  ),
  deleteIntimacyRelation: to<{ targetAccountId?: Id }>('/encourage/intimacyRelation/delete'),
  addIntimacyPlace: paid<{ targetAccountId?: Id }>('/encourage/intimacyRelation/place/add', { isCostDiamond: 1 }),
  getIntimacyRecordInfo: to<{ targetAccountId?: Id }>('/encourage/intimacyRelation/record/info'),
};
/** Invitations to a closer relation. */
export const INVITATIONS = {
  check: to('/encourage/intimacyRelation/invite/check'),
  candidates: to('/encourage/intimacyRelation/userList'),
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
export const INTIMACY_TASK_LIST = to('/encourage/intimacyTask/dailyList');
