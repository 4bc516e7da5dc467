import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { NavHeader, Page } from '../../../ui';
import { LILAC_BACKGROUND } from '../../../ui/colours';
import type { ScreenProps } from '../../../ui/screen';
import { HalfTabs } from '../HalfTabs';
import { CollectPostList } from './CollectPostList';
import { MyCommentList } from './MyCommentList';

/** The user's comments and saved posts. */
export default function CommentAndCollection({ navigation }: ScreenProps): ReactNode {
  return (
    <Page style={{ backgroundColor: LILAC_BACKGROUND }}>
      <NavHeader navigation={navigation} center={G.LANG.comment_and_collection} />
      <HalfTabs
        routes={[
          { key: 'comments', title: G.LANG.comment },
          { key: 'bookmarks', title: G.LANG.collect },
        ]}
        renderPage={(key) => (key === 'comments' ? <MyCommentList /> : <CollectPostList />)}
      />
    </Page>
  );
}
