export { ActionRow, Note, ROW_PICTURE } from './ActionRow';
export { Empty } from './Empty';
export { EmptyRanking, type EmptyRankingProps } from './EmptyRanking';
export { LongList, type LongListProps } from './LongList';
export { OfficialMessages, type OfficialMessagesProps } from './OfficialMessages';
export { Failed, LostPage, Nothing, PagedList, type PagedListHandle, type PagedListProps, Waiting } from './PagedList';
export { Pages } from './Pages';
export { type FetchPage, pagesOf, UNTIL_EMPTY } from './Paging';
export { useFollowedRows, useFollows, useRows } from './useRows';
