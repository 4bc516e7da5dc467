import { useEffect, useMemo } from 'react';
import { EXIT } from '../../../data/config/rooms';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { useData, useHear, useListener } from '../../../framework/rx';
import { isOwnId } from '../../../model/account/own';
import { debounce } from '../../../model/debounce';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import type { Visit } from '../../../model/rooms/Visit';
import { enterSoundOf, listenAlone, listenHere } from '../audio/VoiceManager';
import { comeBack } from '../entry/rejoin';
import { endVisit, isInFront } from '../entry/visit';

const SYNC_MS = 15_000;
const SYNC_PAUSE_MS = 500;
const { ROOM_NOT_OPEN } = CFG_ID.c_msgCode;

/** The server doesn't count the user among the guests. Only if it says that they haven't left do they come back. */
export function followRemoval(room: RoomDetailCtrl, { param }: ke.NetError): void {
  G.APIClient.errorLog({ errorMsg: `15秒更新导致的退出语音房${room.id}` }).catch(ke.quietly);
  if (ke.OBJ.getValue(param, 'hasLeft') === false) comeBack(room);
  else endVisit(room, { reason: EXIT.left });
}

/** Regularly tells the server that the user is still here. */
export function useUpdatePartyData(visit: Visit): void {
  const { room } = visit;
  const sync = useMemo(
    () =>
      debounce(
        () => {
          if (G.roomDetailMgr.visit !== visit) return;
          const { id: roomId, chatRoomId: roomChatId } = room;
          const syscRoomTime = visit.isUpToDate ? G.dataInfoCtrl.data.syscRoomTime : 0;
          visit.isUpToDate = false;
          const synced = () => {
            visit.isUpToDate = true;
            if (visit.absence === 'failed') enterSoundOf(visit);
            // In the background it leaves them to a game on another device.
            if (visit.missesVoices && isInFront()) listenAlone(visit);
          };
          room.syncRoomStatus({ roomId, roomChatId, syscRoomTime }, synced, (error) => {
            visit.isUpToDate = false;
            ke.quietly(error);
            // Expected if the user has left meanwhile.
            if (Number(error.code) === ROOM_NOT_OPEN && G.roomDetailMgr.isStayingIn(room)) followRemoval(room, error);
          });
        },
        SYNC_PAUSE_MS,
        false,
      ),
    [visit, room],
  );
  useEffect(() => {
    const timer = ke.setInterval(sync, SYNC_MS);
    return () => {
      ke.clearInterval(timer);
      sync.cancel();
    };
  }, [sync]);
  // On another phone the user has left the party, or entered the next one.
  useData(room, ['seats', 'audiences']);
  const isListed = [room.seats, room.audiences].some((people) => people?.some(isOwnId));
  useEffect(() => {
    if (!isListed) sync();
  }, [sync, isListed]);
  // Messages about those who came while the chat was being entered have not arrived.
  useListener(room, ['IN_CHAT'], () => sync());
  useHear({ WS_RECOONTED: () => sync(), PARTY_HOME_PAGE_ACTIVE_STATE: () => sync() });
  // A party that is put away goes on where the user has opened it last.
  const listen = () => visit.page === 'front' && listenHere(visit);
  useListener(visit, ['page'], listen);
  G.useAppFront(() => {
    sync();
    listen();
  });
}

const BROWSE_TASK_MS = 180_000;
/** Staying for a while completes one of the daily tasks; in a new day it counts again. */
export function useBrowseTask(): void {
  useData(G.dataInfoCtrl, ['dlyUpateTime']);
  const { dlyUpateTime: endOfDay } = G.dataInfoCtrl.data;
  // biome-ignore lint/correctness/useExhaustiveDependencies: starts again each day.
  useEffect(() => {
    let timer: ke.Timer | undefined;
    let isOver = false;
    G.commonCtrl.validBrowseTime((isDone) => {
      if (!isOver && !isDone)
        timer = ke.setTimeout(() => G.commonCtrl.roomBrowseTime(undefined, ke.quietly), BROWSE_TASK_MS);
    });
    return () => {
      isOver = true;
      ke.clearTimeout(timer);
    };
  }, [endOfDay]);
}
