import { type ReactNode, useState } from 'react';
import { isLongLang } from '../../../data/locale/LangAdapter';
import { G } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import { du, EntryMenu } from '../../../ui';
import { GREY_550, GREY_700 } from '../../../ui/colours';

/** The order of a feed, by the server's numbers. */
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
/** Some feeds have a fixed order. */
export const mayBeSorted = (pageName: string, subName = ''): boolean =>
  !NEVER.includes(pageName) && !NOT_ON[pageName]?.includes(subName);

/** Languages in which the labels are long. */
const MORE_LONG = ['spa', 'de', 'fra', 'idn', 'pt'];

interface PostFilterProps {
  pageName: string;
  subName?: string;
  /** The initial order. */
  order?: Order;
  filter?: (order: Order) => void;
}
/** Selects the order of a feed. */
export function PostFilter({ pageName, subName, order: first, filter }: PostFilterProps): ReactNode {
  const [order, setOrder] = useState(first ?? Order.newestReply);
  const [isChosen, setChosen] = useState(false);
  if (!filter || !mayBeSorted(pageName, subName)) return null;
  const title = G.LANG[TITLES[order]];
  const entries = ORDERS.map((each) => ({
    title: G.LANG[TITLES[each]],
    isChosen: each === order,
    onPress: () => {
      setChosen(true);
      setOrder(each);
      filter(each);
    },
  }));
  return (
    <View style={ROW}>
      <Text style={{ fontSize: du(26), color: GREY_550 }}>{isChosen ? title : G.LANG.filter}</Text>
      <EntryMenu width={du(isLongLang(MORE_LONG) ? 380 : 320)} entries={entries}>
        <View style={CHOICE}>
          <Text style={{ fontSize: du(24), color: GREY_700 }}>{title}</Text>
          <Image source="icon_filter" resizeMode="contain" style={{ width: du(24), height: du(24) }} />
        </View>
      </EntryMenu>
    </View>
  );
}
const ROW = {
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'space-between',
  paddingHorizontal: du(32),
  height: du(64),
} as const;
const CHOICE = { flexDirection: 'row', alignItems: 'center', gap: du(10), height: '100%' } as const;
