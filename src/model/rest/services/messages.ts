/*
 * Sends the requests for chats and notices. The searches and the lookup of people resolve with an
 * array even if the server sends nothing; the others pass on the reply as it came. What a caller
 * gives as separate arguments is put into the record that the row expects.
 */
import { CHAT_PAGES } from '../../../data/requests/chats';
import { NOTICE_PAGES } from '../../../data/requests/notices';
import type { Id } from '../../ids';
import { listing, listingFrom, posting, postingTo } from '../requests';

export const { updateChatlist, pushMsg, chatplayDto } = postingTo('updateChatlist', 'pushMsg', 'chatplayDto');
export const { searchFriend, searchAiteFriend } = listingFrom('searchFriend', 'searchAiteFriend');
export const getNewFan = posting(NOTICE_PAGES.newFan);
export const getSystemMsg = posting(NOTICE_PAGES.systemMsg);
export const getQgActiveMsg = posting(NOTICE_PAGES.qgActiveMsg);
export const getInteractiveMsg = posting(NOTICE_PAGES.interactiveMsg);
export const getMessageCount = posting(NOTICE_PAGES.messageCount);
/** People's names and pictures; `APIClient.getUsersInfo` also tells whether the user follows them. */
export const getUsersInfo = (accountIds: readonly Id[], loading = true) =>
  listing(CHAT_PAGES.getUsersInfo, loading)({ accountIds });
/**
 * `isHide` is sent as 0 if left out, and loading is on for every call.
 */
export const shieldUserMsg = (status: number, anotherId: Id, isHide = 0) =>
  posting(CHAT_PAGES.shieldUserMsg, true)({ status, anotherId, isHide });
/** For code outside this repository; pages ask `APIClient.getShieldInfo`. */
export const getShieldInfo = (anotherId: Id) => posting(CHAT_PAGES.shieldUserInfo)({ anotherId });
/**
 * Sends the number it is given; counting is up to the caller.
 */
export const updatePushUnread = (messageUnreadNumber: number) =>
  posting(NOTICE_PAGES.updatePushUnread)({ messageUnreadNumber });
