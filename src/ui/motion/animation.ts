import type { Style, StyleInput } from '../../framework/rx';

export interface AnimationProps {
  /** Path of the animation, like "dy/animation/loading/loading.pag". */
  source: string;
  action?: 'start' | 'resume' | 'play' | 'pause';
  /** How often it plays; -1 goes on without end. */
  repeatCount?: number;
  scaleMode?: number;
  style?: StyleInput;
  width?: number;
  height?: number;
  onEnd?: (value?: unknown) => void;
  /** The file can't be read. */
  onParseError?: (value?: unknown) => void;
  /** Share of its size at which a large animation is computed; phones only. */
  cacheScale?: number;
  /** Off for animations that the phone's faster player can't show. */
  usePagImageView?: boolean;
  /** The number of single pictures that stand in where a phone has no player at all. */
  imageSequences?: number;
  /** Whether those pictures move. */
  needAnimation?: boolean;
}

/** Lays a view out at a share of its size and blows it up again, from the same corner. */
export function computedAt(share: number | undefined, style: Partial<Style>): Partial<Style> {
  const { width, height, transform = [] } = style;
  if (!share || share <= 0 || share >= 1 || typeof width !== 'number' || typeof height !== 'number') return style;
  const [w, h] = [width * share, height * share];
  const own = Array.isArray(transform) ? transform : [transform];
  return {
    ...style,
    width: w,
    height: h,
    transform: [
      { translateX: -w / 2 },
      { translateY: -h / 2 },
      { scale: 1 / share },
      { translateX: w / 2 },
      { translateY: h / 2 },
      ...own,
    ] as Style['transform'],
  };
}
