import type { ViewKind } from './Surface';
import { isModal, type View } from './screen/view';

interface Surroundings {
  isIOS: boolean;
  send(view: View, event: string, data: object): void;
  closeKeyboard(): void;
  onFault(error: Error): void;
}
type Boxes = Parameters<ViewKind['follow']>[0];

/** The window in whose content this one stands; otherwise the app's. */
function groundOf({ parent }: Boxes[number]): object | undefined {
  for (let box = parent; box; box = box.parent) if (isModal(box.view)) return box.view.handle;
  return undefined;
}

/** The windows of dialogs, which stand above that of the app. */
export class DialogWindows implements ViewKind {
  private open: View[] = [];
  private readonly closed = new WeakSet<object>();
  constructor(private readonly around: Surroundings) {}

  follow(boxes: Boxes): void {
    const { isIOS, send, closeKeyboard } = this.around;
    const known = new Set(this.open.map(({ handle }) => handle));
    this.open = boxes.map(({ view }) => view);
    // On Android a new window takes the keyboard from the one below.
    if (!isIOS && this.open.some(({ handle }) => !known.has(handle))) closeKeyboard();
    if (isIOS) this.present(boxes, known);
    // iPhones close the window once it is no longer visible. React Native removes its content only then.
    for (const view of isIOS ? this.open : []) {
      const isClosed = view.props.visible === false;
      if (isClosed && !this.closed.has(view.handle)) setImmediate(send, view, 'topDismiss', {});
      if (isClosed) this.closed.add(view.handle);
      else this.closed.delete(view.handle);
    }
  }
  /** iPhones show only one window over another, or over the app; React Native never tries again. */
  private present(boxes: Boxes, known: ReadonlySet<object>): void {
    for (const box of boxes) {
      if (known.has(box.view.handle)) continue;
      const isRefused = boxes.some((other) => other !== box && groundOf(other) === groundOf(box));
      if (isRefused) this.around.onFault(new Error('An iPhone never shows the window that opened beside another one'));
      else setImmediate(this.around.send, box.view, 'topShow', {});
    }
  }
  /** Whether a window has taken Android's back key. */
  goBack(): boolean {
    const front = this.open.at(-1);
    if (front) this.around.send(front, 'topRequestClose', {});
    return !!front;
  }
}
