import type { ReactNode } from 'react';
import type { ScreenProps } from '../../../../app/navigation/ModuleMgr';
import { G } from '../../../../framework';
import { Text, View } from '../../../../framework/rx';
import { getQgActiveMsg } from '../../../../model/rest/services';
import { _onItemPress, type Banner, BtnShell, CCacheImage, CSvg, transformSize as du } from '../../../../ui';
import { FAINT, GROUND, INK } from '../../../../ui/colours';
import { CChat_MsgItem_GameList, type GameNews } from '../../games/GameNotice';
import { KINDS, type NoticeKind } from '../kinds';
import type { Notice } from '../records';
import { systemMsgFormat } from '../rows';
import { HelperCard } from './HelperCard';
import { NoticesPage } from './NoticesPage';

interface OfficialNotice extends Notice {
  img?: string;
  intro?: string;
  taskId?: number | string;
  roomId?: number | string;
}

/** The accounts in whose names the community writes to everybody. */
const ACCOUNTS = {
  Chat_Offical_Activity: { kind: 'sysQgActive', ask: getQgActiveMsg, visit: 'activity_click' },
  Chat_Offical_Helper: {
    ...{ kind: 'sysQgHelper', visit: 'assistant_click' },
    ask: (page: object) => G.APIClient.getQgHelperMsg(page),
  },
  Chat_Offical_GameHelper: {
    ...{ kind: 'sysGameHelper', visit: 'game_assistant_click' },
    ask: (page: object) => G.APIClient.getGameHelperMsg(page),
  },
} as const satisfies Record<string, { kind: NoticeKind; visit: string; ask: (page: object) => Promise<unknown> }>;
type Account = keyof typeof ACCOUNTS;

function openActivity({ taskId: mass_message_id, type: showType, roomId = '', ...notice }: OfficialNotice): void {
  G.biCommunity.event('mass_message_click', { mass_message_id });
  _onItemPress({ ...(notice as Banner), showType }, roomId);
}

function Card({ kind, notice }: { kind: NoticeKind; notice: OfficialNotice }): ReactNode {
  const { img, intro, createTime, date } = notice;
  const time = createTime || date;
  return (
    <View style={{ paddingHorizontal: du(32), paddingTop: du(30) }}>
      <Text style={TIME}>{time ? G.timeFormat(time) : ''}</Text>
      <BtnShell disabled={kind !== 'sysQgActive'} activeOpacity={0.9} style={CARD} onPress={() => openActivity(notice)}>
        {!!img && (
          <CCacheImage resizeMode="cover" source={{ uri: G.ImagePathUtil.getRealImagePath(img) }} style={PICTURE} />
        )}
        <View style={{ padding: du(28), gap: du(10) }}>
          <Text style={{ fontSize: du(30), lineHeight: du(42), fontWeight: '600', color: INK }}>
            {systemMsgFormat(kind, notice).newsContent}
          </Text>
          {!!intro && <Text style={{ fontSize: du(26), lineHeight: du(38), color: '#666b7a' }}>{intro}</Text>}
        </View>
      </BtnShell>
    </View>
  );
}
const TIME = {
  fontSize: du(24),
  lineHeight: du(34),
  color: FAINT,
  textAlign: 'center',
  marginBottom: du(16),
} as const;
const CARD = { borderRadius: du(24), backgroundColor: '#FFF', overflow: 'hidden' } as const;
const PICTURE = { width: '100%', height: du(300) } as const;

const AllGamesButton = (): ReactNode => (
  <BtnShell aria-label={G.LANG.more} hitSlop={du(16)} onPress={() => G.moduleMgr.push('Offical_SubView_AllGameList')}>
    <CSvg source="common_more" size={du(40)} />
  </BtnShell>
);

export default function OfficialPage({ navigation, route }: ScreenProps): ReactNode {
  const { kind, ask, visit } = ACCOUNTS[route.name as Account];
  return (
    <NoticesPage<OfficialNotice>
      navigation={navigation}
      title={G.LANG[KINDS[kind].title]}
      kind={kind}
      event="WS_SYSTEM_MSG"
      visit={visit}
      ask={ask}
      style={{ backgroundColor: GROUND }}
      right={kind === 'sysGameHelper' && <AllGamesButton />}
      renderItem={({ item }) => {
        if (kind === 'sysGameHelper') return <CChat_MsgItem_GameList {...(item as GameNews)} />;
        return kind === 'sysQgHelper' ? <HelperCard notice={item} /> : <Card kind={kind} notice={item} />;
      }}
    />
  );
}
