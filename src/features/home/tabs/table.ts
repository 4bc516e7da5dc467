import type { ComponentType } from 'react';
import { G } from '../../../framework';
import { serverTab } from '../../../model/storage/serverTab';
import type { IconName } from '../../../ui/pictures/Icon';
import type { ScreenProps } from '../../../ui/screen';
import { HomePage } from '../page/HomePage';

export type TabRoute = 'home' | 'Square' | 'party' | 'message' | 'usercenter';

export interface Tab {
  route: TabRoute;
  title: 'tab_home' | 'discover' | 'party' | 'tab_message' | 'tab_mine';
  icon: IconName;
  animation: string;
  /** The name of the press in the statistics. */
  click: string;
  /** The feature's component for the page. */
  page: () => ComponentType<ScreenProps> | undefined;
}

const animation = (name: string): string => `dy/animation/tabbar/${name}.pag`;

export const TABS: readonly Tab[] = [
  {
    route: 'home',
    title: 'tab_home',
    icon: 'home',
    click: '首页',
    animation: animation('home'),
    page: () => HomePage,
  },
  {
    route: 'Square',
    title: 'discover',
    icon: 'find',
    click: '广场',
    animation: animation('find'),
    page: () => G.Square,
  },
  {
    route: 'party',
    title: 'party',
    icon: 'party',
    click: '派对',
    animation: animation('party'),
    page: () => G.PartyHome,
  },
  {
    route: 'message',
    title: 'tab_message',
    icon: 'message',
    click: '消息',
    animation: animation('message'),
    page: () => G.MessagesPage,
  },
  {
    route: 'usercenter',
    title: 'tab_mine',
    icon: 'mine',
    click: '我',
    animation: animation('mine'),
    page: () => G.MineCentre,
  },
];

/** Overseas there is a button for a new post instead of the parties tab. */
export const shownTabs = (): readonly Tab[] => TABS.filter(({ route }) => route !== 'party' || !G.isZirvol);

export function firstTab(): TabRoute {
  const wanted = serverTab();
  return shownTabs().find(({ route }) => route === wanted)?.route ?? 'home';
}
