import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { worded } from '../../../../data/lang/wording';
import { G } from '../../../../framework';
import { useHear, View } from '../../../../framework/rx';
import { Empty, NavHeader, Page, PagedList, type PagedListHandle, type PagedListProps } from '../../../../ui';
import { useInFront } from '../../../../ui/motion/useInFront';
import { messageStore } from '../../centre/messageStore';
import { CATEGORIES, type NoticeCategory } from '../categories';

const PAGE_SIZE = 10;

interface Props<Notice> extends Pick<PagedListProps<Notice>, 'renderItem' | 'isCard' | 'skeleton' | 'style'> {
  ref?: Ref<PagedListHandle<Notice>>;
  navigation: { goBack(): void };
  title: ReactNode;
  /** Shown beside the title. */
  right?: ReactNode;
  category: NoticeCategory;
  /** The event for new notices of this category. */
  event: 'WS_SYSTEM_MSG' | 'WS_FAN_MSG' | 'WS_INTERACTIVE_MSG';
  /** The name of a visit in the statistics, if it is counted. */
  visit?: string;
  ask: (page: { currentPage: number; pageSize: number }) => Promise<readonly Notice[] | undefined>;
  prepare?: (notice: Notice) => Notice;
  /** Shown over the list. */
  children?: ReactNode;
}

/** Says what will be listed. */
export function NoneYet({ category }: { category: NoticeCategory }): ReactNode {
  const { picture, text } = CATEGORIES[category].empty;
  return <Empty picture={picture} text={worded(text)} />;
}

/** The notices of one category, latest first; opening the page marks them as read. */
export function NoticesPage<Notice extends object>(props: Props<Notice>): ReactNode {
  const { ref, navigation, title, right, category, event, visit, ask, prepare, style, children, ...list } = props;
  const rows = useRef<PagedListHandle<Notice>>(null);
  useImperativeHandle(ref, () => rows.current as PagedListHandle<Notice>);
  // A page that nobody sees must not mark as read what comes meanwhile.
  const isSeen = useInFront();
  const wasHidden = useRef(false);
  const renew = () => void (isSeen && rows.current?.renew());
  useHear({ [event]: renew, WS_RECOONTED: renew });
  useEffect(() => {
    if (isSeen && wasHidden.current) rows.current?.renew();
    wasHidden.current = !isSeen;
  }, [isSeen]);
  useEffect(() => {
    if (visit) G.biCommunity.event(visit);
  }, [visit]);
  const fetch: PagedListProps<Notice>['onFetch'] = (currentPage, take, fail) => {
    ask({ currentPage, pageSize: PAGE_SIZE }).then((reply) => {
      const notices = reply ?? [];
      take(prepare ? notices.map(prepare) : notices, PAGE_SIZE);
      if (!notices.length) return;
      messageStore.actions.updateSysRedDot(category);
      G.chatListMgr?.readNotices(CATEGORIES[category].id);
    }, fail);
  };
  return (
    <Page style={style}>
      <NavHeader navigation={navigation} center={title} right={right} />
      <View style={{ flex: 1 }}>
        <PagedList<Notice>
          {...list}
          emptyView={() => <NoneYet category={category} />}
          ref={rows}
          firstShowSpinner={false}
          endText={G.LANG.no_more}
          onFetch={fetch}
        />
        {children}
      </View>
    </Page>
  );
}
