import { type ReactNode, useState } from 'react';
import { G } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import { CBtnShell, transformSize as du } from '../../../ui';
import { FAINT, SLATE } from '../../../ui/colours';

/** How a feed can be sorted, as the server numbers it. */
export enum Order {
  newestPost = 1,
  newestReply,
}
const TITLES = { [Order.newestReply]: 'new_comment_sort', [Order.newestPost]: 'new_post_sort' } as const;
const ORDERS = [Order.newestReply, Order.newestPost] as const;

const NEVER = ['Square', 'Friend', 'Visitor', 'Person'];
const NOT_ON: Readonly<Record<string, readonly string[]>> = {
  Topic: ['Hot'],
  Position: ['Hot'],
  Circle: ['Recommend', 'Hot'],
};
/** Some feeds have an order of their own. */
export const mayBeSorted = (pageName: string, subName = ''): boolean =>
  !NEVER.includes(pageName) && !NOT_ON[pageName]?.includes(subName);

interface PostFilterProps {
  pageName: string;
  subName?: string;
  /** In which the feed stands at first. */
  order?: Order;
  filter?: (order: Order) => void;
}
/** Chooses the order of a feed. */
export function PostFilter({ pageName, subName, order: first, filter }: PostFilterProps): ReactNode {
  const [order, setOrder] = useState(first ?? Order.newestReply);
  if (!filter || !mayBeSorted(pageName, subName)) return null;
  const choose = (next: Order) => () => {
    setOrder(next);
    filter(next);
  };
  const title = G.LANG[TITLES[order]];
  return (
    <View style={ROW}>
      <Text style={{ fontSize: du(26), color: FAINT }}>{G.LANG.filter}</Text>
      <CBtnShell
        aria-label={`${G.LANG.filter}: ${title}`}
        style={CHOICE}
        onPress={() =>
          G.CPopup.show({ actions: ORDERS.map((each) => ({ title: G.LANG[TITLES[each]], onPress: choose(each) })) })
        }
      >
        <Text style={{ fontSize: du(26), color: SLATE }}>{title}</Text>
        <Image source="ic_arrow_down" resizeMode="contain" style={{ width: du(20), height: du(20) }} />
      </CBtnShell>
    </View>
  );
}
const ROW = {
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'space-between',
  paddingHorizontal: du(32),
  height: du(76),
} as const;
const CHOICE = { flexDirection: 'row', alignItems: 'center', gap: du(10), height: '100%' } as const;
