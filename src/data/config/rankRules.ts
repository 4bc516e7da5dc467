/*
 * Holds the design data of ten rankings, with ids from 10001 to 10010: what an activity is worth
 * in points, and which limits go with it. The rows spread shared groups of rates and then add
 * their names and limits, so a change to a group reaches each row that spreads it. Nothing here
 * computes a score; the table is plain data for its readers.
 */
import type { ConfigTable } from './table';

/** [amount spent or done, points]: how many points an activity earns in a ranking. */
type Rate = readonly [amount: number, points: number];

/**
 * Only the two names are required; a row leaves out what doesn't apply to it. Zero and absence
 * both occur: `limit_On_List` is 0 in rows 10006 to 10008 and missing in 10009. The spellings of
 * the keys are part of the data, so renaming one would hide its value from code that reads the old
 * key.
 */
interface RankRule {
  rank_Name: string;
  rank_Value_name: string;
  limit_On_List?: number;
  diamont_Conversion?: Rate;
  gold_Conversion?: Rate;
  bean_Conversion?: Rate;
  gold_Conversion_Value_Personal_Limti?: number;
  gold_Conversion_Value_Party_Limti?: number;
  Party_Voice_Conversion?: Rate;
  Party_Voice_Conversion_Value_Personal_Limti?: number;
  Party_Voice_Conversion_Value_Party_Limti?: number;
  Party_Public_Message_Conversion?: Rate;
  Party_Public_Message_Conversion_Value_Personal_Limti?: number;
  Party_Public_Message_Conversion_Value_Party_Limti?: number;
  Party_Audience_Online_Conversion?: Rate;
  Party_Audience_Online_Conversion_Limti?: readonly number[];
  Party_Audience_Online_Conversion_Value_Party_Limti?: number;
  Party_Online_Conversion?: Rate;
  Party_Online_Conversion_Limit?: readonly number[];
  Game_Score_Ratio?: readonly (readonly number[])[];
  Game_Play_Withfriend?: readonly (readonly number[])[];
  Winning_Streak?: readonly (readonly number[])[];
}
/**
 * These ids have to be kept in step with the keys of `rows` by hand, as the type accepts any
 * numbers.
 */
interface RankValues {
  $rank_fitration: readonly number[];
}

/**
 * At [10, 1], an amount of 50 earns 5 points; at [1, 10], an amount of 5 earns 50. `as const`
 * keeps each pair a tuple, because a plain `number[]` wouldn't fit `Rate`. Row 10009 states its
 * own rates, so changes here don't reach it.
 */
const MONEY = { diamont_Conversion: [1, 10], gold_Conversion: [10, 1], bean_Conversion: [10, 1] } as const;
const TALKING = {
  Party_Voice_Conversion: [1, 30],
  Party_Voice_Conversion_Value_Personal_Limti: 450,
  Party_Public_Message_Conversion: [1, 10],
  Party_Public_Message_Conversion_Value_Personal_Limti: 100,
} as const;
const STAYING = { Party_Online_Conversion: [1, 5], Party_Online_Conversion_Limit: [180] } as const;

/** The design data of the rankings, for code outside this repository. The lengths that hold are in `rankings.ts`. */
export const RANK_RULES: ConfigTable<RankRule, RankValues> = {
  rows: {
    10001: {
      ...MONEY,
      rank_Name: '礼物之星',
      rank_Value_name: '人气值',
      limit_On_List: 100,
      gold_Conversion_Value_Personal_Limti: 250,
    },
    10002: {
      ...MONEY,
      rank_Name: '财富之星',
      rank_Value_name: '财富值',
      limit_On_List: 100,
      gold_Conversion_Value_Personal_Limti: 250,
    },
    10003: {
      ...MONEY,
      ...TALKING,
      rank_Name: '派对榜',
      rank_Value_name: '派对值',
      limit_On_List: 100,
      gold_Conversion_Value_Personal_Limti: 100,
      gold_Conversion_Value_Party_Limti: 5000,
      Party_Voice_Conversion_Value_Party_Limti: 9000,
      Party_Public_Message_Conversion_Value_Party_Limti: 5000,
      Party_Audience_Online_Conversion: [1, 5],
      Party_Audience_Online_Conversion_Limti: [150],
    },
    10004: {
      ...MONEY,
      ...STAYING,
      rank_Name: '派对壕气榜',
      rank_Value_name: '壕气值',
      limit_On_List: 100,
      gold_Conversion_Value_Personal_Limti: 100,
    },
    10005: {
      ...MONEY,
      ...STAYING,
      rank_Name: '派对人气榜',
      rank_Value_name: '人气值(派对)',
      limit_On_List: 100,
      gold_Conversion_Value_Personal_Limti: 100,
    },
    10006: {
      ...MONEY,
      ...TALKING,
      rank_Name: '派对贡献榜',
      rank_Value_name: '贡献值',
      limit_On_List: 0,
      gold_Conversion_Value_Personal_Limti: 100,
    },
    10007: { ...MONEY, rank_Name: '角色守护', rank_Value_name: '守护值', limit_On_List: 0 },
    10008: { ...MONEY, rank_Name: '礼物榜', rank_Value_name: '打CALL值', limit_On_List: 0 },
    10009: {
      rank_Name: '派对心动榜',
      rank_Value_name: '心动值',
      diamont_Conversion: [1, 1],
      gold_Conversion: [100, 1],
      bean_Conversion: [100, 1],
    },
    10010: {
      rank_Name: '游戏星',
      rank_Value_name: '大神值',
      limit_On_List: 100,
      Game_Score_Ratio: [[1, 2]],
      Game_Play_Withfriend: [[1, 1, 7, 98]],
      Winning_Streak: [[1, 1, 15, 300]],
    },
  },
  single: { $rank_fitration: [10001, 10002, 10003, 10004, 10005] },
};
