type ScrollTo = (offset: number, animated?: boolean) => void;
interface List {
  at: number;
  /** Where it was aligned. Its own reports of that come late, and more than once. */
  aligned?: number;
  scrollTo: ScrollTo;
  reload?: () => void;
}
/** How far the header has to be pulled down to reload the list below it. */
const PULL = 80;
/** Lists rest on whole pixels. */
const ROUNDING = 1;

/** Synchronises the scroll positions of the pages below one collapsible header. */
export class StickyScroll {
  /** How much of the header is collapsed. */
  gone = 0;
  /** The visible page. Only its list moves the header: phones also report, later, where the others were aligned. */
  front = 0;
  private readonly lists = new Map<number, List>();

  constructor(
    /** How far the header can collapse. */
    public height: number,
    /** The height of the full header, which the lists leave free above their first rows. */
    public room: number,
    private readonly show: (gone: number) => void,
  ) {}

  /** The header's content has changed its height. */
  resize(height: number, room: number): void {
    Object.assign(this, { height, room });
  }

  join(page: number, scrollTo: ScrollTo, reload?: () => void): () => void {
    this.lists.set(page, { at: this.gone, aligned: this.gone, scrollTo, reload });
    if (this.gone) scrollTo(this.gone);
    return () => void this.lists.delete(page);
  }

  /** Collapses the header together with the visible list. Returns whether only the list was aligned with the header. */
  scroll(page: number, offset: number): boolean {
    const list = this.lists.get(page);
    if (!list) return false;
    const isAligned = list.aligned !== undefined && Math.abs(list.aligned - offset) < ROUNDING;
    if (!isAligned) list.aligned = undefined;
    list.at = offset;
    if (page !== this.front) return true;
    this.gone = Math.max(0, Math.min(offset, this.height));
    this.show(this.gone);
    return isAligned;
  }

  placeOf(page: number): number {
    return this.lists.get(page)?.at ?? 0;
  }
  /** The user drags the header, so the list below it scrolls. */
  moveTo(page: number, offset: number, animated = false): void {
    this.lists.get(page)?.scrollTo(Math.max(0, offset), animated);
  }

  /** The user has let go of the header; `start` is where its list was. */
  endPull(page: number, start: number, by: number): void {
    if (start <= 0 && by > PULL) this.lists.get(page)?.reload?.();
  }

  /** Before another page becomes visible, moves its list to the end of the header, unless it was scrolled further. */
  align(page: number): void {
    if (page !== this.front) return;
    for (const [other, list] of this.lists) {
      if (other === page || (list.at >= this.height && this.gone === this.height)) continue;
      if (list.at === this.gone) continue;
      list.at = this.gone;
      list.aligned = this.gone;
      list.scrollTo(this.gone);
    }
  }
}
