import { failure } from '../../../data/config/miniAppErrors';
import { PARTNER_GAME } from '../../../data/config/partnerGame';
import { SCENE } from '../../../data/config/scenes';
import type { Peer } from '../../../data/requests/chats';
import { G, ke } from '../../../framework';
import { identityState } from '../../../model/account/identity';
import { isSame } from '../../../model/ids';
import { gameMap, gameName } from '../../../model/rooms/miniGames';
import { openOutside } from '../../../ui/device/openOutside';
import { modal } from '../../../ui/panels/modal';
import { NewsSubscription } from '../container/NewsSubscription';
import { offerRecharge } from '../overGame/offerRecharge';

type Data = Record<string, unknown>;
type MiniApp = ke.MA.MiniApp;
/** Handles a request of a page; the answer may come later, or never. */
export type Handler = (miniApp: MiniApp, data: Data, reply: (error?: unknown, result?: unknown) => void) => void;

const BUSY_MS = 1500;
const GAME_NAME_SCENE = '捎句话';
const INVITATION = 2;
const CIRCLE_FROM_GAME = 7;

const noteError = (errorMsg: string): void => void G.APIClient.errorLog({ errorMsg }).catch(ke.quietly);
const setLoading = (miniApp: MiniApp, isLoading: boolean): void => miniApp.emit('MINI_LOADING', isLoading);
/** What a request can open above the game. */
export type AboveGame = 'CChat_msg_drawer' | 'CDraReport' | 'CDraProfileCard' | 'CGamePecharge';
const openAbove = (miniApp: MiniApp, type: AboveGame, params: object = {}): void =>
  miniApp.emit('MINI_DRA', { type, params });

const byPublicId = (userId: unknown): Promise<readonly Peer[]> =>
  G.APIClient.getUsersInfoByVostaIds([userId as string]);

/** The account data that games may read. */
function ownRecord(): Data {
  const { vostaId, nickname, headImage = '', sex, birthday } = G.accCtrl.data;
  const picture = `${headImage.replace(/\.[^./]*$/, '')}.jpg`;
  const avatar = G.ImagePathUtil.getRealImagePath(picture);
  return { id: String(vostaId), nick: nickname, avatar, sex: Number(sex), birthday };
}

let isBusy = false;
/** Ignores a second press while a page is opening; it gets no answer. */
function unlessBusy(run: () => void): void {
  if (isBusy) return;
  isBusy = true;
  ke.setTimeout(() => {
    isBusy = false;
  }, BUSY_MS);
  run();
}

/** Pages represent a cancellation in different ways. */
const isCancelled = (cancel: unknown): boolean =>
  cancel === true || (typeof cancel !== 'boolean' && Number(cancel) === 1);

const defaultTitle = (appId: string): string =>
  ke.STR.placeholder(G.LANG.external_sharing_game_1, { gamename: gameName(appId) });

/** Whether a shared game leads to a certain room. */
function namesRoom(ext: unknown): boolean {
  return !!(typeof ext === 'string' ? ke.recordFromJson(ext) : Object(ext)).roomId;
}

const shareFailed = () => failure('SHARE_FAIL', '分享失败');
const sharing =
  (isInvitation: boolean): Handler =>
  ({ appId }, { title, image: photo, ext }, reply) => {
    const shareInfo = {
      title: (!isInvitation && title) || defaultTitle(appId),
      photo,
      isInviteGame: true,
      id: namesRoom(ext) ? 'gameroom' : 'gameShare',
      appId,
      shareParam: { appId, ext },
    };
    const shareState = (isShared: boolean) => (isShared ? reply(undefined, {}) : reply(shareFailed()));
    modal.show('shareType', { shareInfo, shareState });
  };

/** Sends a message from the user's own account. */
async function invite(userId: unknown, card: object): Promise<void> {
  const { accountId, uid } = await G.APIClient.getVostaUserInfo({ vostaId: userId });
  if (!uid) throw new Error('nobody has this id');
  await G.APIClient.forwardPostShareCreate({ roomId: 'gameroom', otherAccountId: accountId, type: INVITATION });
  const messageContent = JSON.stringify(card);
  await G.sendShare({ messageType: 'GAME_ROOM_INVITE', messageContent }, uid, messageContent);
}

const circleOf = ({ appId }: MiniApp): number | string | undefined => G.maMgr.getMb(appId)?.data.circleId;
const noCircle = () => failure('NOT_HAVE_CIRCLE', '该游戏无绑定圈子');
const circleFailed = () => failure('REQUEST_FAIL', '关注、取关游戏圈子失败');

async function buy(
  miniApp: MiniApp,
  { id, orderNo }: Data,
  cb: (error?: unknown, result?: unknown) => void,
): Promise<void> {
  const { appId } = miniApp;
  const diamonds = Number(G.accCtrl.data.dmd ?? 0);
  const grades = await G.APIClient.gamePayList({ appId });
  const grade = grades.find(({ gradeId }) => isSame(gradeId, id as string));
  if (!grade) return cb(failure('COMMON', `Nothing is sold as ${id}`));
  const { gradeId, number: exchangeMoney } = grade;
  openAbove(miniApp, 'CGamePecharge', { param: { exchangeMoney, appId, orderNo, gradeId, cb } });
  if (diamonds < exchangeMoney) offerRecharge(exchangeMoney);
}

