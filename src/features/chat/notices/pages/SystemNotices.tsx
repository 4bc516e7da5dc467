import type { ReactNode } from 'react';
import { isLong } from '../../../../data/config/posts';
import { timeFormat } from '../../../../data/locale/times';
import type { Notice } from '../../../../data/requests/notices';
import { G } from '../../../../framework';
import { Image, Text, View } from '../../../../framework/rx';
import { getSystemMsg } from '../../../../model/rest/services';
import { ButtonShell, du, Icon } from '../../../../ui';
import { GREY_550, LILAC_BACKGROUND } from '../../../../ui/colours';
import type { ScreenProps } from '../../../../ui/screen';
import { mediaWord } from '../../../../ui/texts/mediaWord';
import { shortenText } from '../../../../ui/texts/shorten';
import { NoticeText } from '../NoticeText';
import { openNotice } from '../systemTable';
import { textOf } from './html';
import { NoticesPage } from './NoticesPage';

const MOST_CHARACTERS = 25;
/** The name of a sticker that was cut in two. */
const HALF_STICKER = /\[[^\]]*$/;
const shorten = (text: string): string => shortenText(text, MOST_CHARACTERS, false).replace(HALF_STICKER, '');

/** A short summary of a post. */
export function summaryOf({ postType = 0, content = '' }: Notice): string {
  if (!content) return mediaWord(postType);
  if (!isLong({ type: postType })) return shorten(content);
  return shorten(textOf(content) || G.LANG.image);
}

const Row = ({ notice }: { notice: Notice }): ReactNode => (
  <View style={{ paddingHorizontal: du(32), paddingTop: du(30) }}>
    <Text style={TIME}>{notice.date ? timeFormat(notice.date) : ''}</Text>
    <View style={{ flexDirection: 'row', gap: du(20) }}>
      <View style={ICON}>
        <Icon source="logo_circle" size={du(44)} />
      </View>
      <ButtonShell activeOpacity={1} style={BUBBLE} onPress={() => openNotice(notice)}>
        <NoticeText notice={notice} />
      </ButtonShell>
    </View>
  </View>
);
const TIME = {
  fontSize: du(24),
  lineHeight: du(34),
  color: GREY_550,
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

/** The layout beside the rankings of stars: the time is above the bubble, which points to the sender. */
const StarRow = ({ notice }: { notice: Notice }): ReactNode => (
  <View style={{ flexDirection: 'row', marginTop: 48, paddingHorizontal: du(35) }}>
    <View style={{ width: 55 }}>
      <Image source="logo" style={{ width: 40, height: 40, borderRadius: 20 }} />
    </View>
    <View style={STAR_BUBBLE}>
      <View style={POINTER} />
      <Text style={STAR_TIME}>{notice.date ? timeFormat(notice.date) : ''}</Text>
      <ButtonShell activeOpacity={1} onPress={() => openNotice(notice)}>
        <NoticeText notice={notice} style={{ fontSize: du(26), lineHeight: 24 }} />
      </ButtonShell>
    </View>
  </View>
);
const STAR_BUBBLE = { flex: 1, padding: 12, borderRadius: 12, backgroundColor: '#FFF' } as const;
const STAR_TIME = { position: 'absolute', top: -35, left: '45%', fontSize: du(22), color: GREY_550 } as const;
const POINTER = {
  position: 'absolute',
  left: -16,
  top: 12,
  borderWidth: 8,
  borderColor: 'transparent',
  borderRightColor: '#FFF',
} as const;

/** System messages about the user's own content. */
export default function SystemNotices({ navigation, route }: ScreenProps): ReactNode {
  const isAmongStars = route.name === 'GiftStarMsg';
  return (
    <NoticesPage<Notice>
      navigation={navigation}
      title={G.LANG.sys_message}
      category="sys"
      event="WS_SYSTEM_MSG"
      visit="click_sys_new"
      ask={getSystemMsg}
      prepare={(notice) => ({ ...notice, content: summaryOf(notice) })}
      style={{ backgroundColor: LILAC_BACKGROUND }}
      renderItem={({ item }) => (isAmongStars ? <StarRow notice={item} /> : <Row notice={item} />)}
    />
  );
}
