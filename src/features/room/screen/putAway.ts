import { GAME_STATUS } from '../../../data/config/rooms';
import { G, ke } from '../../../framework';
import { isOwnId, isOwnUid } from '../../../model/account/own';
import { runningGame } from '../../../model/rooms/RunningGame';
import type { Visit } from '../../../model/rooms/Visit';

const WARNED = 'PARTY_TYPE_GAME_READY_QUIT';
const MOST_WARNINGS = 4;
const SEAT_IS_LOST = 4227;

/** A user who waits for a game loses their seat by leaving; the warning is shown once a day, and only a few times. */
async function warnPlayer(visit: Visit): Promise<boolean> {
  const { room } = visit;
  const isSeated = room.seats?.some(isOwnId);
  const isOwn = isOwnUid(room.ownerUid);
  if (!runningGame.isGame() || isOwn || !isSeated || room.gameTypeStatus === GAME_STATUS.running) return true;
  const today = ke.DATE.today().toDateString();
  const [day, flag, count = '0'] = ((await G.LocalStorage.getItem(WARNED)) ?? '').split(',');
  const isDone = (day === today && flag === '1') || Number(count) >= MOST_WARNINGS;
  void G.LocalStorage.setItem(WARNED, [today, '1', Number(count) + Number(!isDone)].join());
  if (isDone) return true;
  return new Promise((answer) => {
    ke.MSG.show(
      SEAT_IS_LOST,
      () => {
        // Nobody reads afterwards what they have just agreed to. If the game has begun meanwhile, they keep the seat.
        if (room.gameTypeStatus !== GAME_STATUS.running) visit.hasStoodUp = true;
        answer(true);
      },
      () => answer(false),
    );
  });
}
/** Whoever has left the room's screen may listen to voice posts again. */
export function showVoicePlayer(): void {
  if (G.bizInfoCtrl.data.isFloatVoiceTag) ke.send('SHOW_LISTENER', { show: true });
}
/**
 * Closes the screen but stays in the room: a floating button leads back. Ignored if another screen is already in front.
 */
export function minimiseRoom(): void {
  if (G.moduleMgr.activeScreenName !== 'VoiceRoom') return;
  G.moduleMgr.goBack();
  G.roomDetailMgr.visit?.putAway();
}
/** Minimises the room, for the back key and the arrow. */
export async function putAway(): Promise<void> {
  const { visit } = G.roomDetailMgr;
  if (!visit || (await warnPlayer(visit))) minimiseRoom();
}
