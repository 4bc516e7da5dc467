export { CFlashList, type CFlashListProps } from './CFlashList';
export { CFlatList, type CFlatListProps } from './CFlatList';
export { PagedList, type PagedListHandle, type PagedListProps } from './PagedList';
export type { FetchPage } from './Paging';
