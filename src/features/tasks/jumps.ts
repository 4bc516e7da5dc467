import type { Events } from '../../app/events';
import type { ParamsOf, ScreenName } from '../../app/screens';
import { PARTNER_GAME } from '../../data/config/partnerGame';
import { SCENE } from '../../data/config/scenes';
import { CFG_ID } from '../../data/messages';
import { G, ke } from '../../framework';
import { appStores } from '../../model/shared/appStores';
import { openUser } from '../../ui';
import { openOwnParty, openPartyHall } from '../../ui/community/openPartyHall';
import { showsGames } from '../../ui/community/showsGames';

const DOING = { ps: 'doTask' };

type Jump = (title: string) => void;

const to =
  <Name extends ScreenName>(name: Name, param?: ParamsOf<Name> & object): Jump =>
  () =>
    G.moduleMgr.open('navigate', name, { param: { ...param, ...DOING } });
/** Opens a tab of the square. */
const toSquare =
  (tab: Events['SQUARE_TAB']): Jump =>
  () => {
    ke.send('SQUARE_TAB', tab);
    G.moduleMgr.navigate('Square');
  };

const publish =
  (trigger: string, param: ParamsOf<'Publish'>): Jump =>
  (title) => {
    if (!G.CheckRealNameAuthentication(SCENE.speak, `任务-${trigger}`)) return;
    const { draftData } = appStores.edit.state.data.editData;
    if (draftData && draftData.status !== 'fail') return void ke.MSG.show(G.LANG.pushlishing_come_back);
    to('Publish', param)(title);
  };

/** Tasks inside a room: the matching panel opens at once. */
type RoomTask = 'share' | 'gift' | '';
const taskIn = (title: string): RoomTask => (title.includes('分享') ? 'share' : title.includes('送出') ? 'gift' : '');

/** Enters the user's own voice room, or opens the page that creates one. */
const toRoom =
  (task?: RoomTask): Jump =>
  (title) =>
    openOwnParty({ taskName: task ?? taskIn(title) }, DOING);
const openParty: Jump = () => {
  if (G.CheckRealNameAuthentication(SCENE.openParty, '任务-开启一个派对')) G.createPartyRoom();
};

const toOwnPage: Jump = () => openUser({ accountId: G.accCtrl.data.id }, { isTaskMine: true });

const playGame: Jump = () => {
  if (!showsGames() || !G.enter139Game) return void ke.MSG.show(CFG_ID.c_msgCode.GAME_SWITCH_CLOSURE);
  ke.send('ON_SOULCARD_CLOSE', { from: 1 });
  G.enter139Game({ appId: PARTNER_GAME });
};

/** Where each task can be completed, by the code in the tables. */
const JUMPS: Readonly<Record<number, Jump>> = {
  1: to('home'),
  2: toSquare('Recommend'),
  3: toSquare('Circle'),
  4: toSquare('Recommend'),
  5: toSquare('Recommend'),
  6: to('message'),
  7: to('AddFriend'),
  8: to('InfoEdit'),
  9: publish('发布动态', { type: 'image' }),
  10: toSquare('Recommend'),
  11: toSquare('Newest'),
  13: to('CommentAndCollection', { isCollect: true }),
  14: toSquare('Friend'),
  15: publish('发布语音动态', { type: 'image', isPullVoice: true }),
  16: to('Guard'),
  17: to('Recharge'),
  18: toRoom(),
  22: toRoom(),
  23: toRoom('gift'),
  24: () => openPartyHall(DOING),
  25: openParty,
  26: toSquare('Circle'),
  27: to('home'),
  28: to('ChangeAudio'),
  29: toOwnPage,
  30: () => G.openTagEditor({ biSource: '个人资料编辑页' }),
  31: playGame,
  32: to('CExpandedCardWall', { isTask: true }),
};

export const startTask = (code: number | undefined, title = ''): void => JUMPS[code ?? 0]?.(title);
