import { type ReactNode, useRef, useState } from 'react';
import type { Interaction } from '../../../../data/requests/notices';
import { getInteractiveMsg } from '../../../../model/rest/services';
import { type PagedListHandle, SkeletonRows } from '../../../../ui';
import { LILAC_BACKGROUND } from '../../../../ui/colours';
import type { ScreenProps } from '../../../../ui/screen';
import { FILTERS, type Filter, FilterMenu, FilterTitle } from './FilterMenu';
import { InteractionRow } from './InteractionRow';
import { prepare } from './interactions';
import { NoticesPage } from './NoticesPage';

/** Interactions of other users with the user's posts and comments. */
export default function Comments({ navigation }: ScreenProps): ReactNode {
  const list = useRef<PagedListHandle<Interaction>>(null);
  const [chosen, setChosen] = useState<Filter>(FILTERS[0]);
  const [isOpen, setOpen] = useState(false);
  /** Requests need the current filter, not that of the last render. */
  const type = useRef<number>(chosen.type);
  const close = (filter: Filter = chosen) => {
    setOpen(false);
    if (filter.type === type.current) return;
    type.current = filter.type;
    setChosen(filter);
    list.current?.refreshWithOutAnimate();
  };
  return (
    <NoticesPage<Interaction>
      ref={list}
      navigation={navigation}
      title={<FilterTitle chosen={chosen} isOpen={isOpen} open={() => setOpen(true)} />}
      category="interaction"
      event="WS_INTERACTIVE_MSG"
      visit="click_interact_new"
      ask={(page) => getInteractiveMsg({ ...page, type: type.current })}
      prepare={prepare}
      skeleton={<SkeletonRows isCard />}
      style={{ backgroundColor: LILAC_BACKGROUND }}
      renderItem={({ item }) => <InteractionRow item={item} />}
    >
      <FilterMenu chosen={chosen} isOpen={isOpen} close={close} />
    </NoticesPage>
  );
}
