import type { ViewKind } from './Surface';
import type { View } from './screen/view';

interface Surroundings {
  isIOS: boolean;
  send(view: View, event: string, data: object): void;
  closeKeyboard(): void;
}

/** The windows of dialogs, which stand above that of the app. */
export class DialogWindows implements ViewKind {
  private open: View[] = [];
  private readonly closed = new WeakSet<object>();
  constructor(private readonly around: Surroundings) {}

  follow(boxes: Parameters<ViewKind['follow']>[0]): void {
    const { isIOS, send, closeKeyboard } = this.around;
    const known = new Set(this.open.map(({ handle }) => handle));
    this.open = boxes.map(({ view }) => view);
    // On Android a new window takes the keyboard from the one below.
    if (!isIOS && this.open.some(({ handle }) => !known.has(handle))) closeKeyboard();
    // iPhones close the window once it is no longer visible. React Native removes its content only then.
    for (const view of isIOS ? this.open : []) {
      const isClosed = view.props.visible === false;
      if (isClosed && !this.closed.has(view.handle)) setImmediate(send, view, 'topDismiss', {});
      if (isClosed) this.closed.add(view.handle);
      else this.closed.delete(view.handle);
    }
  }
  /** Whether a window has taken Android's back key. */
  goBack(): boolean {
    const front = this.open.at(-1);
    if (front) this.around.send(front, 'topRequestClose', {});
    return !!front;
  }
}
