import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { isSame } from '../../../model/ids';
import { ChatRouteType, IMChatType } from '../../../model/social/chatKinds';
import { currentSessionCtrl } from '../../../model/social/currentSession';
import { ChatListMgr } from '../conversations/ChatListMgr';
import { conversationWith, roomInfoOf } from '../conversations/lookup';
import type { ChatParams, ChatUser } from './chatParams';

interface Options {
  /** The calling page, for the statistics. */
  from?: string;
  routeType?: string;
  payload?: string | null;
  chatType?: number | string;
  /** What the calling page knows of the user. */
  user?: ChatUser;
  /** Called with the screen's parameters instead of opening the screen. */
  cb?: (params: ChatParams) => void;
}

/** From these places the conversation replaces the screen, as nobody returns there. */
const REPLACING: readonly unknown[] = ['NOBACK', 'INVITE_IMATE'];

const CARD_WAIT_MS = 1500;
/** Adds the card through which the users met; the conversation opens without it too. */
function withCard(user: ChatUser): Promise<ChatUser> {
  const { accountId } = user;
  return new Promise((resolve) => {
    const take = () => {
      const card = G.expandWallMgr1.getOtherExpandCard()?.data;
      resolve(isSame(card?.accountId, accountId) ? { ...user, card } : user);
    };
    G.expandWallMgr1.findMyExpandCard(
      { accountId },
      take,
      ke.regardless(() => resolve(user)),
    );
    ke.setTimeout(() => resolve(user), CARD_WAIT_MS);
  });
}

/** Returns to an open page of the same conversation, if there is one. */
function showChat(params: ChatParams, { payload, cb }: Options): void {
  if (cb) return cb({ ...params });
  G.moduleMgr[REPLACING.includes(payload) ? 'replace' : 'navigate']('Chat', { param: { ...params } });
}

const loadPerson = async (uid: string, isHidden: boolean): Promise<ChatUser> => {
  const [user = {}] = await G.APIClient.getUsersInfo([uid], false, { isHide: Number(isHidden) });
  return withCard(user);
};

const PERSON_WAIT_MS = 2000;
/** Loads the current data of the other user. Without an answer, as in a tunnel, what is known is enough to read and write. */
function findPerson(uid: string, isHidden: boolean, listed?: ke.Emitter<object>, known?: ChatUser): Promise<ChatUser> {
  const loading = loadPerson(uid, isHidden);
  if (!known) return loading;
  return new Promise((resolve) => {
    const open = () => resolve({ ...known });
    ke.setTimeout(open, PERSON_WAIT_MS);
    loading.then(
      (user) => {
        listed?.setData(user);
        resolve(user);
      },
      (error: unknown) => {
        ke.quietly(error);
        open();
      },
    );
  });
}

/** Opens the conversation with that id, or with the user with that uid, unless the user goes back meanwhile. */
export function openChat(id: string, options: Options = {}): void {
  open(id, options).catch((error: unknown) => G.log.warn('The conversation did not open', error));
}

async function open(id: string, options: Options): Promise<void> {
  const { from = 'chatList', routeType = ChatRouteType.PUBLIC, payload = null, chatType } = options;
  const info = roomInfoOf(id);
  const room = info && conversationWith(info.roomId, info.type);
  if (!info || !room) return;
  if (currentSessionCtrl.data.roomCtrl) {
    currentSessionCtrl.setData({ lastRedCord: room.data.redCount ?? 0 });
  }
  const isHidden = [info.type, chatType].some((type) => Number(type) === IMChatType.Hide);
  const listed = G.chatListMgr?.getCtrl(info.roomId)?.data.accountInfoCtrl;
  const user = await ke.whileWanted(findPerson(info.rid, isHidden, listed, listed?.data ?? options.user));
  const isBanned = user.isBlockedUser === 1;
  room.enter((error) => {
    if (ke.isError(error)) G.APIClient.errorLog({ errorMsg: `roomCtrl.enter:${error}` }).catch(ke.quietly);
    room.setData({ redCount: 0 });
    G.chatListMgr?.emit(ChatListMgr.ON_NEWMESSAGE);
    // What they have written counts as read, though nobody can open it any more.
    if (isBanned) room.exit();
  });
  if (isBanned) {
    ke.MSG.show(CFG_ID.c_msgCode.THIS_UESR_BANNED);
    return;
  }
  const person = { ...listed?.data, ...user, uid: info.rid };
  const params = { ...person, _biChatFrom: from, roomCtrl: room, chatType: Number(info.type), routeType, payload };
  showChat(params, options);
}
