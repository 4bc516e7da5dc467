import type { RecordOf } from '../../data/records';
import { SONG_LISTS, type SongPage } from '../../data/requests/music';
import { G, type ke } from '../../framework';
import type { Id } from '../ids';
import { mgrOf } from '../mgrClass';
import { emptyOnReply, recordCtrl } from '../recordClass';
import { MusicInfoCtrl, type Song } from './music';

type SongsTot = RecordOf<'IMusicRecList'>;

/** A list of songs that is loaded page by page; the server sets the order and the cursor for the next page. */
function songList(row: typeof SONG_LISTS.played) {
  return class SongList extends mgrOf(MusicInfoCtrl, 'musicId') {
    private order?: readonly Id[];
    private scrollToken?: string;

    getList(page: SongPage, done?: () => void, onError?: ke.OnError): void {
      const query = { ...page, roomId: page.roomId ?? G.roomDetailMgr.getCurRoomCtrl()?.id };
      // Until the reply, the owner may add and play the songs that are still visible.
      const take = page.currentPage === 1 ? emptyOnReply(query, () => this.rmMbMap(), done) : done;
      this.ask(row, query, take, onError);
    }
    override updateTot(tot?: SongsTot | null): void {
      if (!tot) return;
      this.order = tot.musicIds;
      this.scrollToken = tot.scrollToken;
      super.updateTot(tot);
    }
    getMusicIds(): readonly Id[] {
      return this.order ?? [];
    }
    getScrollToken(): string {
      return this.scrollToken ?? '';
    }
    getSortMbs({ musicIds }: { musicIds: readonly Id[] }): MusicInfoCtrl[] {
      return musicIds.flatMap((id) => this.getMb(id) ?? []);
    }
    getAll(): Song[] {
      return this.getMbs().map((song) => this.getMusicInfo(song.data));
    }
    /** The record, marked if the song is in the room's list. */
    getMusicInfo(song: Song): Song {
      const isCollected = G.musicCtrl.isCollected(song);
      if (isCollected !== undefined) song.isAdded = isCollected ? 1 : 0;
      return song;
    }
    /** The song was removed from the room's list and can be added again; with `isAdded` 1 it is in the list now. */
    setMusicColleStatus(musicId: Id = '', isAdded = 0): void {
      this.getMb(musicId)?.setData({ isAdded });
    }
  };
}

export class MusicPlayHistMgr extends songList(SONG_LISTS.played) {
  static __className = 'G.MusicPlayHistMgr';
  setMusicPlayToken({ musicId = '', playToken }: { musicId?: Id; playToken?: string }): void {
    this.getMb(musicId)?.setData({ playToken });
  }
}
export class MusicRecMgr extends songList(SONG_LISTS.recommended) {
  static __className = 'G.MusicRecMgr';
}
export class MusicSearchMgr extends songList(SONG_LISTS.search) {
  static __className = 'G.MusicSearchMgr';
}

/** Alternative search terms. */
export class MusicAsWordCtrl extends recordCtrl('IMusicAsWordInfo') {
  static __className = 'G.MusicAsWordCtrl';
}
export class MusicAsWordMgr extends mgrOf(MusicAsWordCtrl, 'id') {
  static __className = 'G.MusicAsWordMgr';
  getList(query: { keyword?: string; roomId?: Id }, done?: () => void): void {
    const args = { ...query, roomId: query.roomId ?? G.roomDetailMgr.getCurRoomCtrl()?.id };
    const take = emptyOnReply(args, () => this.rmMbMap(), done);
    this.ask(SONG_LISTS.searchWords, args, take);
  }
}
