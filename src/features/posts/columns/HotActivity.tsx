import type { ReactNode } from 'react';
import { timeFormat } from '../../../data/locale/times';
import type { ColumnPost } from '../../../data/requests/posts';
import { G } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import { du, ThumbnailImage } from '../../../ui';
import { GREY_550, GREY_900 } from '../../../ui/colours';
import type { ScreenProps } from '../../../ui/screen';
import { picturesOf, wordsOf } from '../post';
import { Column, ColumnList, type ColumnParams } from './Column';

const STATES: Readonly<Record<number, { text: 'pending' | 'end'; color: string; ground: string }>> = {
  1: { text: 'pending', color: '#FFF', ground: '#B35309' },
  2: { text: 'end', color: GREY_550, ground: '#F1F1F6' },
};
const COMING = { text: 'not_start', color: '#FFF', ground: GREY_550 } as const;

/** Current and future events of a circle. */
export default function HotActivity(props: ScreenProps<ColumnParams>): ReactNode {
  return (
    <Column
      {...props}
      hasCategories
      renderList={(request) => <ColumnList request={request} renderRow={(post) => <Activity post={post} />} />}
    />
  );
}

function Activity({ post }: { post: ColumnPost }): ReactNode {
  const state = STATES[post.activityStatus ?? 0] ?? COMING;
  const [picture] = picturesOf(post);
  return (
    <View style={{ gap: du(18) }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' }}>
        <Text style={[CHIP, { color: state.color, backgroundColor: state.ground }]}>{G.LANG[state.text]}</Text>
        <Text style={{ fontSize: du(24), color: GREY_550 }}>{timeFormat(Number(post.createTime))}</Text>
      </View>
      {!!picture && <ThumbnailImage source={picture} resizeMode="cover" style={PICTURE} />}
      <Text numberOfLines={2} style={{ fontSize: du(30), lineHeight: du(42), fontWeight: 'bold', color: GREY_900 }}>
        {post.title || wordsOf(post)}
      </Text>
    </View>
  );
}
const CHIP = {
  overflow: 'hidden',
  paddingHorizontal: du(16),
  paddingVertical: du(6),
  borderRadius: du(18),
  fontSize: du(23),
} as const;
const PICTURE = { width: '100%', height: du(240), borderRadius: 10 } as const;
