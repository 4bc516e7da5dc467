export type ScrollEvent = 'onScrollBeginDrag' | 'onScrollEndDrag' | 'onMomentumScrollBegin' | 'onMomentumScrollEnd';

export const REST_MS = 150;
/** On a busy page, scrolling may start long after the wheel was turned. */
export const ANSWER_MS = 600;

/** Derives a phone's drag and momentum events from a browser's plain scroll events. */
export class ScrollPhases {
  private phase: 'rest' | 'drag' | 'glide' | 'jump' = 'rest';
  /** The user has moved a finger or the wheel, so the next scroll event was caused by them. */
  private isDriven = false;
  private isHeld = false;
  private steps = 0;
  private resting?: ReturnType<typeof setTimeout>;

  constructor(private readonly tell: (event: ScrollEvent) => void) {}

  drive(): void {
    this.isDriven = true;
    if (this.phase === 'rest') this.awaitRest(ANSWER_MS);
  }
  hold(): void {
    this.isHeld = true;
  }
  release(): void {
    this.isHeld = false;
    if (this.phase === 'drag') this.glide();
    this.awaitRest();
  }
  scroll(): void {
    if (this.phase === 'rest') {
      this.phase = this.isDriven ? 'drag' : 'jump';
      this.steps = 0;
      if (this.isDriven) this.tell('onScrollBeginDrag');
    }
    this.steps++;
    this.awaitRest();
  }
  stop(): void {
    clearTimeout(this.resting);
  }

  private awaitRest(patience = REST_MS): void {
    clearTimeout(this.resting);
    this.resting = setTimeout(() => this.rest(), patience);
  }
  private glide(): void {
    this.phase = 'glide';
    this.tell('onScrollEndDrag');
    this.tell('onMomentumScrollBegin');
  }
  private rest(): void {
    // A finger that rests on the list is still dragging it.
    if (this.isHeld) return;
    if (this.phase === 'drag') this.glide();
    // Animated scrolling by the app ends with a momentum event as well, but a jump in a single step doesn't.
    const hasGlided = this.phase === 'glide' || (this.phase === 'jump' && this.steps > 1);
    this.phase = 'rest';
    this.isDriven = false;
    if (hasGlided) this.tell('onMomentumScrollEnd');
  }
}
