import type { RefObject } from 'react';
import type { NativeScrollEvent } from 'react-native';
import { createEmitter } from '../../../ui';
import type { Scroller } from './Lines';

/** Within this part of its height the list counts as scrolled to its oldest line. */
const NEAR_END = 0.1;
/** Browsers round the offset by up to a point. */
const ROUNDING = 1;

/** The scroll position of a party's chat. The list is upside down: its newest line is at 0. */
export class ChatScroll {
  /** Lines that arrived while the user was reading older ones. */
  readonly missed = createEmitter({ newMsgCount: 0 });
  readonly hidden = createEmitter({ isMoreAbove: false, isMoreBelow: false });
  private offset = 0;
  private listHeight = 0;
  private linesHeight = 0;
  private isAtOldest = false;
  /** On the way to the newest line, what arrives isn't missed; a line that unfolds keeps its first words in place. */
  private doing?: 'returning' | 'unfolding';

  constructor(private readonly list: RefObject<Scroller | null>) {}

  get isAway(): boolean {
    return this.offset > 0 && this.doing !== 'returning';
  }

  toNewest = (): void => {
    if (this.offset > 0) this.doing = 'returning';
    this.missed.setData({ newMsgCount: 0 });
    this.list.current?.scrollToOffset({ offset: 0, animated: true });
  };

  miss(): void {
    this.missed.setData({ newMsgCount: (this.missed.data.newMsgCount ?? 0) + 1 });
  }

  touch = (): void => {
    this.doing = undefined;
  };

  unfold = (): void => {
    this.doing = 'unfolding';
  };

  resize(listHeight: number): void {
    this.listHeight = listHeight;
    this.lookForMore();
  }

  resizeLines(height: number): void {
    const growth = height - this.linesHeight;
    this.linesHeight = height;
    this.lookForMore();
    // Phones hold the list in place when a line arrives, which ends its way to that line.
    if (this.doing === 'returning') this.toNewest();
    if (this.doing !== 'unfolding') return;
    this.doing = undefined;
    // Lines grow upwards.
    this.list.current?.scrollToOffset({ offset: this.offset + growth, animated: false });
  }

  move({ contentOffset: { y }, contentSize, layoutMeasurement: { height } }: NativeScrollEvent): void {
    this.offset = y;
    this.lookForMore();
    const isAtNewest = y <= 0;
    if (isAtNewest && this.doing === 'returning') this.doing = undefined;
    const wasAtOldest = this.isAtOldest;
    this.isAtOldest = contentSize.height - y - height <= height * NEAR_END;
    // `onEndReached` would also be called for each new line, and hide the button that it has just brought.
    if (isAtNewest || (this.isAtOldest && !wasAtOldest)) this.missed.setData({ newMsgCount: 0 });
  }

  private lookForMore(): void {
    this.hidden.setData({
      isMoreAbove: this.linesHeight - this.offset > this.listHeight + ROUNDING,
      isMoreBelow: this.offset > ROUNDING,
    });
  }
}
