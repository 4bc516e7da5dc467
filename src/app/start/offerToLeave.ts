import { G, ke } from '../../framework';
import { onBackPress } from '../../framework/rx';

const SECOND_PRESS_MS = 2000;

/** The back key leaves the app when pressed twice; the first unhandled press shows a hint. */
export function offerToLeave(now = Date.now): void {
  if (ke.SYS.isIOS) return;
  let lastPress = Number.NEGATIVE_INFINITY;
  onBackPress(() => {
    if (now() - lastPress <= SECOND_PRESS_MS) return false;
    lastPress = now();
    ke.MSG.show(G.LANG.press_again_to_exit_app);
    return true;
  });
}
