export { Column, Row } from './layout';
export { PageHeader, type PageHeaderProps, TeenHeader, WhitePageHeader } from './pageHeaders';
export { SquareTabBar } from './SquareTabBar';
export { StickyTabs, type StickyTabsProps, useStickyList } from './StickyTabs';
export { NavHeader, type NavHeaderProps, SlotHeader, type SlotHeaderProps } from './slotHeaders';
export { NoConnection, SyncingMessages } from './stateBars';
export { Tabs, type TabsHandle, type TabsProps } from './Tabs';
export { PersonHeader, TitleHeader } from './titleHeaders';
