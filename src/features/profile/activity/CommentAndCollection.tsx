import type { ReactNode } from 'react';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G } from '../../../framework';
import { View } from '../../../framework/rx';
import { CTab, transformSize as du, KePage, NavHeader } from '../../../ui';
import { CollectPostList } from './CollectPostList';
import { MyCommentList } from './MyCommentList';

/** What the user did with the posts of others: wrote under them, or kept them. */
export default function CommentAndCollection({ navigation }: ScreenProps): ReactNode {
  return (
    <KePage style={{ backgroundColor: '#F6F5FD' }}>
      <NavHeader navigation={navigation} center={G.LANG.comment_and_collection} titleStyle={{ fontWeight: 'bold' }} />
      <CTab
        lazy
        routes={[
          { key: 'comments', title: G.LANG.comment },
          { key: 'bookmarks', title: G.LANG.collect },
        ]}
        tabItemStyle={{ width: du(375) }}
        activeTitle={{ fontSize: du(32), fontWeight: '600', color: '#333' }}
        inactiveTitle={{ fontSize: du(32), color: '#8e8e8e' }}
        renderIndicator={(isActive) => isActive && <View style={MARK} />}
        renderScene={({ route: { key } }) => (key === 'comments' ? <MyCommentList /> : <CollectPostList />)}
      />
    </KePage>
  );
}
const MARK = {
  position: 'absolute',
  bottom: du(8),
  width: du(56),
  height: du(6),
  borderRadius: du(3),
  backgroundColor: '#A29FF0',
} as const;
