import { join } from 'node:path';
import { DYNAMIC, expand } from './catalogue/dynamic';
import { UI_KEYS } from './catalogue/ui';
import { type Drawing, moving } from './encode';
import { giftShow } from './giftShow';
import { poseAt, toLottie } from './motion';
import { animationOf, drawGift, drawStill, sceneOf } from './recipes/dynamic';
import type { Motion } from './recipes/things';
import { drawUi, type Picture } from './recipes/ui';
import { picture, type Size } from './render';

/** One file to generate: a picture, an animation or a sound. */
export interface Job {
  group: string;
  key: string;
  /** Set for single frames of an animation that are also published as pictures. */
  frame?: { animation: string; index: number; count: number };
}

/** Keys that show the same picture as another one. */
const TWINS: Record<string, string> = {
  qgzx_lwzx_sf: 'qgzx_cfzx_sf',
  gender_man: 'gender_1',
  gender_woman: 'gender_2',
  ic_sex_male: 'ic_sex_1',
  ic_sex_female: 'ic_sex_2',
  ic_rolevip_2: 'ic_chgy',
  ic_rolevip_12: 'ic_dpn',
  ic_bmro: 'ic_rolevip_16',
  party_ranking_bg_1: 'leaderboard_bg_1',
};

/** Pictures that screens use although the catalogue doesn't list them. */
const MORE_UI = [
  'schl_tktb',
  'camera1',
  'icon_reward_candy',
  'mine_recharge',
  'mine_backpack',
  'mine_gift',
  'mine_leaderboard',
  'mine_task',
  'mine_grade',
  'mine_income',
  ...['safety', 'notices', 'general', 'privacy', 'browsing', 'language', 'teen', 'cache', 'version', 'about'].map(
    (row) => `set_${row}`,
  ),
  ...['guard', 'name', 'password', 'phone', 'email', 'identity', 'payout'].map((row) => `set_${row}`),
  ...[1, 2, 3, 4, 5, 6].map((size) => `diamonds_${size}`),
];

export function allJobs(): Job[] {
  const ui = [...Object.values(UI_KEYS).flatMap((keys) => keys.split(/\s+/).filter(Boolean)), ...MORE_UI];
  const dynamic = Object.entries(DYNAMIC).flatMap(([group, { png, jpg, gif, pag, mp3, frames }]) => [
    ...expand(png).map((key) => ({ group, key })),
    ...expand(jpg).map((key) => ({ group, key: `${key}.jpg` })),
    ...expand(gif).map((key) => ({ group, key: `${key}.gif` })),
    ...expand(pag).map((key) => ({ group, key: `${key}.pag` })),
    ...expand(mp3).map((key) => ({ group, key: `${key}.mp3` })),
    ...Object.entries(frames ?? {}).flatMap(([animation, count]) =>
      Array.from({ length: count }, (_, index) => ({
        group: `${group}/${animation}`,
        key: String(index),
        frame: { animation, index, count },
      })),
    ),
  ]);
  return [...ui.map((key) => ({ group: 'ui', key })), ...dynamic];
}

/** The path of a generated file: its group and the checksum of its content. */
export const fileOf = ({ group, key, checksum }: { group: string; key: string; checksum: string }): string =>
  join(group, checksum + (/\.\w+$/.exec(key)?.[0] ?? '.png'));

/** The picture, given as a data URL, at a moment of its motion. */
function moved({ width, height }: Size, still: string, motion: Motion, moment: number): string {
  const { scale, turn, lift } = poseAt(motion, moment);
  const [x, y] = [width / 2, height / 2];
  return `<g transform="translate(${x} ${y + lift}) rotate(${turn.toFixed(2)}) scale(${scale.toFixed(3)}) translate(${-x} ${-y})"><image href="${still}" width="${width}" height="${height}"/></g>`;
}

function frameOf({ group, frame }: Job): Picture {
  const { animation, index, count } = frame!;
  const { size, body, motion } = animationOf(group.slice(0, -animation.length - 1), animation);
  return { ...size, frames: [moved(size, picture(size, body), motion, index / count)] };
}

const REACTION_FRAMES = 6;
const REACTION_MOTIONS = ['swing', 'pop', 'float'] as const;
/** Still pictures that move as stickers. */
function reactionOf({ group, key }: Job): Picture {
  const { width, height, frames } = drawStill(group, key);
  const still = picture({ width, height }, frames.join(''));
  const motion = REACTION_MOTIONS[key.length % REACTION_MOTIONS.length] ?? 'swing';
  const at = (_none: unknown, index: number) => moved({ width, height }, still, motion, index / REACTION_FRAMES);
  return { width, height, frames: Array.from({ length: REACTION_FRAMES }, at) };
}

function pictureOf(job: Job): Picture {
  const { group, key, frame } = job;
  if (frame) return frameOf(job);
  if (group === 'ui') return drawUi(TWINS[key] ?? key);
  return key.endsWith('.gif') ? reactionOf(job) : drawStill(group, key);
}

/** Icons are drawn larger than the manifest says, so that they stay sharp on all phones. */
const ICON_SIDE = 240;
const ICON_DENSITY = 2;
/** The size of gifts that are animated over the whole screen. */
const GIFT_SIDE = 400;

/** What the file of a job will contain. */
export function drawingOf(job: Job): Drawing {
  const { group, key, frame } = job;
  const [, name = '', as = 'png'] = /^(.*?)(?:\.(\w+))?$/.exec(key) ?? [];
  if (as === 'mp3') return { width: 0, height: 0, as: 'sound', frames: [key] };
  if (as === 'pag' && group === 'dy/animation/gift') {
    const size = sceneOf(name);
    const gift = moving({ width: GIFT_SIDE, height: GIFT_SIDE }, drawGift(name, GIFT_SIDE));
    return { ...size, as: 'lottie', frames: [giftShow(name, size, gift, GIFT_SIDE)] };
  }
  if (as === 'pag') {
    const { size, body, motion } = animationOf(group, name);
    const text = toLottie(name, size.width, size.height, moving(size, body), motion);
    return { ...size, as: 'lottie', frames: [text] };
  }
  const { width, height, frames } = pictureOf(job);
  if (as === 'gif' || as === 'jpg') return { width, height, as, frames };
  const isSmall = !frame && Math.max(width, height) <= ICON_SIDE;
  return { width, height, as: 'png', frames, density: isSmall ? ICON_DENSITY : 1 };
}
