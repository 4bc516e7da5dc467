/** Smaller movements don't count as a change of direction. */
const SLACK = 16;
const TOP = 40;

/**
 * Creates a function for one list that takes its scroll position and returns whether the user is scrolling down. A list
 * that was moved by the app starts again from there.
 */
export function createScrollTracker(): (offset: number, isMovedByApp?: boolean) => boolean {
  /** The furthest position in the current direction. */
  let farthest = 0;
  let isDown = false;
  return (offset, isMovedByApp) => {
    if (isMovedByApp) {
      farthest = offset;
      isDown = false;
    }
    const isTurned = Math.abs(offset - farthest) > SLACK && offset > farthest !== isDown;
    if (isTurned) isDown = !isDown;
    if (offset < TOP) isDown = false;
    if (isTurned || offset > farthest === isDown) farthest = offset;
    return isDown;
  };
}
