import type { ReactNode } from 'react';
import type { GameNews, Notice } from '../../../../data/requests/notices';
import { G } from '../../../../framework';
import { getQgActiveMsg } from '../../../../model/rest/services';
import { ButtonShell, du, Icon } from '../../../../ui';
import { LILAC_BACKGROUND } from '../../../../ui/colours';
import type { ScreenProps } from '../../../../ui/screen';
import { GameNotice } from '../../games/GameNotice';
import { CATEGORIES, type NoticeCategory } from '../categories';
import { ActivityCard } from './ActivityCard';
import { HelperCard } from './HelperCard';
import { NoticesPage } from './NoticesPage';

interface Account {
  category: NoticeCategory;
  visit?: string;
  ask: (page: { currentPage: number; pageSize: number }) => Promise<readonly Notice[] | undefined>;
  Card: (props: { notice: Notice }) => ReactNode;
}
/** The official accounts, whose messages go to all users. */
const ACCOUNTS = {
  Chat_Offical_Activity: {
    category: 'sysQgActive',
    Card: ActivityCard,
    ask: getQgActiveMsg,
  },
  Chat_Offical_Helper: {
    category: 'sysQgHelper',
    visit: 'assistant_click',
    Card: HelperCard,
    ask: (page) => G.APIClient.getQgHelperMsg(page),
  },
  Chat_Offical_GameHelper: {
    category: 'sysGameHelper',
    ask: (page) => G.APIClient.getGameHelperMsg(page),
    Card: ({ notice }) => <GameNotice {...(notice as GameNews)} />,
  },
} as const satisfies Record<string, Account>;

const AllGamesButton = (): ReactNode => (
  <ButtonShell
    aria-label={G.LANG.more}
    hitSlop={du(16)}
    onPress={() => G.moduleMgr.push('Offical_SubView_AllGameList')}
  >
    <Icon source="common_more" size={du(40)} />
  </ButtonShell>
);

export default function OfficialPage({ navigation, route }: ScreenProps): ReactNode {
  const { category, ask, visit, Card }: Account = ACCOUNTS[route.name as keyof typeof ACCOUNTS];
  return (
    <NoticesPage<Notice>
      navigation={navigation}
      title={G.LANG[CATEGORIES[category].title]}
      category={category}
      event="WS_SYSTEM_MSG"
      visit={visit}
      ask={ask}
      style={{ backgroundColor: LILAC_BACKGROUND }}
      right={category === 'sysGameHelper' && <AllGamesButton />}
      renderItem={({ item }) => <Card notice={item} />}
    />
  );
}
