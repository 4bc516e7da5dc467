import { type ConfigTable, rowsOf } from './table';

interface Constellation {
  constellation_Name: string;
  /** [constellation, 2 for a good match and 1 for its own]. */
  constellation_Match: readonly (readonly [constellation: number, match: 1 | 2])[];
}
export const STRATEGY = {
  $match_Number: [10, 10],
  /** The delay in seconds before the first and the second request. */
  $wait_Time_Low: 3,
  $wait_Time_High: 20,
  $pool_Number: 10,
  $offline_Time: 24,
  $filter_Days: 60,
  $filter_Frequency: 50,
  $constellation_Weights: 10,
  $topic_Weights: 5,
  $label_Weights: 30,
  $attractive_Weights: 15,
  $reply_Weights: 20,
  $chat_Weights: 20,
};
export const MATCHING: ConfigTable<Constellation, typeof STRATEGY> = {
  rows: rowsOf<Constellation>(
    ['constellation_Name', 'constellation_Match'],
    [
      [
        1,
        '白羊',
        [
          [5, 2],
          [9, 2],
          [1, 1],
        ],
      ],
      [
        2,
        '金牛',
        [
          [6, 2],
          [10, 2],
          [7, 2],
          [2, 1],
        ],
      ],
      [
        3,
        '双子',
        [
          [7, 2],
          [11, 2],
          [5, 2],
          [3, 1],
        ],
      ],
      [
        4,
        '巨蟹',
        [
          [11, 2],
          [8, 2],
          [4, 2],
        ],
      ],
      [
        5,
        '狮子',
        [
          [1, 2],
          [9, 2],
          [5, 1],
        ],
      ],
      [
        6,
        '处女',
        [
          [10, 2],
          [2, 2],
          [6, 1],
        ],
      ],
      [
        7,
        '天秤',
        [
          [3, 2],
          [11, 2],
          [7, 1],
        ],
      ],
      [
        8,
        '天蝎',
        [
          [4, 2],
          [12, 2],
          [10, 2],
          [2, 2],
          [8, 1],
        ],
      ],
      [
        9,
        '射手',
        [
          [1, 2],
          [5, 2],
          [3, 2],
          [9, 1],
        ],
      ],
      [
        10,
        '摩羯',
        [
          [2, 2],
          [6, 2],
          [8, 2],
          [10, 1],
        ],
      ],
      [
        11,
        '水瓶',
        [
          [7, 2],
          [3, 2],
          [1, 2],
          [9, 2],
          [5, 2],
          [11, 1],
        ],
      ],
      [
        12,
        '双鱼',
        [
          [4, 2],
          [8, 2],
          [12, 2],
        ],
      ],
    ],
  ),
  single: STRATEGY,
};

/** [amount spent or done, points]: how many points an activity earns in a ranking. */
type Rate = readonly [amount: number, points: number];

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
interface RankValues {
  $rank_fitration: readonly number[];
}

const MONEY = { diamont_Conversion: [1, 10], gold_Conversion: [10, 1], bean_Conversion: [10, 1] } as const;
const TALKING = {
  Party_Voice_Conversion: [1, 30],
  Party_Voice_Conversion_Value_Personal_Limti: 450,
  Party_Public_Message_Conversion: [1, 10],
  Party_Public_Message_Conversion_Value_Personal_Limti: 100,
} as const;
const STAYING = { Party_Online_Conversion: [1, 5], Party_Online_Conversion_Limit: [180] } as const;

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
