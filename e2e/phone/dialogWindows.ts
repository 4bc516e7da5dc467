import type { ViewKind } from './Surface';
import type { View } from './screen/view';

/** iPhones close the window of a dialog once it is no longer visible. React Native removes its content only then. */
export function createDialogWindows(isIOS: boolean, send: (view: View, event: string, data: object) => void): ViewKind {
  const closed = new WeakSet<object>();
  return {
    follow(boxes) {
      for (const { view } of isIOS ? boxes : []) {
        const isClosed = view.props.visible === false;
        if (isClosed && !closed.has(view.handle)) setImmediate(send, view, 'topDismiss', {});
        if (isClosed) closed.add(view.handle);
        else closed.delete(view.handle);
      }
    },
  };
}
