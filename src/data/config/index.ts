import { FREE_BACKGROUNDS, SHOP } from './backgrounds';
import { INTIMACY_LEVELS, INTIMACY_SEATS, INTIMACY_TASKS } from './intimacy';
import { GIFT_PANELS, ITEMS } from './items';
import { CHARM_LEVELS, GRADE_TABLE, WEALTH_LEVELS } from './levels';
import { MATCHING } from './matching';
import { MEDIA_SCENES, MEDIA_UPLOADS, MEDIA_VARIANTS } from './media';
import { NICKNAMES } from './nicknames';
import { FLOATING_NOTICES, PARTY_TYPES, STAR_SECRET } from './parties';
import { RANK_RULES } from './rankRules';
import { EXCHANGES, EXPOSURE, RECHARGE } from './recharge';
import type { ConfigTable } from './table';
import { ACHIEVEMENTS, BOX_TABLE, CHECK_IN, DAILY_TASKS, GROWTH_TASKS } from './tasks';

/** The product's configuration tables, used by the app, the local server and the scripts that draw the pictures. */
export const CONFIG = {
  c_task_dly: DAILY_TASKS,
  c_item: ITEMS,
  c_lb: BOX_TABLE,
  c_task_gro: GROWTH_TASKS,
  c_task_ach: ACHIEVEMENTS,
  c_sign: CHECK_IN,
  c_lvl: GRADE_TABLE,
  c_rchg: RECHARGE,
  c_exch: EXCHANGES,
  c_partyBg: FREE_BACKGROUNDS,
  c_giftSys: GIFT_PANELS,
  c_shop: SHOP,
  c_vosta_lv: CHARM_LEVELS,
  c_wealth_lv: WEALTH_LEVELS,
  c_match_strategy: MATCHING,
  c_rank_rule: RANK_RULES,
  c_media_strategy: MEDIA_SCENES,
  c_media_upload: MEDIA_UPLOADS,
  c_media_parameter: MEDIA_VARIANTS,
  c_nick_name: NICKNAMES,
  c_star_secret: STAR_SECRET,
  c_expand_pay: EXPOSURE,
  c_float: FLOATING_NOTICES,
  c_party_type: PARTY_TYPES,
  c_intimate_task_dly: INTIMACY_TASKS,
  c_intmate_lv: INTIMACY_LEVELS,
  c_intmate_seat: INTIMACY_SEATS,
};

type Config = typeof CONFIG;
export type ConfigName = keyof Config;
/** A row as readers get it: `ke.D.get<ConfigRow<'c_item'>>('c_item', id)`. */
export type ConfigRow<Name extends ConfigName> =
  Config[Name] extends ConfigTable<infer Row, object> ? Readonly<Row> & { readonly id: number } : never;
/** The values that belong to the table as a whole, in its row -1. */
export type ConfigValues<Name extends ConfigName> =
  Config[Name] extends ConfigTable<object, infer Single> ? Readonly<Single> : never;
