export { Empty } from './Empty';
export { LongList, type LongListProps } from './LongList';
export { OfficialMessages, type OfficialMessagesProps } from './OfficialMessages';
export { Failed, Nothing, PagedList, type PagedListHandle, type PagedListProps, Waiting } from './PagedList';
export { type FetchPage, pagesOf } from './Paging';
export { useFollowedRows, useFollows, useRows } from './useRows';
