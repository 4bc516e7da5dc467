import type { CheckedMessage } from '../../data/requests/chats';
import { G, ke } from '../../framework';
import { isChatBanned, showChatBan } from '../../model/account/chatBan';
import type { Id } from '../../model/ids';
import { relationTextColours } from '../../model/social/relations';
import { reportSmallStickers, wasToday } from './session/analytics';
import { getHideStatus } from './session/anonymous/Reveal';
import { badgeColours } from './session/bubbles/relationColours';

/** Small functions of the chat for other features. */
export const chatTools = {
  getHideStatus,
  isTodayMsg: wasToday,
  biReportSmallEmoji: reportSmallStickers,
  showBanAlter: showChatBan,
  getBanStatus: (): boolean => isChatBanned(false),
  BiChatEvent: (name: string, extra?: Record<string, unknown>): void => void G.biCommunity.event(name, extra),
  PushMsg: (request: object): void => void G.APIClient.pushMsg(request).catch(ke.quietly),
  isNull: (text: string): boolean => /^ *$/.test(text),
  setChatTop(status: number, recAccountId: Id, ok: (reply: unknown) => void, fail: (error: unknown) => void): void {
    const { id: accountId } = G.accCtrl.data;
    G.APIClient.setChatTop({ status, accountId, recAccountId, chatType: ke.IM.TALK.private }).then(ok, fail);
  },
};

/** Has a text moderated; `done` runs only if there is an answer. */
export function auditMessage(request: CheckedMessage, done: (verdict: number) => void): void {
  G.APIClient.msgAudit(request).then(done, () => {});
}

/** The colours of a relation. */
export const relationLook = (type: Id | undefined) => ({
  badgeColor: badgeColours(String(type)),
  textColor: relationTextColours[String(type || 2)],
});
