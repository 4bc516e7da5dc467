import { useRef, useState } from 'react';
import { ROOM_LIST, ROOMS_PER_PAGE } from '../../../data/config/rooms';
import { G, ke } from '../../../framework';
import { useEvents } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { leaveToPage } from '../../../ui';
import { ownLanguage } from './LangFilter';

export interface ListName {
  /** The lists of followed rooms differ only in their state. */
  type: (typeof ROOM_LIST)[keyof typeof ROOM_LIST];
  status?: string;
  /** When each list was last loaded; a recent one isn't reloaded. */
  loadedAt?: Record<string, number>;
}
interface Rooms {
  rooms: RoomDetailCtrl[];
  /** The user has pulled to refresh. */
  isRefreshing: boolean;
  hasLoaded: boolean;
  failure?: number | string;
  /** The selected language. */
  lang: string;
  /** Loads the first page or the next one. `isAsked` means that the user has requested it. */
  load: (isFirst: boolean, isAsked?: boolean) => void;
  /** Keeps showing the cached list. */
  keep: () => void;
  choose: (lang: string) => void;
}

/** One list of rooms, loaded page by page. */
export function useRooms({ type, status = '', loadedAt = {} }: ListName): Rooms {
  const { roomDetailMgr } = G;
  const key = type + status;
  const isAll = type === ROOM_LIST.parties;
  const [isRefreshing, setRefreshing] = useState(false);
  const [hasLoaded, setLoaded] = useState(false);
  const [failure, setFailure] = useState<number | string>();
  const loading = useRef(false);
  /** The user has asked for a reload while another page was loading: it follows. */
  const isAwaited = useRef(false);
  const lang = useRef(ownLanguage());
  useEvents(roomDetailMgr, ['ON_ADD_OR_DEL_MB']);

  const load = (isFirst: boolean, isAsked = false): void => {
    if (isAsked) setRefreshing(true);
    if (loading.current) {
      isAwaited.current ||= isAsked;
      return;
    }
    loading.current = true;
    const searchLang = lang.current;
    const end = (code?: number | string): void => {
      loading.current = false;
      setRefreshing(false);
      setLoaded(true);
      setFailure(code);
      const isNext = isAwaited.current;
      isAwaited.current = false;
      // Another language may have been selected meanwhile.
      if (isNext || lang.current !== searchLang) load(true, isNext);
    };
    const begin = (): void => {
      loadedAt[key] = ke.DATE.now();
      end();
    };
    const fail = (error: ke.NetError): void => {
      // The old rooms stay visible, so only a failed request by the user is reported.
      if (roomDetailMgr.getSortList(key).length && isFirst && !isAsked) ke.quietly(error);
      end(roomDetailMgr.getSortList(key).length ? error.code : leaveToPage(error));
    };
    const page = { type, status, classificationId: '', pageSize: ROOMS_PER_PAGE, ...(isAll && { searchLang }) };
    // The first pages of all lists are loaded together, in the user's own language.
    if (isAll && !loadedAt[key] && searchLang === ownLanguage()) return roomDetailMgr.receiveInitListNew(begin, fail);
    if (isFirst) return roomDetailMgr.refreshListNew(page, begin, fail);
    const known = roomDetailMgr.getSortList(key).length;
    const reportEnd = (): void => {
      end();
      const hasGrown = roomDetailMgr.getSortList(key).length > known;
      if (!hasGrown && roomDetailMgr.fillsPage(key)) ke.MSG.show(G.LANG.list_all_loaded);
    };
    roomDetailMgr.receiveAppendList(page, reportEnd, fail);
  };
  return {
    rooms: roomDetailMgr.getSortList(key),
    isRefreshing,
    hasLoaded,
    failure,
    lang: lang.current,
    load,
    keep: () => setLoaded(true),
    choose(next) {
      lang.current = next;
      load(true);
    },
  };
}
