import type { ComponentProps, ReactNode } from 'react';
import { G } from '../../framework';
import { CoverPage } from './CoverPage';
import { BELOW_POSTS } from './PublishButton';

const FEEDS = [
  { key: 'new', title: 'newest', subName: 'New', catalogType: 1, told: '最新' },
  { key: 'hot', title: 'most_hot', subName: 'Hot', catalogType: 0, told: '最热' },
] as const;

interface FeedsPageProps
  extends Pick<ComponentProps<typeof CoverPage>, 'title' | 'header' | 'coverHeight' | 'pending' | 'children'> {
  /** The type of the feeds, by the server's name. */
  pageName: 'Topic' | 'Position';
  of: Readonly<Record<string, unknown>>;
}
/** The posts about a topic or from a place: the latest and the most popular. */
export const FeedsPage = ({ pageName, of, children, ...cover }: FeedsPageProps): ReactNode => (
  <CoverPage
    {...cover}
    tabs={FEEDS.map((feed) => ({ ...feed, title: G.LANG[feed.title] }))}
    isNewsFirst
    onTab={({ told }) => G.biCommunity.event('click_topic_tab', { topic_tab_type: told })}
    renderTab={({ subName, catalogType }) => (
      <G.PostListView
        pageName={pageName}
        subName={subName}
        footer={BELOW_POSTS}
        postParams={{ ...of, catalogType, orderType: 2 }}
      />
    )}
  >
    {children}
  </CoverPage>
);
