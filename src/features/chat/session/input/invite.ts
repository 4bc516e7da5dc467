import { CFG_ID } from '../../../../data/messages';
import { G, ke } from '../../../../framework';
import { isChatBanned } from '../../../../model/account/chatBan';
import { isOwnId } from '../../../../model/account/own';
import { type Id, isSame } from '../../../../model/ids';
import { oneAtATime } from '../../../../model/oneAtATime';
import type { RoomDetailCtrl } from '../../../../model/rooms/RoomDetailCtrl';
import { getPartyPlayWayTypeNameByGameTypeId, type runningGame } from '../../../../model/rooms/RunningGame';
import { askPlayer } from '../../../../ui/community/askPlayer';
import { floatingRoomSwitch } from '../../../../ui/community/floatingRoom';
import { mayOpenParty } from '../../../../ui/community/ownParty';
import { mayRecord, offerMicrophoneForParty } from '../../../../ui/device/permissions';
import type { Conversation } from '../Conversation';

export type Game = (typeof runningGame.gameList)[number];

const { CHAT_PARTY_TYPE_CUTOVER, OPEN_GAME_PARTY } = CFG_ID.c_msgCode;
const AFTER_LEAVING_MS = 1000;

/** Sends the other user an invitation to the user's own room. */
function send(chat: Conversation, room: RoomDetailCtrl, { partyTypeName }: Game): void {
  floatingRoomSwitch.show();
  const isFlat = ([, value]: [string, unknown]) => typeof value !== 'object' && typeof value !== 'function';
  const value = Object.fromEntries(Object.entries(room.data).filter(isFlat));
  if (chat.outbox.write({ kind: 'VOICE_GAME_ROOM_INVITE', value })) {
    // The party's floating button would cover the games and the messages.
    ke.send('CHATHIDEKEYBOARD');
    G.biCommunity.event('chat_game_invite', { party_type: partyTypeName });
  }
}

/** Opens the user's party for that game. */
async function open(chat: Conversation, game: Game): Promise<void> {
  const hideLoading = ke.showLoading();
  const { partyName, partyCover, partyBackGround } = await G.partyMgr.lastSettings();
  const { id: accountId, nickname } = G.accCtrl.data;
  // Without new choices, the room keeps its last settings.
  const { name: lastName, cover: lastCover, bg: lastGround } = G.roomDetailCtrl.data;
  const name = partyName || lastName || ke.leftToRight(ke.STR.placeholder(G.LANG.party_title, { nickname }));
  const cover = G.roomImageAudCtrl.url || partyCover || lastCover || '';
  const settings = { accountId: accountId ?? '', name, cover, type: 1, bg: partyBackGround?.id ?? lastGround ?? null };
  const made = () => {
    hideLoading();
    const room = G.roomDetailMgr.getCurRoomCtrl();
    if (!room) return;
    ke.MSG.show(OPEN_GAME_PARTY);
    void G.partyMgr.keepSettings({ name, cover, type: 1 });
    G.VoiceManager.enterOnStage(room.code, accountId);
    G.roomDetailMgr.visit?.come();
    send(chat, room, game);
  };
  const request = { ...settings, countries: G.appInfo.countryCode, gameType: Number(game.id), isForFriend: true };
  G.roomDetailMgr.createRoom(request, made, (error) => {
    ke.quietly(error);
    // The request may have succeeded even though its answer was lost.
    const isClosed = () => {
      hideLoading();
      ke.MSG.show(error.code, error.param);
    };
    G.roomDetailMgr.createRoomCheck(
      isClosed,
      (roomId) => G.roomDetailMgr.enter({ roomId, accountId }, made, hideLoading),
      hideLoading,
    );
  });
}

/** Leaves somebody else's party before the user's own one opens. */
function leaveFor(next: () => void): void {
  const hideLoading = ke.showLoading();
  const left = () => {
    hideLoading();
    next();
  };
  G.leaveParty(() => ke.setTimeout(left, AFTER_LEAVING_MS), hideLoading);
}

/**
 * The user's own party may be open although this phone isn't in it: it must not become another one unasked. Only looks at it,
 * as whoever enters it is heard there.
 */
function findOwn(onFound: (room: RoomDetailCtrl) => void, onNone: () => void): void {
  ke.waitToSee<() => void>(
    (found, onError) => {
      const look = (roomId: Id): void => {
        const take = () => {
          const room = G.roomDetailMgr.getMb(roomId);
          if (room) found(() => onFound(room));
          else ke.NET.fail({ code: ke.BAD_ANSWER }, onError);
        };
        G.roomDetailCtrl.refreshRoomInfo({ roomId }, take, onError);
      };
      G.roomDetailMgr.createRoomCheck(() => found(onNone), look, onError);
    },
    (goOn) => goOn(),
  );
}

/** Invites the other user to the user's own party, or asks whether to change its game. */
function inviteTo(chat: Conversation, room: RoomDetailCtrl, game: Game): void {
  const enter = (next: () => void): void => {
    if (G.roomDetailMgr.getCurRoomCtrl() === room) next();
    else ke.waitFor<RoomDetailCtrl>((...answered) => G.enterMinimised(room.id ?? '', ...answered), next);
  };
  if (isSame(room.gameType, game.id)) return enter(() => send(chat, room, game));
  const party_type = getPartyPlayWayTypeNameByGameTypeId(room.gameType ?? '');
  ke.MSG.show(CHAT_PARTY_TYPE_CUTOVER, { party_type }, () =>
    enter(() => G.moduleMgr.navigate('VoiceRoom', { param: { data: room, isOpenPartyPlay: true } })),
  );
}

const once = oneAtATime();

/** Invites the other user to a party for that game; opens the user's own room if necessary. */
export function inviteToParty(chat: Conversation, game: Game): void {
  // The sign that keeps other presses away is drawn a moment later.
  const isWaiting = ke.loading.getCtrl('default')?.isOpen;
  if (isWaiting || isChatBanned() || !mayOpenParty()) return;
  const current = G.roomDetailMgr.getCurRoomCtrl();
  if (current && isOwnId(current.ownerId)) return inviteTo(chat, current, game);
  const ask = async (): Promise<void> => {
    // Before the user gives up a seat for it.
    if (!(await mayRecord())) return offerMicrophoneForParty();
    const start = () => void open(chat, game);
    const goOn = () =>
      findOwn(
        (room) => inviteTo(chat, room, game),
        // They may play with another device, as `findOwn` has learned.
        () => (G.roomDetailMgr.getCurRoomCtrl() ? leaveFor(start) : askPlayer(start)),
      );
    if (G.roomDetailMgr.getCurRoomCtrl()) askPlayer(goOn);
    else goOn();
  };
  // The question about the microphone may stay open for long.
  void once('party', ask);
}
