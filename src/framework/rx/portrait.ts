import { columnIn } from './column';

export interface Size {
  width: number;
  height: number;
}

const FALLBACK: Size = { width: 395, height: 782 };
const DESIGN_WIDTH = 750;

/** The window as it lies when the phone is upright; some hosts report nothing while the app starts. */
export function portrait(window: Partial<Size>): Size {
  const { width, height } = columnIn({
    width: window.width || FALLBACK.width,
    height: window.height || FALLBACK.height,
  });
  return width > height ? { width: height, height: width } : { width, height };
}

/** Lengths are drawn on a screen 750 units wide; the pair turns them into points. */
export const designScale = ({ width }: Size): readonly [number, number] => [width, DESIGN_WIDTH];
