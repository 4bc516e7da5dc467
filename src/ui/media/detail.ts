import { PixelRatio } from 'react-native';
import type { Style } from '../../framework/rx';

interface Size {
  width: number;
  height: number;
}
/** A phone has room for this many pixels of each of three pages. */
const MOST_PIXELS = 8_000_000;

/**
 * Phones decode a picture for the size of its view, so zooming in would only enlarge the pixels. This is how many times larger
 * the view can be: as large as the picture is, within reason.
 */
export function detailOf(picture: Size | null, shown: Size): number {
  if (!picture) return 1;
  const width = PixelRatio.getPixelSizeForLayoutSize(shown.width);
  const height = PixelRatio.getPixelSizeForLayoutSize(shown.height);
  return Math.max(1, Math.min(picture.width / width, Math.sqrt(MOST_PIXELS / (width * height))));
}

/** Such a view, scaled down to fill its parent. A size in per cent would lack the parent's border on phones. */
export function detailed(times: number): Style {
  const out = `${(1 - times) * 50}%` as const;
  return { position: 'absolute', left: out, right: out, top: out, bottom: out, transform: [{ scale: 1 / times }] };
}
