import type { Surface } from '../Surface';
import { isText } from '../screen/view';
import type { User } from '../User';
import { join, type Stop } from './stops';
import { talkBack } from './talkBack';
import { voiceOver } from './voiceOver';

/** The phone's screen reader: what its user hears, and presses without seeing it. */
export class Reader {
  /** News that an iPhone was asked to say. */
  readonly said: string[] = [];
  constructor(
    private readonly surface: Surface,
    private readonly user: User,
    private readonly isIOS: boolean,
  ) {}

  private stops(): Stop[] {
    const { screen } = this.surface;
    const views = screen.windows().findLast((window) => window.length) ?? [];
    return (this.isIOS ? voiceOver : talkBack)(screen, views).filter(
      ({ box, part = box }) => part.width * part.height > 0,
    );
  }
  /** All that can be heard, stop by stop: name, role, state. */
  hear = (): string[] => this.stops().map(({ name, role, state }) => join([name, role, state]));

  /** Two fingers draw a Z: whatever is open around the last stop closes. */
  escape(): void {
    for (let box = this.stops().at(-1)?.box; box; box = box.parent)
      if (box.view.props.onAccessibilityEscape) return this.surface.send(box.view, 'topAccessibilityEscape', {});
    throw new Error('Nothing closes');
  }
  /**
   * A double tap on the first stop that begins so, after the reader has scrolled to it. Returns the reason if that isn't
   * possible, and otherwise lifts the finger by the returned function.
   */
  press(heard: string): string | (() => void) {
    const stop = this.stops().find(({ name, role, state }) => join([name, role, state]).startsWith(heard));
    if (!stop) return 'is not heard';
    const { box, view, part } = stop;
    if (this.isIOS && view.props.onAccessibilityTap) {
      this.surface.send(view, 'topAccessibilityTap', {});
      return () => {};
    }
    const { screen } = this.surface;
    if (!screen.partInSight(box, part)) {
      const way = screen.scrollTo(box);
      if (way) this.surface.lists.move(way.list, way);
      return 'is out of sight';
    }
    if (!this.isIOS && view.props.focusable) {
      this.surface.send(view, 'topClick', {});
      return () => {};
    }
    const { x, y, width, height } = screen.placeOf(box, part);
    // Links in the middle of a text are stops of their own.
    const isWords = this.isIOS && isText(box.view) && !part;
    return isWords ? this.user.touch(x + 1, y + 1) : this.user.touch(x + width / 2, y + height / 2);
  }
}
