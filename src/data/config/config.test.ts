import { describe, expect, it } from 'vitest';
import { DYNAMIC, expand } from '../../../art/catalogue/dynamic';
import { CONFIG } from '.';
import { ITEM_TYPE } from './items';
import type { Amount } from './table';

const five = (id: number | string) => String(id).padStart(5, '0');
const drawn = (group: string, kind: 'png' | 'pag' | 'jpg', name: number | string) =>
  expand(DYNAMIC[group]?.[kind]).includes(five(name));
const items = Object.entries(CONFIG.c_item.rows);

/** Every [item, count] pair in the tables, with its path. */
function* amounts(value: unknown, path: string): Generator<[string, Amount]> {
  if (typeof value !== 'object' || value === null) return;
  for (const [key, inner] of Object.entries(value)) {
    const names = ['rewards', 'rewards2', 'items', 'content', 'consume', 'diamond', '$firstrchgRwd', 'icon_Price'];
    const isPairs = Array.isArray(inner) && /Obtain|Obshow|roleProtect|gift_Call|^items_Ios/.test(key);
    if ((names.includes(key) || isPairs) && Array.isArray(inner)) {
      for (const pair of inner as Amount[]) yield [`${path}.${key}`, pair];
    } else yield* amounts(inner, `${path}.${key}`);
  }
}

describe('the built-in tables', () => {
  it('name only existing items', () => {
    const pairs = [...amounts(CONFIG, '')];
    expect(pairs.length).toBeGreaterThan(200);
    expect(pairs.filter(([, [item]]) => !(item in CONFIG.c_item.rows))).toEqual([]);
    const offered = Object.values(CONFIG.c_giftSys.rows).flatMap((row) => [
      ...row.itemIds_gift,
      ...row.itemIds_dressup,
    ]);
    const backgrounds = Object.values(CONFIG.c_partyBg.rows).map((row) => row.item_Id);
    const sold = Object.values(CONFIG.c_shop.rows).flatMap((row) => row.itemIds_sku);
    expect([...offered, ...backgrounds, ...sold].filter((item) => !(item in CONFIG.c_item.rows))).toEqual([]);
    expect(offered.length).toBeGreaterThan(0);
  });

  it('name only pictures that are generated', () => {
    const missing: string[] = [];
    const need = (group: string, kind: 'png' | 'pag' | 'jpg', name: number | string) => {
      if (!drawn(group, kind, name)) missing.push(`${group}/${five(name)}.${kind}`);
    };
    for (const [id, item] of items) {
      const { itemType, iconType, icon } = item;
      if (itemType === ITEM_TYPE.currency || itemType === ITEM_TYPE.medal) need('dy/item', 'png', icon);
      if (itemType === ITEM_TYPE.gift || itemType === ITEM_TYPE.giftRoll) {
        need('dy/animation/gift', 'png', icon);
        need('dy/animation/gift', 'pag', icon);
      }
      if (itemType === ITEM_TYPE.gift && iconType === 2) need('dy/animation/gift/pagsmall', 'pag', id);
      if (itemType === ITEM_TYPE.avatarFrame) {
        need('dy/animation/avatar', 'png', id);
        if (iconType === 2) need('dy/animation/avatar', 'pag', id);
        expect([id, item.imageSequences]).toEqual([
          id,
          iconType === 2 ? DYNAMIC['dy/animation/avatar']?.frames?.[id] : undefined,
        ]);
      }
      if (item.party_Bg_Type) {
        const group = id in CONFIG.c_partyBg.rows ? 'dy/animation/party_bg' : 'dy/shop/party_bg';
        need(group, 'jpg', id);
        need(`${group}/s_bg`, 'jpg', id);
        if (item.party_Bg_Type === 1) need(group, 'pag', id);
      }
    }
    for (const { icon } of [...Object.values(CONFIG.c_task_dly.rows), ...Object.values(CONFIG.c_task_gro.rows)]) {
      need('dy/task', 'png', icon);
    }
    for (const { icon, icon_lock, icon_unlock } of Object.values(CONFIG.c_lb.rows)) {
      need('dy/lb', 'png', icon);
      need('dy/lb', 'png', icon_unlock);
      need('dy/lb', 'pag', icon_lock[0]?.[0] ?? '');
    }
    for (const id of Object.keys(CONFIG.c_exch.rows)) need('dy/exchange', 'png', id);
    for (const { expui } of Object.values(CONFIG.c_lvl.rows)) need('dy/lv', 'png', expui);
    for (const { expui } of Object.values(CONFIG.c_vosta_lv.rows)) need('dy/vostaness_lv/n_vostaness', 'png', expui);
    for (const { bg_Id } of Object.values(CONFIG.c_expand_pay.rows)) need('dy/expand_bg', 'png', bg_Id);
    expect(missing).toEqual([]);
  });

  it('have a version of every scene and a box for every threshold', () => {
    const variants = Object.values(CONFIG.c_media_strategy.rows).flatMap((scene) => scene.scheme_Parameters);
    expect(variants.filter(([, variant]) => !(variant in CONFIG.c_media_parameter.rows))).toEqual([]);
    const scenes = Object.values(CONFIG.c_media_upload.rows).flatMap((upload) => upload.scenes);
    expect(scenes.filter((scene) => !(scene in CONFIG.c_media_strategy.rows))).toEqual([]);
    for (const [at, boxes] of [
      [CONFIG.c_task_dly.single?.$activeValues, CONFIG.c_task_dly.single?.$boxes],
      [CONFIG.c_sign.single?.$days, CONFIG.c_sign.single?.$box],
    ]) {
      expect(boxes).toHaveLength(at?.length ?? 0);
      expect(boxes?.filter((box) => !(box in CONFIG.c_lb.rows))).toEqual([]);
    }
  });

  it('contain no duplicate words for nicknames', () => {
    const words = Object.values(CONFIG.c_nick_name.rows);
    for (const column of ['scene_Name', 'behavior_Name', 'men_Name', 'women_Name'] as const) {
      const filled = words.map((row) => row[column]).filter(Boolean);
      expect(filled.length).toBeGreaterThan(200);
      expect(filled.filter((word, at) => filled.indexOf(word) < at)).toEqual([]);
    }
  });
});
