import { type ReactNode, useEffect, useState } from 'react';
import { Animated } from 'react-native';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G, ke } from '../../../framework';
import { useData, View } from '../../../framework/rx';
import type { PersonalInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import { CTitleHeader_New, transformSize as du, getStatusBarHeight, StickyTabs } from '../../../ui';
import { About } from './About';
import { openMenu } from './menu';
import { CARD_HEIGHT, PersonCard } from './PersonCard';
import { VisitorBar } from './VisitorBar';

const BAR = du(100);
const MENU_MS = 500;

interface Params {
  ctrl: PersonalInfoCtrl;
  /** The task centre leads here to have the background changed. */
  isTaskMine?: boolean;
}

/** The name follows a remark that is given while the page is open. */
function useRemarks(person: PersonalInfoCtrl): void {
  useEffect(() => {
    const { accountInfoCtrl: account } = person;
    const follow = (accountId: number | string): void => {
      if (String(accountId) !== String(account.data.accountId)) return;
      G.accCtrl.getUserInfo(accountId, 'normal', ({ accountInfoCtrl }) =>
        account.setData({ remarkName: accountInfoCtrl.data.remarkName }),
      );
    };
    ke.keOn('CChat_page_Remark', follow);
    return () => ke.keOff('CChat_page_Remark', follow);
  }, [person]);
}

/** Everything about one person: who they are, what they post. */
export default function PersonPage({ route }: ScreenProps): ReactNode {
  const { ctrl: person, isTaskMine } = route.params as unknown as Params;
  const account = person.accountInfoCtrl;
  const isMine = String(person.data.id) === String(G.accCtrl.data.id);
  const [offset] = useState(() => new Animated.Value(0));
  useData(account, ['remarkName', 'nickname']);
  useRemarks(person);
  useEffect(() => {
    if (!isTaskMine) return;
    const timer = ke.setTimeout(() => openMenu(person, isMine), MENU_MS);
    return () => ke.clearTimeout(timer);
  }, [isTaskMine, person, isMine]);

  const { LANG } = G;
  const tabs = [
    { key: 'trend', title: LANG.trend },
    { key: 'about', title: isMine ? LANG.about_me : LANG.about_he },
  ];
  const posts = { listType: 13, postParams: { accountId: person.data.id, topPostId: '' } } as const;
  return (
    <View style={{ flex: 1, backgroundColor: '#F6F5FD' }}>
      <StickyTabs
        routes={tabs}
        header={<PersonCard person={person} isMine={isMine} />}
        headerHeight={CARD_HEIGHT}
        keptHeight={getStatusBarHeight() + BAR}
        offset={offset}
        renderOnpress={(all, index) => {
          const { key, title } = all[index] ?? {};
          G.biCommunity.event('homepage_click', { homepage_click_position: key === 'about' ? '关于ta' : title });
        }}
        renderScene={({ route: { key } }) =>
          key === 'about' ? (
            <About person={person} isMine={isMine} />
          ) : (
            <G.PostListView pageName={isMine ? 'Person' : 'Visitor'} subName="Post" {...posts} />
          )
        }
      />
      <View style={OVER}>
        <CTitleHeader_New
          scrollTrans={offset}
          title={account.data.remarkName || account.data.nickname}
          isMine={isMine}
          onPress_more={() => openMenu(person, isMine)}
        />
      </View>
      {!isMine && <VisitorBar person={person} />}
    </View>
  );
}
const OVER = { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 2, pointerEvents: 'box-none' } as const;
