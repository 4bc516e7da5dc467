import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { NavHeader, Page, Tabs } from '../../../ui';
import { LILAC_BACKGROUND } from '../../../ui/colours';
import type { ScreenProps } from '../../../ui/screen';
import { CollectPostList } from './CollectPostList';
import { MyCommentList } from './MyCommentList';

/** The user's comments and saved posts. */
export default function CommentAndCollection({ navigation }: ScreenProps): ReactNode {
  return (
    <Page style={{ backgroundColor: LILAC_BACKGROUND }}>
      <NavHeader navigation={navigation} center={G.LANG.comment_and_collection} />
      <Tabs
        lazy
        kind="halves"
        tabBarStyle={{ backgroundColor: 'transparent' }}
        routes={[
          { key: 'comments', title: G.LANG.comment },
          { key: 'bookmarks', title: G.LANG.collect },
        ]}
        renderScene={({ route }) => (route.key === 'comments' ? <MyCommentList /> : <CollectPostList />)}
      />
    </Page>
  );
}
