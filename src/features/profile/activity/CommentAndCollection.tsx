import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { NavHeader, Page } from '../../../ui';
import { LILAC_BACKGROUND } from '../../../ui/colours';
import { HalfTabs } from '../../../ui/headers/HalfTabs';
import type { ScreenProps } from '../../../ui/screen';
import { CollectPostList } from './CollectPostList';
import { MyCommentList } from './MyCommentList';

interface Params {
  /** Opens the saved posts first. */
  isCollect?: boolean;
}

/** The user's comments and saved posts. */
export default function CommentAndCollection({ route, navigation }: ScreenProps<Params>): ReactNode {
  return (
    <Page style={{ backgroundColor: LILAC_BACKGROUND }}>
      <NavHeader navigation={navigation} center={G.LANG.comment_and_collection} />
      <HalfTabs
        routes={[
          { key: 'comments', title: G.LANG.comment },
          { key: 'bookmarks', title: G.LANG.collect },
        ]}
        first={Number(!!route.params.isCollect)}
        renderPage={(key) => (key === 'comments' ? <MyCommentList /> : <CollectPostList />)}
      />
    </Page>
  );
}
