import type { Peer } from '../../../data/requests/chats';
import type { Id } from '../../ids';
import { post } from '../client';
import { Api } from '../endpoints';
import { listing, listingFrom, posting, postingTo } from '../requests';

export const { updateChatlist, pushMsg, chatplayDto } = postingTo('updateChatlist', 'pushMsg', 'chatplayDto');
export const { searchFriend, searchAiteFriend } = listingFrom('searchFriend', 'searchAiteFriend');
export const getNewFan = posting(Api.newFan);
export const getSystemMsg = posting(Api.systemMsg);
export const getQgActiveMsg = posting(Api.qgActiveMsg);
export const getInteractiveMsg = posting(Api.interactiveMsg);
export const getMessageCount = posting(Api.messageCount);
/** People's names and pictures; `APIClient.getUsersInfo` also tells whether the user follows them. */
export const getUsersInfo = (accountIds: readonly Id[], loading = true) =>
  listing<object, readonly Peer[]>(Api.getUsersInfo, loading)({ accountIds });
export const shieldUserMsg = <Data>(status: number, anotherId: Id, isHide = 0) =>
  post<Data>(Api.shieldUserMsg, { status, anotherId, isHide }, true);
/** For code outside this repository; pages ask `APIClient.getShieldInfo`. */
export const getShieldInfo = <Data>(anotherId: Id) => post<Data>(Api.shieldUserInfo, { anotherId });
export const updatePushUnread = <Data>(messageUnreadNumber: number) =>
  post<Data>(Api.updatePushUnread, { messageUnreadNumber });
