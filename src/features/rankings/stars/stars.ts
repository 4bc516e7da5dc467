import { STAR_RANKING } from '../../../data/config/rankings';
import type { TextKey } from '../../../data/lang';
import { G, type ke } from '../../../framework';
import { DANGER, PURPLE, VIOLET_TEXT } from '../../../ui/colours';

export const NOW = 0;
export const YESTERDAY = 1;
export const HALL = 2;

export interface Star {
  title: TextKey;
  /** The name of its points. */
  unit: TextKey;
  /** The numbers of the lists for today, for yesterday and by month. */
  lists: readonly [now: number, yesterday: number, hall: number];
  /** The name in the statistics. */
  name: string;
  ground: string;
  hallGround: string;
  colour: string;
  /** The same colour, darkened for text on white. */
  ink: string;
  paleText: string;
}

const listsOf = ({ today, yesterday, ever }: (typeof STAR_RANKING)[keyof typeof STAR_RANKING]): Star['lists'] => [
  today,
  yesterday,
  ever,
];
const GIFTS: Star = {
  title: 'gift_star',
  unit: 'gift_star_popularity',
  lists: listsOf(STAR_RANKING.popularity),
  name: '礼物之星',
  ground: 'vosta_star_gift_bg',
  hallGround: 'vosta_star_gift_fame_bg',
  colour: PURPLE,
  ink: VIOLET_TEXT,
  paleText: '#ECEAFF',
};
export const STARS: readonly Star[] = [
  GIFTS,
  {
    title: 'fortune_star',
    unit: 'wealth_value',
    lists: listsOf(STAR_RANKING.wealth),
    name: '财富之星',
    ground: 'vosta_star_rich_bg',
    hallGround: 'vosta_star_rich_fame_bg',
    colour: '#FF5A5E',
    ink: DANGER,
    paleText: '#FFE7E5',
  },
  {
    title: 'game_star',
    unit: 'game_value',
    lists: listsOf(STAR_RANKING.games),
    name: '游戏星',
    ground: 'vosta_star_game_bg',
    hallGround: 'vosta_star_game_bg',
    colour: '#49A3FF',
    ink: '#1D69BF',
    paleText: '#E2E7FF',
  },
];
export const GAME = 2;

/** The rankings that the server has enabled. */
export const shownStars = (): readonly Star[] => {
  const switches = G.dataInfoCtrl.data.commonSwitch as { game_star_open_ranking?: number } | undefined;
  return switches?.game_star_open_ranking === 1 ? STARS : STARS.slice(0, GAME);
};

/** The selected ranking and period. */
export type StarOper = ke.Emitter<{ tapIndex: number; typeIndex: number }>;
export interface StarProps {
  rankingOperCtrl: StarOper;
}
export const starOf = ({ data }: StarOper): Star => STARS[data.tapIndex ?? 0] ?? GIFTS;

export interface TabPlace {
  star: number;
  period: number;
}
/** The position of a list in the tabs; an unknown one leads to yesterday's gifts. */
export function placeOf(type?: number): TabPlace {
  const star = STARS.findIndex(({ lists }) => lists.some((list) => list === type));
  if (star < 0) return { star: 0, period: YESTERDAY };
  return { star, period: STARS[star]?.lists.indexOf(Number(type)) ?? YESTERDAY };
}
