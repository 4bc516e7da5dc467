import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { explain } from '../../../ui/community/explain';
import type { ScreenProps } from '../../../ui/screen';
import { StarRanking } from './StarRanking';
import { HALL, STARS } from './stars';

interface Params {
  type?: number;
  listType?: number;
  listDateType?: number;
  page_from?: number;
}
const PERIOD_NAMES = ['实时', '昨日', '名人堂'];
const ORIGINS = ['推荐页banner', '推送消息', '系统消息', '我页', '派对'];

function reportVisit({ listType = 1, listDateType = 0, page_from = 0 }: Params): void {
  const when = PERIOD_NAMES[listDateType - 1];
  const page_name = listDateType === HALL + 1 ? undefined : `${STARS[listType - 1]?.name}-${when}`;
  G.biCommunity.event('page_visit', { page_name, page_from: ORIGINS[page_from - 1] });
}

const RULES_FROM = ['礼物之星', '财富之星'];
function openRules(star: number): void {
  G.biCommunity.event('page_visit', { page_name: '排行榜说明', page_from: RULES_FROM[star] });
  explain('giftstar', G.LANG.gift_star_description_1);
}

export default function GiftStarList({ route }: ScreenProps<Params>): ReactNode {
  const params = route.params;
  return (
    <StarRanking
      type={params.type}
      onOpened={() => reportVisit(params)}
      onPress_Type={(star, period) =>
        G.biCommunity.event('general_list_click', { tab_name: STARS[star]?.name, type: PERIOD_NAMES[period] })
      }
      onPress_Desc={openRules}
    />
  );
}
