import { G, type ke } from '../../../framework';
import { Message } from '../../../ui/inputPanel/Message';

const ownMark = (): string => `half-written:${G.accCtrl.data.uid}:`;

/** What the user has written in a conversation but not sent. It outlives the app, which phones close in the background. */
export class HalfWritten {
  readonly message = Message.from();
  /** The text that the phone has stored; undefined until it has been read. */
  private stored?: string;

  constructor(private readonly key: string) {
    void G.LocalStorage.getItem(key).then((text) => {
      this.stored = text ?? '';
      // What was written since is newer.
      if (text && !this.message.text) this.message.begin(text);
    });
  }
  readonly backUp = (): void => {
    const { text } = this.message;
    if (this.stored === undefined || text === this.stored) return;
    this.stored = text;
    void (text ? G.LocalStorage.setItem(this.key, text) : G.LocalStorage.removeItem(this.key));
  };
}

type Room = ke.IM.RoomCtrl;
const known = new WeakMap<Room, HalfWritten>();

export const halfWritten = {
  in(room: Room): HalfWritten {
    const found = known.get(room) ?? new HalfWritten(ownMark() + room.roomId);
    known.set(room, found);
    return found;
  },
  forgetIn(room: Room): Promise<unknown> {
    // Its page may still be closing, and would store the text again.
    known.get(room)?.message.begin('');
    known.delete(room);
    return G.LocalStorage.removeItem(ownMark() + room.roomId);
  },
  async forgetAll(): Promise<void> {
    const mark = ownMark();
    const keys = await G.LocalStorage.getAllKeys();
    await G.LocalStorage.multiRemove(keys.filter((key) => key.startsWith(mark)));
  },
};
