import type { ReactNode } from 'react';
import { timeFormat } from '../../../data/locale/times';
import type { GameNews } from '../../../data/requests/notices';
import { G } from '../../../framework';
import { Text } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import { ButtonShell, du, Icon, NavHeader, Page, PagedList, type PagedListProps } from '../../../ui';
import { GREY_550, LILAC_BACKGROUND } from '../../../ui/colours';
import type { ScreenProps } from '../../../ui/screen';
import { NoneYet } from '../notices/pages/NoticesPage';
import { GameNotice, gameOf } from './GameNotice';
import { SwitchDrawer } from './SwitchDrawer';

const PAGE_SIZE = 10;

/** The messages of one game, and a button to mute it. */
export default function GameNotices({ navigation, route }: ScreenProps<{ appId: Id | undefined }>): ReactNode {
  const { appId } = route.params;
  const fetch: PagedListProps<GameNews>['onFetch'] = (currentPage, take, fail) => {
    const page = { currentPage, pageSize: PAGE_SIZE, appId };
    G.APIClient.getGameHelperGameDetail(page).then(
      ({ sysGameHelperVoList = [] }) => take(sysGameHelperVoList, PAGE_SIZE),
      fail,
    );
  };
  return (
    <Page style={{ backgroundColor: LILAC_BACKGROUND }}>
      <NavHeader
        navigation={navigation}
        center={gameOf(appId).name}
        right={
          <ButtonShell
            aria-label={G.LANG.notification_management}
            hitSlop={du(16)}
            onPress={() => SwitchDrawer.show({ appId: appId ?? '' })}
          >
            <Icon source="message_setup" size={du(40)} />
          </ButtonShell>
        }
      />
      <PagedList<GameNews>
        firstShowSpinner={false}
        emptyView={() => <NoneYet category="sysGameHelper" />}
        endText={G.LANG.no_more}
        onFetch={fetch}
        renderItem={({ item }) => (
          <>
            <Text style={TIME}>{item.createTime ? timeFormat(item.createTime) : ''}</Text>
            <GameNotice {...item} appId={appId} isSelectGame />
          </>
        )}
      />
    </Page>
  );
}
const TIME = { marginTop: du(28), fontSize: du(24), color: GREY_550, textAlign: 'center' } as const;