/** The requests that all mini-apps can send. */
export const requests: Readonly<Record<string, Handler>> = {
  login({ appId }, _data, reply) {
    G.biCommunity.event('platform_login_game', { game_name: gameName(appId) });
    reply(undefined, { user: ownRecord() });
  },
  getUserInfo(_miniApp, _data, reply) {
    reply(undefined, { ...ownRecord(), certified: !!identityState() });
  },

  share: sharing(false),
  invite(miniApp, data, reply) {
    const { userId, title, image: photo, ext } = data;
    if (!userId) return sharing(true)(miniApp, data, reply);
    if (!G.CheckRealNameAuthentication(SCENE.speak, GAME_NAME_SCENE)) return;
    const { appId } = miniApp;
    const card = { title: title || defaultTitle(appId), photo, isInviteGame: true, id: 'gameroom' };
    invite(userId, { ...card, appId, shareParam: { appId, ext } }).then(
      () => reply(undefined, {}),
      () => reply(shareFailed()),
    );
  },
  setClipboardData(_miniApp, { data }, reply) {
    void G.Clipboard.setString(String(data ?? '')).then((isCopied) =>
      isCopied ? reply(undefined, {}) : reply(failure('COMMON', 'Nothing was copied')),
    );
  },

  openUrl(_miniApp, { url, external = false, closeable = false }, reply) {
    unlessBusy(() => {
      if (!/^(https?:\/\/|www\.)/i.test(String(url))) return reply(failure('OPEN_URL_FAIL', 'Only web pages open'));
      if (external === true) void openOutside(String(url));
      else G.moduleMgr.push('CPage_CMiniApp_web', { param: { url: String(url), closeable: !!closeable } });
      reply(undefined, {});
    });
  },
  openCircle(miniApp) {
    unlessBusy(() =>
      ke.waitToSee(
        (...answered) => G.maMgr.receiveList({ appId: PARTNER_GAME }, ...answered),
        () => {
          const { circleId = '' } = G.maMgr.getMb(PARTNER_GAME)?.data ?? {};
          G.moduleMgr.push('CircleDetail', { param: { circleId } });
          miniApp.notify('hide', {});
        },
      ),
    );
  },
  followCircle(miniApp, { cancel }, reply) {
    const circleId = circleOf(miniApp);
    if (!circleId) return reply(noCircle());
    const leaves = isCancelled(cancel);
    const change = leaves ? G.APIClient.quitCircle(circleId) : G.APIClient.joinCircle(circleId);
    const done = () => {
      reply(undefined, { status: Number(!leaves) });
      if (leaves) return;
      const circle = { circle_id: circleId, circle_name: gameName(miniApp.appId) };
      G.biCommunity.event('join_circle', { join_circle_type: CIRCLE_FROM_GAME, ...circle });
    };
    change.then(done, () => reply(circleFailed()));
  },
  queryFollowCircle(miniApp, _data, reply) {
    const circleId = circleOf(miniApp);
    if (!circleId) return reply(noCircle());
    G.APIClient.getCircleFollowStatus(circleId).then(
      (states) => (states ? reply(undefined, { status: states[circleId] }) : reply(circleFailed())),
      ke.regardless(() => reply(circleFailed())),
    );
  },

  follow(_miniApp, { userId, cancel }, reply) {
    const whom = { targetVostaIdList: [userId as string] };
    const done = () => reply(undefined, { status: G.accCtrl.data.followResult });
    if (isCancelled(cancel)) G.accCtrl.unFollowOwnerByVostaId(whom, done);
    else G.accCtrl.followOwnerByVostaId(whom, done);
  },
  queryFollows(_miniApp, { userIds }, reply) {
    G.accCtrl.getFollowInfoByVostaIds({ targetVostaIdList: userIds as string[] }, () =>
      reply(undefined, { data: G.accCtrl.data.followInfoMap }),
    );
  },
  chat(miniApp, { userId }, reply) {
    setLoading(miniApp, true);
    const openChat = ([person]: readonly Peer[]): void => {
      if (!person?.uid) throw new Error('nobody has this id');
      G.openChat(person.uid, {
        cb(param) {
          setLoading(miniApp, false);
          openAbove(miniApp, 'CChat_msg_drawer', { userId, param });
          reply(undefined, {});
        },
      });
    };
    byPublicId(userId)
      .then(openChat)
      .catch((error: unknown) => {
        setLoading(miniApp, false);
        reply(failure('REQUEST_FAIL', '聊天请求用户数据报错'));
        noteError(`miniapp_chat:${error}`);
      });
  },
  openProfileCard(miniApp, { userId }, reply) {
    setLoading(miniApp, true);
    G.biCommunity.event('view_info_card', { visit_source: gameName(miniApp.appId) });
    const failed = () => reply(failure('REQUEST_FAIL', '个人资料卡请求用户数据报错'));
    byPublicId(userId)
      .then(([param]) => {
        if (!param) return failed();
        openAbove(miniApp, 'CDraProfileCard', { param, userId });
        reply(undefined, {});
      })
      .catch((error: unknown) => {
        failed();
        if (error) noteError(`miniapp_chat:${error}`);
      })
      .finally(() => setLoading(miniApp, false));
  },
  tipOff(miniApp) {
    openAbove(miniApp, 'CDraReport');
  },
  setChatBtnVisible(miniApp, { visible }, reply) {
    miniApp.emit('MINI_CHAT', visible);
    reply(undefined, { visible });
  },

  pay(miniApp, order, reply) {
    // Covers the game, as a second press would open a second purchase below the first.
    setLoading(miniApp, true);
    buy(miniApp, order, reply)
      .catch((error: unknown) => reply(failure('REQUEST_FAIL', String(error))))
      .finally(() => setLoading(miniApp, false));
  },
  subscribeMsg(miniApp, { tmpIds }, cb) {
    NewsSubscription.show({ cb, tmpIds: (tmpIds ?? []) as string[], gameInfo: gameMap[miniApp.appId], miniApp });
  },
};
