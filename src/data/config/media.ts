/*
 * Describes how uploaded media are stored and shown, in three tables linked by number. An upload
 * kind lists scenes, a scene lists variants by position, and a variant holds the settings for one
 * stored form. Upload kind 3, for example, leads to scene 11, which leads to variant 34, a video.
 * The links are plain numbers that the type checker doesn't compare with the rows, so a row must
 * not be removed or renumbered while another table names it.
 */
import type { ConfigTable } from './table';

interface Variant {
  /** The name of the variant in a picture's address. */
  planname: string;
  /** 1 picture, 2 animated picture, 3 video, 4 voice. */
  media_Type: number;
  /**
   * Which of the optional fields a row has depends on its `media_Type`: the `gif_` fields belong
   * to type 2, `resolution` to type 3 and `quality_judge` to type 4, while `audio_Bit_Rate` serves
   * both video and voice. Pictures set a percentage, a volume or neither, as variants 3, 10 and 11
   * show.
   */
  compressed_Mode?: number;
  size?: number;
  quality_Percent?: number;
  quality_Volume?: number;
  gif_Frame?: number;
  gif_Delay?: number;
  resolution?: number;
  sampling_Rate?: number;
  video_Bit_Rate?: number;
  audio_Bit_Rate?: number;
  quality_judge?: number;
  audio_compression?: number;
}
interface Limits {
  /** MB. */
  $piclimit: number;
  /** GB. */
  $videolimit: number;
  $videolimit_Duration: number;
}
/**
 * Spread into variants 34 and 35, which therefore differ only in their names; a change here
 * reaches both.
 */
const VIDEO = { media_Type: 3, resolution: 960, sampling_Rate: 44_100, video_Bit_Rate: 2, audio_Bit_Rate: 128 };
const VOICE = { media_Type: 4, audio_Bit_Rate: 128, quality_judge: 10, audio_compression: 50 };

/** The variants in which pictures, videos and voice clips are stored. */
export const MEDIA_VARIANTS: ConfigTable<Variant, Limits> = {
  rows: {
    1: { planname: 'img001', media_Type: 1 },
    2: { planname: 'img002', media_Type: 1, compressed_Mode: 1, quality_Percent: 80 },
    3: { planname: 'img003', media_Type: 1, size: 600, quality_Percent: 50 },
    4: { planname: 'img004', media_Type: 1, size: 600, quality_Percent: 20 },
    5: { planname: 'img005', media_Type: 1, size: 300, quality_Percent: 50 },
    6: { planname: 'img006', media_Type: 1, size: 300, quality_Percent: 20 },
    7: { planname: 'img007', media_Type: 1, quality_Percent: 30 },
    8: { planname: 'img008', media_Type: 1, quality_Percent: 30 },
    9: { planname: 'img009', media_Type: 1, quality_Percent: 40 },
    10: { planname: 'img010', media_Type: 1, size: 100, quality_Volume: 300 },
    11: { planname: 'img011', media_Type: 1, size: 100 },
    12: { planname: 'img012', media_Type: 1, size: 750, quality_Volume: 1024 },
    13: { planname: 'img013', media_Type: 1, size: 750 },
    14: { planname: 'img014', media_Type: 1, size: 300, quality_Percent: 50 },
    15: { planname: 'img015', media_Type: 1, size: 300, quality_Percent: 20 },
    16: { planname: 'img016', media_Type: 1, quality_Percent: 30 },
    17: { planname: 'img017', media_Type: 1, quality_Percent: 40 },
    18: { planname: 'img018', media_Type: 1, size: 300, quality_Percent: 50 },
    19: { planname: 'img019', media_Type: 1, size: 300, quality_Percent: 20 },
    20: { planname: 'img020', media_Type: 1, quality_Percent: 30 },
    21: { planname: 'img021', media_Type: 1, size: 300, quality_Percent: 50 },
    22: { planname: 'img022', media_Type: 1, size: 300, quality_Percent: 20 },
    23: { planname: 'img023', media_Type: 1, quality_Percent: 30 },
    24: { planname: 'img024', media_Type: 1, size: 600, quality_Percent: 50 },
    25: { planname: 'img025', media_Type: 1, size: 600, quality_Percent: 20 },
    26: { planname: 'img026', media_Type: 1, size: 200, quality_Percent: 50 },
    27: { planname: 'img027', media_Type: 1, size: 200, quality_Percent: 20 },
    28: { planname: 'img028', media_Type: 1, size: 300, quality_Percent: 50 },
    29: { planname: 'img029', media_Type: 1, size: 300, quality_Percent: 20 },
    30: { planname: 'img030', media_Type: 1, size: 750, quality_Percent: 50 },
    31: { planname: 'img031', media_Type: 1, size: 750, quality_Percent: 20 },
    32: { planname: 'img032', media_Type: 1, quality_Percent: 40 },
    33: { planname: 'gif001', media_Type: 2, gif_Frame: 50, gif_Delay: 110 },
    34: { planname: 'video001', ...VIDEO },
    35: { planname: 'video002', ...VIDEO },
    36: { planname: 'audio001', ...VOICE },
    37: { planname: 'audio002', ...VOICE },
    38: { planname: 'img033', media_Type: 1, size: 132, quality_Percent: 80 },
  },
  single: { $piclimit: 20, $videolimit: 1, $videolimit_Duration: 10 },
};

