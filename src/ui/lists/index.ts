export { Empty } from './Empty';
export { CFlashList, type CFlashListProps } from './LongList';
export { CFlatList, type CFlatListProps } from './OfficialMessages';
export { Failed, Nothing, PagedList, type PagedListHandle, type PagedListProps, Waiting } from './PagedList';
export { type FetchPage, pagesOf } from './Paging';
export { useFollowedRows, useFollows, useRows } from './useRows';
