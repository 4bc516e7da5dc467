import { type ReactNode, useRef, useState } from 'react';
import type { ScreenProps } from '../../../../app/navigation/ModuleMgr';
import { G } from '../../../../framework';
import { Image, Text, View } from '../../../../framework/rx';
import { getInteractiveMsg } from '../../../../model/rest/services';
import {
  BtnShell,
  CAccountHead_002,
  CCacheImage,
  transformSize as du,
  KePopover,
  type PagedListHandle,
} from '../../../../ui';
import { actionOf, badgeOf, type Deed, obstacleOf, quoteOf, thumbnailOf, wordsOf } from './deeds';
import { NoticesPage } from './NoticesPage';

const FILTERS = [
  { title: 'all_msg', type: 0, icon: 'message_all' },
  { title: 'praise', type: 1, icon: 'message_givelike' },
  { title: 'comment', type: 2, icon: 'message_comment' },
  { title: 'aite_you_tip', type: 3, icon: 'aite_tip_all' },
] as const;
type Filter = (typeof FILTERS)[number];

function openPost(deed: Deed, data: object): void {
  const obstacle = obstacleOf(deed);
  if (obstacle) G.Tools.KeMsg(obstacle);
  else G.moduleMgr.push('PostDetail', { param: { data, commentId: deed.commentId } });
}

function Row({ deed }: { deed: Deed }): ReactNode {
  const { anotherId: accountId, headImage, remarkName, anotherName, date, type, originPostId, postId } = deed;
  const words = wordsOf(deed);
  const quote = quoteOf(deed);
  const thumbnail = thumbnailOf(deed);
  return (
    <View style={ROW}>
      <View>
        <CAccountHead_002 data={{ accountId, headImage, nickname: remarkName || anotherName }} size={76} />
        <Image source={badgeOf(deed)} style={BADGE} />
      </View>
      <BtnShell activeOpacity={1} style={MAIN} onPress={() => openPost(deed, { type, id: originPostId || postId })}>
        <Text numberOfLines={2} style={{ fontSize: du(28), lineHeight: du(40), color: '#222222' }}>
          {remarkName || anotherName}
          <Text style={{ color: '#7c8190' }}> {actionOf(deed)}</Text>
        </Text>
        {words && (
          <Text numberOfLines={2} style={words.isGone ? GONE : WORDS}>
            {words.text}
          </Text>
        )}
        {!!quote && (
          <Text numberOfLines={2} style={QUOTE}>
            {quote}
          </Text>
        )}
        <Text style={{ fontSize: du(24), color: '#7c8190' }}>{date ? G.timeFormat(date) : ''}</Text>
      </BtnShell>
      {thumbnail && (
        <BtnShell onPress={() => openPost(deed, { type, id: postId })}>
          <CCacheImage
            resizeMode="cover"
            source={{ uri: G.ImagePathUtil.getRealImagePath(thumbnail) }}
            style={THUMBNAIL}
          />
        </BtnShell>
      )}
    </View>
  );
}
const ROW = {
  flexDirection: 'row',
  gap: du(20),
  paddingHorizontal: du(32),
  paddingVertical: du(26),
  borderBottomWidth: 1,
  borderBottomColor: '#F0F0F0',
} as const;
const BADGE = { position: 'absolute', left: du(48), top: du(48), width: du(34), height: du(34) } as const;
const MAIN = { flex: 1, gap: du(10) } as const;
const WORDS = { fontSize: du(26), lineHeight: du(38), color: '#222222' };
const GONE = { fontSize: du(24), lineHeight: du(36), color: '#7c8190' };
const QUOTE = {
  fontSize: du(26),
  lineHeight: du(36),
  color: '#7c8190',
  borderLeftWidth: 2,
  borderLeftColor: '#DADCE4',
  paddingLeft: du(16),
};
const THUMBNAIL = { width: du(100), height: du(100), borderRadius: 5 };

function FilterMenu({ chosen, choose }: { chosen: Filter; choose: (filter: Filter) => void }): ReactNode {
  const [isOpen, setOpen] = useState(false);
  return (
    <KePopover
      visible={isOpen}
      onVisibleChange={setOpen}
      width={du(320)}
      popoverStyle={{ borderRadius: du(24), paddingVertical: du(8) }}
      content={FILTERS.map((filter) => (
        <BtnShell
          key={filter.type}
          style={OPTION}
          onPress={() => {
            setOpen(false);
            choose(filter);
          }}
        >
          <Image source={filter.icon} style={{ width: du(40), height: du(40) }} />
          <Text style={{ fontSize: du(30), color: filter === chosen ? '#7F76E2' : '#222222' }}>
            {G.LANG[filter.title]}
          </Text>
        </BtnShell>
      ))}
    >
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(10) }}>
        <Text style={{ fontSize: du(32), fontWeight: 'bold', color: '#222222' }}>{G.LANG[chosen.title]}</Text>
        <Image source="small_triangle_down" style={{ width: du(16), height: du(10) }} />
      </View>
    </KePopover>
  );
}
const OPTION = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(20),
  height: du(88),
  paddingHorizontal: du(16),
} as const;

/** What others did to the user's posts and comments. */
export default function Comments({ navigation }: ScreenProps): ReactNode {
  const list = useRef<PagedListHandle<Deed>>(null);
  const [chosen, setChosen] = useState<Filter>(FILTERS[0]);
  /** A page asks with the filter of its moment, not with that of the last drawing. */
  const type = useRef<number>(chosen.type);
  const choose = (filter: Filter) => {
    if (filter.type === type.current) return;
    type.current = filter.type;
    setChosen(filter);
    list.current?.refreshWithOutAnimate();
  };
  return (
    <NoticesPage<Deed>
      ref={list}
      navigation={navigation}
      title={<FilterMenu chosen={chosen} choose={choose} />}
      kind="interaction"
      event="WS_INTERACTIVE_MSG"
      visit="click_interact_new"
      ask={(page) => getInteractiveMsg({ ...page, type: type.current })}
      renderItem={({ item }) => <Row deed={item} />}
    />
  );
}
