import type { ReactNode } from 'react';
import { timeFormat } from '../../../data/locale/times';
import type { ColumnPost } from '../../../data/requests/posts';
import { G } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import { du, ThumbnailImage } from '../../../ui';
import { GREY_550, GREY_900 } from '../../../ui/colours';
import type { ScreenProps } from '../../../ui/screen';
import { picturesOf, wordsOf } from '../post';
import { Column, ColumnList, type ColumnParams } from './Column';

/** A circle's announcements. */
export default function Notices(props: ScreenProps<ColumnParams>): ReactNode {
  return (
    <Column
      {...props}
      renderList={(request) => <ColumnList request={request} renderRow={(post) => <Notice post={post} />} />}
    />
  );
}

function Notice({ post }: { post: ColumnPost }): ReactNode {
  const [picture] = picturesOf(post);
  return (
    <View style={{ flexDirection: 'row', gap: du(24) }}>
      <View style={{ flex: 1, justifyContent: 'space-between', gap: du(16) }}>
        <Text numberOfLines={2} style={{ fontSize: du(30), lineHeight: du(42), color: GREY_900 }}>
          {post.title || wordsOf(post)}
        </Text>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(8) }}>
          <Text style={[SMALL, { flex: 1 }]}>{timeFormat(Number(post.createTime))}</Text>
          <Image source="square_comment" resizeMode="contain" style={{ width: du(26), height: du(26) }} />
          <Text style={SMALL}>{G.convertNum(post.commentCount ?? 0)}</Text>
        </View>
      </View>
      {!!picture && <ThumbnailImage source={picture} resizeMode="cover" style={PICTURE} />}
    </View>
  );
}
const SMALL = { fontSize: du(24), color: GREY_550 } as const;
const PICTURE = { width: du(230), height: du(124), borderRadius: 10 } as const;