interface Scene {
  /**
   * Scenes use the numbers 0 to 7. In this code only 0 makes a difference, by moving the first
   * position; the others are passed on as they are.
   */
  mechanism: number;
  /** [position, variant], as texts. */
  scheme_Parameters: readonly (readonly [position: string, variant: string])[];
}
/** The places where pictures are shown: [how the variant is selected, then the variants by position]. */
const SCENES: Readonly<Record<number, readonly [mechanism: number, ...variants: number[]]>> = {
  1: [1, 3, 4, 2, 7, 33],
  2: [1, 3, 4, 2, 7, 33],
  3: [3, 8, 2, 9, 33],
  4: [5, 10, 11],
  5: [4, 12, 13],
  6: [1, 5, 6],
  7: [1, 5, 6],
  8: [1, 3, 4, 2, 7, 33],
  9: [1, 14, 15, 2, 16, 33],
  10: [1, 14, 15, 2, 16, 33],
  11: [6, 34],
  12: [7, 36],
  13: [3, 17],
  14: [1, 18, 19, 2, 20],
  15: [7, 37],
  16: [2, 21, 22, 2, 23, 33],
  17: [6, 35],
  18: [1, 24, 25],
  19: [1, 28, 29],
  20: [1, 26, 27],
  21: [1, 26, 27],
  22: [1, 26, 27],
  23: [1, 26, 27],
  24: [1, 30, 31],
  25: [3, 32],
  26: [1, 18, 19],
  27: [0, 38],
};
/** With this mechanism, positions are counted from 0. */
const UNSCALED = 0;
/**
 * Expands the short lists above: the first number becomes the mechanism, and the order of the rest
 * decides their positions. Inserting a variant therefore shifts those behind it.
 */
export const MEDIA_SCENES: ConfigTable<Scene> = {
  rows: Object.fromEntries(
    Object.entries(SCENES).map(([id, [mechanism, ...variants]]) => {
      // Scene 27, `[0, 38]`, becomes mechanism 0 with `['0', '38']`, while scene 6, `[1, 5, 6]`,
      // becomes mechanism 1 with `['1', '5']` and `['2', '6']`.
      const first = mechanism === UNSCALED ? 0 : 1;
      // Both numbers become texts because `Scene` declares them so. Without `as const` the pair
      // would be typed as an array of any length and wouldn't fit the declared tuple.
      const scheme = variants.map((variant, index) => [String(index + first), String(variant)] as const);
      return [id, { mechanism, scheme_Parameters: scheme }];
    }),
  ),
  single: {},
};

interface Upload {
  /**
   * Row numbers of `MEDIA_SCENES`. A scene may serve several kinds of upload: 18 belongs to kinds
   * 7 and 12, so changing its variants affects both.
   */
  scenes: readonly number[];
}
/** The scenes that each kind of upload serves. */
export const MEDIA_UPLOADS: ConfigTable<Upload> = {
  rows: {
    1: { scenes: [1, 2, 6, 7] },
    2: { scenes: [12] },
    3: { scenes: [11] },
    4: { scenes: [8] },
    5: { scenes: [1, 3, 6, 7] },
    6: { scenes: [9, 10] },
    7: { scenes: [14, 18, 19, 20, 21, 22, 23, 27] },
    8: { scenes: [13] },
    9: { scenes: [15] },
    10: { scenes: [16] },
    11: { scenes: [17] },
    12: { scenes: [18, 19, 20, 21, 22, 23] },
    13: { scenes: [24, 25] },
    14: { scenes: [26] },
  },
};
