/** A finger that trembles doesn't turn round. */
const SLACK = 16;
const TOP = 40;

/** For one list: answers, whenever it has been scrolled, whether the reader goes on down it. */
export function createReadingTrack(): (offset: number) => boolean {
  /** The farthest point on the way that the reader goes now. */
  let farthest = 0;
  let isDown = false;
  return (offset) => {
    const isTurned = Math.abs(offset - farthest) > SLACK && offset > farthest !== isDown;
    if (isTurned) isDown = !isDown;
    if (offset < TOP) isDown = false;
    if (isTurned || offset > farthest === isDown) farthest = offset;
    return isDown;
  };
}
