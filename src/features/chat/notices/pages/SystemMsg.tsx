import type { ReactNode } from 'react';
import type { ScreenProps } from '../../../../app/navigation/ModuleMgr';
import { G, ke } from '../../../../framework';
import { Text, View } from '../../../../framework/rx';
import { getSystemMsg } from '../../../../model/rest/services';
import { BtnShell, CSvg, transformSize as du } from '../../../../ui';
import { FAINT, GROUND } from '../../../../ui/colours';
import { goPage } from '../goPage';
import { NoticeText } from '../NoticeText';
import type { Notice } from '../records';
import { isHtml, readHtml } from './html';
import { NoticesPage } from './NoticesPage';

interface SystemNotice extends Notice {
  /** Of the post that it is about. */
  postType?: number;
}

const MOST_CHARACTERS = 25;
const SHORT_POST = 1;
const VIDEO = 5;
const VOICE = 6;

/** A post in a few words. */
export function summaryOf({ postType = 0, content = '' }: SystemNotice): string {
  const { image, video, audio } = G.LANG;
  const media: Readonly<Record<number, string>> = { [SHORT_POST]: image, [VIDEO]: video, [VOICE]: audio };
  if (!content) return media[postType] ?? '';
  if (!isHtml({ type: postType })) return content.slice(0, MOST_CHARACTERS);
  const { text, pictures } = readHtml(content);
  return (text || (pictures.length ? image : content)).slice(0, MOST_CHARACTERS);
}

const HOT_LIST = 1;
/** What a press on a notice opens; links in its text have ways of their own. */
const SCREENS: Readonly<Record<number, string>> = {
  ...Object.fromEntries([5, 7, 8, 9, 10].map((status) => [status, 'CircleAuditRecords'])),
  ...Object.fromEntries([6, 11, 12, 13, 14].map((status) => [status, 'CircleDetail'])),
  17: 'CircleFansPage',
  18: 'PostDetail',
  22: 'Square',
};
function open(notice: SystemNotice): void {
  const screen = SCREENS[notice.status ?? -1];
  if (!screen) return;
  goPage(screen, notice);
  if (screen === 'Square') ke.keEmit('SQUARE_TAB', HOT_LIST);
}

const Row = ({ notice }: { notice: SystemNotice }): ReactNode => (
  <View style={{ paddingHorizontal: du(32), paddingTop: du(30) }}>
    <Text style={TIME}>{notice.date ? G.timeFormat(notice.date) : ''}</Text>
    <View style={{ flexDirection: 'row', gap: du(20) }}>
      <View style={ICON}>
        <CSvg source="logo_circle" size={du(44)} />
      </View>
      <BtnShell activeOpacity={1} style={BUBBLE} onPress={() => open(notice)}>
        <NoticeText notice={notice} />
      </BtnShell>
    </View>
  </View>
);
const TIME = {
  fontSize: du(24),
  lineHeight: du(34),
  color: FAINT,
  textAlign: 'center',
  marginBottom: du(16),
} as const;
const ICON = {
  width: du(76),
  height: du(76),
  borderRadius: du(38),
  backgroundColor: '#E8E6FC',
  alignItems: 'center',
  justifyContent: 'center',
} as const;
const BUBBLE = {
  flex: 1,
  padding: du(26),
  borderRadius: du(24),
  borderTopLeftRadius: 0,
  backgroundColor: '#FFF',
} as const;

/** What the community tells about the user's own things. */
export default function SystemMsg({ navigation }: ScreenProps): ReactNode {
  return (
    <NoticesPage<SystemNotice>
      navigation={navigation}
      title={G.LANG.sys_message}
      kind="sys"
      event="WS_SYSTEM_MSG"
      visit="click_sys_new"
      ask={getSystemMsg}
      prepare={(notice) => ({ ...notice, content: summaryOf(notice) })}
      style={{ backgroundColor: GROUND }}
      renderItem={({ item }) => <Row notice={item} />}
    />
  );
}
