import type { Surface } from '../Surface';
import type { Touched } from '../screen/Screen';
import { isField, isSwitch, type View } from '../screen/view';
import { Gestures, type Hearers } from './Gestures';
import type { Point } from './recognisers';
import { Scrolling } from './Scrolling';

interface Finger extends Point {
  id: number;
  /** Where it came down, and on what. */
  start: Point;
  touched?: Touched;
}

/** The fingers on the screen. The app, its gestures and the native lists compete for them. */
export class Fingers {
  private readonly all = new Map<number, Finger>();
  /** The app has heard that something else takes the fingers. */
  private isTaken = false;
  readonly gestures: Gestures;
  private readonly scrolling: Scrolling;
  constructor(
    private readonly surface: Surface,
    hearers: Hearers,
  ) {
    this.gestures = new Gestures(surface.screen, hearers, () => this.take());
    this.scrolling = new Scrolling(surface);
  }

  down(id: number, place: Point): void {
    const { screen } = this.surface;
    const first = [...this.all.values()][0];
    if (!first) {
      this.isTaken = false;
      this.gestures.start();
    }
    const touched = screen.touched(place.x, place.y);
    const finger: Finger = { id, ...place, start: place, touched };
    // Android tells all fingers to the view below the first.
    if (first && screen.device.platform === 'android') finger.touched = first.touched;
    this.all.set(id, finger);
    this.tell('topTouchStart', [finger]);
    if (touched) this.gestures.down(finger, touched.box);
  }
  /** Fingers move at the same time. */
  move(places: Readonly<Record<number, Point>>): void {
    const moved = [...this.all.values()].filter(({ id }) => places[id]);
    for (const finger of moved) Object.assign(finger, places[finger.id]);
    this.tell('topTouchMove', moved);
    this.gestures.step(moved, 'move');
    const [finger] = moved;
    if (!finger) return;
    if (this.scrolling.isOn) this.scrolling.move(finger);
    else if (this.all.size === 1 && finger.touched && !this.gestures.isAnyActive) {
      if (!this.scrolling.take(finger.touched.box, finger.start, finger)) return;
      // An iPhone's list only says that it is dragged, and the app lets go by itself.
      if (this.surface.screen.device.platform === 'android') this.take();
      this.gestures.cancel();
    }
  }
  up(id: number): void {
    const finger = this.all.get(id);
    if (!finger) return;
    const wasPress = !this.isTaken && !this.scrolling.isOn;
    this.all.delete(id);
    this.tell('topTouchEnd', [finger]);
    this.gestures.step([finger], 'up');
    this.scrolling.release(finger);
    const { view } = finger.touched ?? {};
    if (wasPress && view && isField(view) && view.props.editable !== false) this.surface.focus(view);
    if (wasPress && view && isSwitch(view)) this.turn(view);
  }
  private turn(view: View): void {
    const { value, on, disabled, enabled } = view.props;
    if (!disabled && enabled !== false)
      this.surface.send(view, 'topChange', { value: !(value ?? on), target: view.tag });
  }
  /** Something else takes the fingers: for the app, the touch is over. */
  private take(): void {
    const all = [...this.all.values()];
    if (!this.isTaken) this.tell('topTouchCancel', all, []);
    this.isTaken = true;
  }

  private tell(event: string, changed: readonly Finger[], left: readonly Finger[] = [...this.all.values()]): void {
    const view = changed.find(({ touched }) => touched)?.touched?.view;
    if (this.isTaken || !view) return;
    const changedTouches = changed.flatMap((finger) => this.touchOf(finger));
    const touches = left.flatMap((finger) => this.touchOf(finger));
    this.surface.send(view, event, { ...changedTouches[0], touches, changedTouches });
  }
  private touchOf({ id, x, y, touched }: Finger): object[] {
    if (!touched) return [];
    const { screen } = this.surface;
    // Android counts from the view that is below the finger now.
    const below = screen.device.platform === 'android' ? screen.touched(x, y)?.box : undefined;
    const place = screen.placeOf(below ?? touched.box);
    const within = { locationX: x - place.x, locationY: y - place.y };
    return [{ identifier: id, target: touched.view.tag, pageX: x, pageY: y, ...within, timestamp: performance.now() }];
  }
}
