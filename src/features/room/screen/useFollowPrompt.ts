import { useEffect } from 'react';
import { GAME_STATUS } from '../../../data/config/rooms';
import { MINUTE_MS } from '../../../data/durations';
import { G, ke } from '../../../framework';
import type { Panel, Tray } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { isOwner } from '../../../model/rooms/roles';
import { FollowPrompt } from '../panels/FollowPrompt';
import { ownerFollow } from './ownerFollow';

const PROMPTED = 'CPartyDrawerAttention_Show';
const LATE_MS = 1000;

/** The owners for whom the prompt was shown on that date; older dates are deleted. */
async function promptedOn(date: string): Promise<Partial<Record<string, string>>> {
  const prompted = ke.recordFromJson<Record<string, string>>(await G.LocalStorage.getItem(PROMPTED));
  return Object.fromEntries(Object.entries(prompted).filter(([key]) => key.endsWith(`_${date}`)));
}

/** Asks users who have listened for a while, once a day, whether they want to follow the owner. */
export function useFollowPrompt(roomCtrl: RoomDetailCtrl, drawerTray: Tray<Panel>): void {
  useEffect(() => {
    if (isOwner(roomCtrl)) return;
    const day = ke.DATE.today();
    const date = [day.getFullYear(), day.getMonth() + 1, day.getDate()].join('-');
    const key = `${roomCtrl.ownerUid}_${G.accCtrl.data.uid}_${date}`;
    const { lead_attention_time: minutes = 1 } = (G.dataInfoCtrl.data.leadAttention ?? {}) as {
      lead_attention_time?: number;
    };
    const delay = minutes * MINUTE_MS;
    const since = performance.now();
    const prompt = async (): Promise<void> => {
      const prompted = await promptedOn(date);
      if (prompted[key] || (await ownerFollow.ask(roomCtrl))) return;
      // A page or panel that was opened during a slow answer would cover it.
      if (ke.isPageLeft() || G.isPartyPanelOpen || G.roomDetailMgr.getCurRoomCtrl() !== roomCtrl) return;
      void G.LocalStorage.setItem(PROMPTED, JSON.stringify({ ...prompted, [key]: '1' }));
      FollowPrompt.show({ drawerTray, roomCtrl });
    };
    const here = {};
    const timer = ke.setTimeout(() => {
      // The timer is late because the app was suspended.
      if (performance.now() - since >= delay + LATE_MS) return;
      const isPlaying = G.isPartyGameModule() && roomCtrl.gameTypeStatus === GAME_STATUS.running;
      // Not during a drawing game; the prompt waits for its end.
      if (isPlaying) roomCtrl.once('gameTypeStatus', () => void prompt(), here);
      else void prompt();
    }, delay);
    return () => {
      ke.clearTimeout(timer);
      roomCtrl.offCtx(here);
    };
  }, [roomCtrl, drawerTray]);
}
