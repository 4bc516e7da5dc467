export { Empty } from './Empty';
export { LongList as CFlashList, type LongListProps as CFlashListProps } from './LongList';
export { OfficialMessages as CFlatList, type OfficialMessagesProps as CFlatListProps } from './OfficialMessages';
export { Failed, Nothing, PagedList, type PagedListHandle, type PagedListProps, Waiting } from './PagedList';
export { type FetchPage, pagesOf } from './Paging';
export { useFollowedRows, useFollows, useRows } from './useRows';
