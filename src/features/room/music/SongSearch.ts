/*
 * Keeps the state of a song search: the typed text, the suggestions for it and the term that was
 * searched for. Typing starts a timer, and when it runs out the suggestions are requested; find
 * settles on a term instead. Typing, finding and clearing all cancel the same timer, so a pending
 * request for suggestions can't start after a newer action.
 */
import { G, ke } from '../../../framework';
import type { MusicAsWordCtrl } from '../../../model/rooms/songLists';

interface SearchState {
  isOpen: boolean;
  text: string;
  /** The search term whose songs are shown. */
  keyword: string;
  /** Suggestions for the entered text; undefined until the server has answered. */
  words: readonly MusicAsWordCtrl[] | undefined;
}
const NOTHING: SearchState = { isOpen: false, text: '', keyword: '', words: undefined };
const PAUSE_MS = 1000;

/** Searches for songs, and shows suggestions when the user stops typing. */
export class SongSearch extends ke.Emitter<SearchState> {
  static override __className = 'G.SongSearch';
  private pause?: ke.Timer;

  override ctor_b(): void {
    super.ctor_b();
    this.setData(NOTHING);
  }
  override dtor_b(): void {
    // Otherwise the timer could still fire and set data on a destroyed object.
    ke.clearTimeout(this.pause);
    super.dtor_b();
  }

  open(): void {
    this.setData({ isOpen: true });
  }
  type(text: string): void {
    ke.clearTimeout(this.pause);
    this.setData(text ? { text } : { text, words: undefined });
    if (text) this.pause = ke.setTimeout(() => this.suggest(text), PAUSE_MS);
  }
  private suggest(text: string): void {
    // Leaves the results of the search before, and drops suggestions that belonged to other text.
    this.setData({ keyword: '', words: undefined });
    G.musicAsWordMgr.getList({ keyword: text }, () => {
      // The text may have changed while the request was under way: an answer for "lo" is dropped
      // once the field says "love".
      if (this.data.text === text) this.setData({ words: G.musicAsWordMgr.getMbs() });
    });
  }
  /**
   * Without an argument the typed text is used; a pressed suggestion can be passed instead. An
   * empty term changes nothing.
   */
  find(keyword = this.data.text ?? ''): void {
    if (!keyword) return;
    ke.clearTimeout(this.pause);
    this.setData({ text: keyword, keyword });
  }
  clear(): void {
    ke.clearTimeout(this.pause);
    this.setData({ text: '', keyword: '', words: undefined });
  }
  close(): void {
    this.clear();
    this.setData({ isOpen: false });
  }
}
