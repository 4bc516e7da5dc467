type ScrollTo = (offset: number, animated?: boolean) => void;

/** What the pages under one collapsible header know of each other's scrolling. */
export class StickyScroll {
  /** How far the header has gone. */
  gone = 0;
  private readonly lists = new Map<number, { at: number; scrollTo: ScrollTo }>();

  constructor(
    /** How far the header can go. */
    public height: number,
    /** What lies over the first rows while it is all there. */
    public room: number,
    private readonly show: (gone: number) => void,
  ) {}

  /** Something has come into the header, or left it. */
  resize(height: number, room: number): void {
    Object.assign(this, { height, room });
  }

  join(page: number, scrollTo: ScrollTo): () => void {
    this.lists.set(page, { at: this.gone, scrollTo });
    if (this.gone) scrollTo(this.gone);
    return () => void this.lists.delete(page);
  }

  /** The list in front scrolls: the header goes with it. */
  scroll(page: number, offset: number): void {
    const list = this.lists.get(page);
    if (!list) return;
    list.at = offset;
    this.gone = Math.max(0, Math.min(offset, this.height));
    this.show(this.gone);
  }

  placeOf(page: number): number {
    return this.lists.get(page)?.at ?? 0;
  }
  /** Somebody moves the header: the list below it scrolls. */
  moveTo(page: number, offset: number, animated = false): void {
    this.lists.get(page)?.scrollTo(Math.max(0, offset), animated);
  }

  /** Before another page comes to the front: its rows begin where the header ends, unless they have gone further. */
  align(page: number): void {
    for (const [other, list] of this.lists) {
      if (other === page || (list.at >= this.height && this.gone === this.height)) continue;
      if (list.at === this.gone) continue;
      list.at = this.gone;
      list.scrollTo(this.gone);
    }
  }
}
