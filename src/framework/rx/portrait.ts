import { columnIn } from './column';

export interface Size {
  width: number;
  height: number;
}

const FALLBACK: Size = { width: 395, height: 782 };
const DESIGN_WIDTH = 750;

/** The window's size in portrait orientation; some hosts report no size while the app starts. */
export function portrait(window: Partial<Size>): Size {
  const { width, height } = columnIn({
    width: window.width || FALLBACK.width,
    height: window.height || FALLBACK.height,
  });
  return width > height ? { width: height, height: width } : { width, height };
}

/** The factors that convert design units to points: the design is 750 units wide. */
export const designScale = ({ width }: Size): readonly [number, number] => [width, DESIGN_WIDTH];
