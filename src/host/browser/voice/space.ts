import type { Vector, VoiceSpace } from '../../contract';

const along = (axis: Vector, way: Vector): number =>
  way.reduce((sum, part, index) => sum + part * (axis[index] ?? 0), 0);

/** A position relative to the listener: to the right, above, and behind. */
export function relativeTo({ position, forward, right, up }: VoiceSpace, place: Vector): [number, number, number] {
  const way = place.map((part, index) => part - (position[index] ?? 0));
  return [along(right, way), along(up, way), -along(forward, way)];
}
