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
  /** What the feeds are of, as the server knows it. */
  pageName: 'Topic' | 'Position';
  of: Readonly<Record<string, unknown>>;
}
/** What is written on a topic or in a place, the newest and the most read. */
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
    <G.PublishTipsBar isBottomSpace />
  </CoverPage>
);
