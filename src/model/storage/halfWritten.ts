import { G, ke } from '../../framework';

/** A text while it is being written. `kept` is what the phone stores of it: nothing once it is empty. */
interface Text {
  kept: string;
  on(event: 'text', handler: (text: string) => unknown): void;
}

/** Those of this login, by their names in the phone's storage, and the names of those that have changed since it has them. */
const texts = new Map<string, Text>();
const changed = new Set<string>();
const ownMark = (): string => `half-written:${G.accCtrl.data.uid}:`;

function backUp(): void {
  for (const key of changed) {
    const kept = texts.get(key)?.kept;
    void (kept ? G.LocalStorage.setItem(key, kept) : G.LocalStorage.removeItem(key));
  }
  changed.clear();
}
ke.hear({
  APP_STATE_CHANGED: backUp,
  PAGE_CHANGED: backUp,
  initGMgr() {
    backUp();
    texts.clear();
  },
});

/**
 * What the user has written in some place but not sent. It outlives the app, which phones close in the background, and is
 * forgotten as soon as its field is empty: whoever sends or discards a text only has to empty it.
 */
export const halfWritten = {
  in<Kind extends Text>(place: string, start: () => Kind): Kind {
    const key = ownMark() + place;
    const known = texts.get(key);
    if (known) return known as Kind;
    const text = start();
    texts.set(key, text);
    text.on('text', (now) => {
      // Its login has ended, or it was forgotten; its page may still be closing.
      if (texts.get(key) !== text) return;
      changed.add(key);
      if (!now) backUp();
    });
    void G.LocalStorage.getItem(key).then((stored) => {
      // What was written since is newer.
      if (!stored || text.kept) return;
      text.kept = stored;
      // Another tab may have sent it meanwhile: what only was read isn't stored again.
      changed.delete(key);
    });
    return text;
  },
  forget(place: string): Promise<unknown> {
    texts.delete(ownMark() + place);
    return G.LocalStorage.removeItem(ownMark() + place);
  },
  async forgetAll(): Promise<void> {
    const mark = ownMark();
    texts.clear();
    const keys = await G.LocalStorage.getAllKeys();
    await G.LocalStorage.multiRemove(keys.filter((key) => key.startsWith(mark)));
  },
};
