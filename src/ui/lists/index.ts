export { CFlashList, type CFlashListProps } from './CFlashList';
export { CFlatList, type CFlatListProps } from './CFlatList';
export { Empty } from './Empty';
export { Failed, Nothing, PagedList, type PagedListHandle, type PagedListProps, Waiting } from './PagedList';
export { type FetchPage, pagesOf } from './Paging';
export { useFollowedRows, useFollows, useRows } from './useRows';
