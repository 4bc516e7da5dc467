export type ScrollEvent = 'onScrollBeginDrag' | 'onScrollEndDrag' | 'onMomentumScrollBegin' | 'onMomentumScrollEnd';

export const REST_MS = 150;
/** A busy page scrolls long after the wheel has turned. */
export const ANSWER_MS = 600;

/** Tells a drag and the glide after it out of the plain scroll events of a browser. */
export class ScrollPhases {
  private phase: 'rest' | 'drag' | 'glide' | 'jump' = 'rest';
  /** The user moves the list: the next scroll event is theirs. */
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
    // A finger that rests on the list goes on dragging it.
    if (this.isHeld) return;
    if (this.phase === 'drag') this.glide();
    // The app's own scrolling ends like a glide, but a jump in one step is none.
    const hasGlided = this.phase === 'glide' || (this.phase === 'jump' && this.steps > 1);
    this.phase = 'rest';
    this.isDriven = false;
    if (hasGlided) this.tell('onMomentumScrollEnd');
  }
}
