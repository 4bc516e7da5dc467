import { SCENE } from '../../data/config/scenes';
import { G, ke } from '../../framework';
import { type Id, isSame } from '../../model/ids';
import { CommCacheKey } from '../../model/storage/keys';
import type { Friend, Subject } from './subjects';

/** Other panels can open only after the share panel has closed. */
export const AFTER_CLOSE_MS = 500;

export const idOf = ({ accountId, userId = '' }: Friend): Id => accountId ?? userId;

export const mayShare = ({ occasion }: Subject, cancel: () => void): boolean =>
  G.CheckRealNameAuthentication(SCENE.speak, occasion, cancel);

/** The friend who has received it without its note: the next attempt sends only the note. */
const lacksNote = new WeakMap<Subject, Id>();

/** Shares it with a friend, with an optional note; resolves with whether the friend has received both. */
export async function shareWith(subject: Subject, friend: Friend, note = ''): Promise<boolean> {
  const { kind, content, push, record, report } = subject;
  const friendId = idOf(friend);
  const send = (messageType: Subject['kind'] | 'TEXT', messageContent: string): Promise<boolean> =>
    G.sendShare({ messageType, messageContent }, friend.uid, messageContent, true);
  if (!isSame(lacksNote.get(subject), friendId)) {
    try {
      await record(friendId);
    } catch {
      return false;
    }
    if (!(await send(kind, content))) return false;
  }
  lacksNote.delete(subject);
  if (note.trim() && !(await send('TEXT', note))) {
    lacksNote.set(subject, friendId);
    return false;
  }
  subject.shareState?.(true);
  const notice = { recAccountId: friendId, nickName: G.accCtrl.data.nickname, ...push };
  G.APIClient.postSharePushMsg(notice).catch(ke.quietly);
  const where = { share_way: '分享好友', share_friend_position: '好友列表', account_id: friendId };
  G.biCommunity.event('share_content', { ...report, ...where });
  return true;
}

/** Shares a link through the system's dialog or the clipboard. */
export async function shareLink(subject: Subject, way: 'system' | 'copy'): Promise<void> {
  const { title, picture, link, shared, copy, report } = subject;
  const share_way = way === 'system' ? '系统分享' : '复制链接';
  const where = { share_way, share_friend_position: '快捷好友分享', account_id: G.accCtrl.id };
  const fail = (): void => {
    subject.shareState?.(false);
    ke.MSG.show(G.LANG.post_shareType_state_fail);
  };
  // The report about a room contains its owner.
  G.biCommunity.event('share_content', { ...where, ...report });
  try {
    const { url, key } = await ke.whileWanted(G.APIClient.postShareCreate(link));
    const address = `${url}/?${key}`;
    G.bizInfoCtrl.setData({ systemShareData: shared });
    if (way === 'system') {
      return G.SystemShareUtil.open({ shareTitle: title, shareImage: picture, shareURL: address });
    }
    const text = copy(address);
    if (!(await G.Clipboard.setString(text))) return fail();
    void G.LocalStorage.setItem(CommCacheKey.OWN_LINK, text);
    subject.shareState?.(true);
    ke.MSG.show(G.LANG.post_shareType_link_copy);
  } catch (error) {
    ke.quietly(error);
    fail();
  }
}

export function forward({ shared, origin, report }: Subject): void {
  if (!G.CheckRealNameAuthentication(SCENE.speak, '转发')) return;
  G.moduleMgr.push('Forward', { param: { data: shared, originPost: origin } });
  const where = { share_way: '转发动态', share_friend_position: '快捷好友分享', account_id: G.accCtrl.id };
  G.biCommunity.event('share_content', { ...where, ...report });
}
