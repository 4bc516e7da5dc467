import type { RefObject } from 'react';
import { useHear } from '../../framework/rx';
import { type FollowChange, relationAfter } from '../../model/account/follows';
import { type Id, isSame } from '../../model/ids';
import type { PagedListHandle } from './PagedList';

type List<Row> = RefObject<PagedListHandle<Row> | null>;

/** Keeps the rows of a list in step with an event: the user may do on a page above what it tells. */
export const inRows =
  <Row, Told>(list: List<Row>, after: (row: Row, told: Told) => Row) =>
  (told: Told): void =>
    list.current?.change((rows) => rows.map((row) => after(row, told)));

/** Keeps the rows of people in step with whom the user follows. */
export function useFollowedRows<Field extends string, Row extends { [field in Field]?: number }>(
  list: List<Row>,
  idOf: (row: Row) => Id | undefined,
  field: Field,
): void {
  useHear({
    FOLLOW_CHANGED: inRows(list, (row: Row, change: FollowChange) =>
      isSame(idOf(row), change.accountId) ? { ...row, [field]: relationAfter(row[field], change) } : row,
    ),
  });
}
