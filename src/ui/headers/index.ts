export { CCol, CRow } from './layout';
export { CPageHaeder_001, CPageHaeder_002, CPageHaeder_CTegsSelect, type PageHeaderProps } from './pageHeaders';
export { SquareTabBar } from './SquareTabBar';
export { StickyTabs, type StickyTabsProps, useStickyList } from './StickyTabs';
export { CPageHaeder_003, type CPageHaeder_003Props, NavHeader, type NavHeaderProps } from './slotHeaders';
export { Tabs as CTab, type TabsHandle, type TabsProps as CTabProps } from './Tabs';
export { CTitleHeader, CTitleHeader_New } from './titleHeaders';
