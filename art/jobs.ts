import { join } from 'node:path';
import { DYNAMIC, expand } from './catalogue/dynamic';
import { UI_KEYS } from './catalogue/ui';
import { checksum, toGif, toJpeg, toPng, toWebp } from './encode';
import { giftShow } from './giftShow';
import { resetIds } from './look';
import { poseAt, toLottie } from './motion';
import { animationOf, drawGift, drawStill, sceneOf } from './recipes/dynamic';
import type { Motion } from './recipes/things';
import { drawUi, type Picture } from './recipes/ui';
import { dataUrl, type Size } from './render';
import { chime } from './sound';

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

export interface Drawn extends Size {
  checksum: string;
  data: Uint8Array;
}

/** The picture, given as a data URL, at a moment of its motion. */
function moved({ width, height }: Size, still: string, motion: Motion, moment: number): string {
  const { scale, turn, lift } = poseAt(motion, moment);
  const [x, y] = [width / 2, height / 2];
  return `<g transform="translate(${x} ${y + lift}) rotate(${turn.toFixed(2)}) scale(${scale.toFixed(3)}) translate(${-x} ${-y})"><image href="${still}" width="${width}" height="${height}"/></g>`;
}

function frameOf({ group, frame }: Job): Picture {
  const { animation, index, count } = frame!;
  const { size, body, motion } = animationOf(group.slice(0, -animation.length - 1), animation);
  return { ...size, frames: [moved(size, dataUrl(size, body), motion, index / count)] };
}

const REACTION_FRAMES = 6;
const REACTION_MOTIONS = ['swing', 'pop', 'float'] as const;
/** Still pictures that move as stickers. */
function reactionOf({ group, key }: Job): Picture {
  const { width, height, frames } = drawStill(group, key);
  const still = dataUrl({ width, height }, frames.join(''));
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

function encode({ key, frame }: Job, picture: Picture): Uint8Array {
  const [still = ''] = picture.frames;
  if (key.endsWith('.gif')) return toGif(picture, picture.frames);
  if (key.endsWith('.jpg')) return toJpeg(picture, still);
  const small = !frame && Math.max(picture.width, picture.height) <= ICON_SIDE;
  return toPng(picture, still, small ? ICON_DENSITY : 1);
}

export function draw(job: Job): Drawn {
  resetIds();
  const { group, key } = job;
  let size: Size = { width: 0, height: 0 };
  let data: Uint8Array;
  if (key.endsWith('.mp3')) {
    data = chime(key);
  } else if (group === 'dy/animation/gift' && key.endsWith('.pag')) {
    const id = key.slice(0, -'.pag'.length);
    const side = { width: GIFT_SIDE, height: GIFT_SIDE };
    size = sceneOf(id);
    data = new TextEncoder().encode(giftShow(id, size, toWebp(side, drawGift(id, GIFT_SIDE)), GIFT_SIDE));
  } else if (key.endsWith('.pag')) {
    const id = key.slice(0, -'.pag'.length);
    const animation = animationOf(group, id);
    size = animation.size;
    data = new TextEncoder().encode(
      toLottie(id, size.width, size.height, toWebp(size, animation.body), animation.motion),
    );
  } else {
    const picture = pictureOf(job);
    size = picture;
    data = encode(job, picture);
  }
  return { width: size.width, height: size.height, checksum: checksum(data), data };
}
