export { Column as CCol, Row as CRow } from './layout';
export {
  PageHeader as CPageHaeder_001,
  type PageHeaderProps,
  TeenHeader as CPageHaeder_CTegsSelect,
  WhitePageHeader as CPageHaeder_002,
} from './pageHeaders';
export { SquareTabBar } from './SquareTabBar';
export { StickyTabs, type StickyTabsProps, useStickyList } from './StickyTabs';
export {
  NavHeader,
  type NavHeaderProps,
  SlotHeader as CPageHaeder_003,
  type SlotHeaderProps as CPageHaeder_003Props,
} from './slotHeaders';
export { Tabs as CTab, type TabsHandle, type TabsProps as CTabProps } from './Tabs';
export { PersonHeader as CTitleHeader_New, TitleHeader as CTitleHeader } from './titleHeaders';
