export { CCol, CRow } from './layout';
export { CPageHaeder_001, CPageHaeder_002, CPageHaeder_CTegsSelect, type PageHeaderProps } from './pageHeaders';
export { SquareTabBar } from './SquareTabBar';
export { StickyTabs, type StickyTabsProps, useStickyList } from './StickyTabs';
export { CPageHaeder_003, type CPageHaeder_003Props, NavHeader, type NavHeaderProps } from './slotHeaders';
export { CTab, type CTabProps, type TabsHandle } from './Tabs';
export { CTitleHeader, CTitleHeader_New } from './titleHeaders';
