import { SCENE } from '../../data/config/scenes';
import { STAR_ANSWER } from '../../data/config/stars';
import { G, ke } from '../../framework';
import { isChatBanned } from '../../model/account/chatBan';
import { CommCacheKey } from '../../model/storage/keys';

const REFUSED = 0;
const FIRST_WORD = 5;
const REPLY_MS = 1000;

/** Has the text moderated. */
async function isDecent(content: string, recAccountId: number | string): Promise<boolean> {
  const verdict = await G.APIClient.msgAudit({
    env: G.appInfo.env,
    type: 1,
    content,
    recAccountId,
    isFriend: 0,
    registerDay: 0,
    callBackId: 0,
    isHide: 1,
  }).catch(() => undefined);
  if (Number(verdict) === REFUSED) ke.MSG.show(G.LANG.review_content_violation);
  return verdict !== undefined && Number(verdict) !== REFUSED;
}

/**
 * Answers the star, which starts an anonymous conversation. Resolves with whether the answer was sent; otherwise the
 * user has been told why not.
 */
export async function answerStar(text: string): Promise<boolean> {
  const { id: starlightId, content = '', createAccountId: accountId = '', uid = '', sex } = G.starrySkyCtrl.data;
  if (!G.CheckRealNameAuthentication(SCENE.speak, '私聊发送') || isChatBanned()) return false;
  if (!(await isDecent(text, accountId))) return false;
  const room = G.conversationWith(uid, ke.IM.TALK.anonymous);
  const list = G.chatListMgr;
  if (!room || !list) return false;
  const rec = { accountId, uid, sex, chatType: ke.IM.TALK.anonymous };
  const talk = { recAccountId: accountId, rid: uid, sex, chatType: ke.IM.TALK.anonymous, sensitive: '2' };
  const begin = (): void => {
    G.starrySkyCtrl.replyOrThrowStarlight({ starlightId, type: STAR_ANSWER.answered });
    void G.LocalStorage.setItem(CommCacheKey.STARS_KNOWN + G.accCtrl.data.accountId, '1');
    ke.MSG.show(G.LANG.star_reply_success);
    // Continues even if the page was closed.
    const message = { rec, msgType: 'TEXT', sendStatus: FIRST_WORD, prohibit: 0, msgValue: text } as const;
    const send = () => G.writeToRoom(room, message).catch((error) => G.log.info('An answer was not sent', error));
    ke.setTimeout(send, REPLY_MS);
  };
  return new Promise((end) => {
    const begun = () => {
      begin();
      end(true);
    };
    list.updateRelationWithMsg({ ...talk, message: content, messageType: 'STAR_MSG' }, begun, () => end(false));
  });
}
