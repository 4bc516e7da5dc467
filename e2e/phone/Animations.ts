/*
 * Stands in for native animation views: whenever boxes are followed, it starts those with a new
 * source, and later sends their end or failure to the app as an event.
 */
import type { Surface, ViewKind } from './Surface';
import type { Pictures } from './screen/Pictures';

interface Surroundings {
  pictures: Pictures;
  surface(): Surface;
  after(run: () => void, ms: number): unknown;
}

/** The players of animations, which report when they have played as often as they should. */
export class Animations implements ViewKind {
  private readonly started = new WeakMap<object, unknown>();
  constructor(private readonly around: Surroundings) {}

  follow(boxes: Parameters<ViewKind['follow']>[0]): void {
    const { pictures, surface, after } = this.around;
    for (const { view } of boxes) {
      const { source, repeatCount } = view.props;
      // A missing, zero or negative count never reports an end.
      if (!source || !(Number(repeatCount) > 0) || this.started.get(view.handle) === source) continue;
      this.started.set(view.handle, source);
      const tell = (action: string): void => {
        const box = surface().boxOf(view);
        // The view may have gone or changed its source meanwhile.
        if (box?.view.props.source === source) surface().send(box.view, 'topChange', { action });
      };
      // A film of 1.5 seconds played twice ends after 3000 ms.
      pictures.load(String(source)).then(
        ({ film }) => after(() => tell('onEnd'), (film?.duration ?? 0) * 1000 * Number(repeatCount)),
        () => tell('onParseError'),
      );
    }
  }
}
